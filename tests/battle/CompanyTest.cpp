/*
 * Follows the company that a player saves at home into the battle. Tests change the saved records,
 * send a company to the server and wait for the answer, and then begin a battle to count and
 * measure the mercenaries who come. The company has to be saved before the battle begins. Places
 * in it open with PveMaxLevel, which is why some tests raise that first.
 */
#include <map>

#include "battle/maze/units/HeroUnitC.h"
#include "battle/maze/units/MonsterUnitC.h"
#include "battle/maze/units/SoldierUnitC.h"
#include "client/player/Company.h"
#include "client/player/NetworkPlayerManager.h"
#include "client/player/requests/formations/PlayerFormationHelper.h"
#include "server/player/OneEvents.h"
#include "tests/battle/BattleTest.h"

namespace maze {
namespace {

using config::Company;
using RQFramework::ConfigManager;
using EModel::PlayerFormationHelper::SaveCompanyAsync;

constexpr int baker = 5002, knight = 5102;  // his first form, and the one of level 5

class CompanyTest : public BattleTest {
protected:
    // The same troops go into the saved record and into the client's own list. Both must agree,
    // because the server checks the first and the battle's helpers read from the client.
    CompanyTest() {
        EditSave([](EModel::PlayerRecords& records) {
            EModel::FindOneEvent(records, EModel::OneEvent::Troops).EventStr = "5002:5:0|5003:1:0";
        });
        Player().PlayerBuduiDic.Assign({{baker, 5, 0}, {5003, 1, 0}});
    }

    // Begins the battle itself, so the company must be saved by now. The leader is called first
    // and the ore is added afterwards, for soldiers.
    HeroOptUIItem& CallLeader(int ore) {
        Begin(11);
        HeroOptUIItem& hero = *battle->orders->FindOptUIItem(RQFramework::GetCompany(1).leader);
        EXPECT_TRUE(hero.ClickHero());
        battle->ChangeMineralNum(ore);
        return hero;
    }
};

TEST_F(CompanyTest, OnlyWhomHeHasStandsInOpenPlaces) {
    const int leader = RQFramework::GetCompany(1).leader;
    const int other = RQFramework::GetPlayerHeroWithoutFormationList({.leader = leader}).front()->HeroId;
    // Refused in turn: a hero he does not have, a second hero while that place is closed, a troop
    // he does not have, and two troops while there is one place. The first hero and the two troops
    // reappear below, where they are accepted.
    for (const Company& refused : {Company{.leader = 9999}, Company{leader, {other, 0}}, Company{leader, {}, {5001, 0}},
                                   Company{leader, {}, {baker, 5003}}}) {
        EXPECT_FALSE(Wait(SaveCompanyAsync(1, refused)));
    }
    // A refused company must leave the saved one as it was.
    EXPECT_EQ(RQFramework::GetCompany(1), Company{.leader = leader});

    EditSave([](EModel::PlayerRecords& records) { records.Change<EModel::PlayerBaseInfo>().PveMaxLevel = 41; });
    // The places are open now, so these two fail because somebody would stand in two of them.
    EXPECT_FALSE(Wait(SaveCompanyAsync(1, {leader, {leader, 0}})));
    EXPECT_FALSE(Wait(SaveCompanyAsync(1, {leader, {}, {baker, baker}})));
    const Company full{leader, {other, 0}, {baker, 5003}};
    EXPECT_TRUE(Wait(SaveCompanyAsync(1, full)));
    EXPECT_EQ(RQFramework::GetCompany(1), full);
}

TEST_F(CompanyTest, MercenariesFightAsTrainedAndAsManyAsTheirLeaderCanLead) {
    const int leader = RQFramework::GetCompany(1).leader;
    ASSERT_TRUE(Wait(SaveCompanyAsync(1, {leader, {}, {baker, 0}})));
    HeroOptUIItem& hero = CallLeader(500);
    int came = 0;
    while (hero.ClickSoldier(knight)) ++came;
    EXPECT_EQ(came, 4);  // of a hundred he takes 25
    const auto* row = RQFramework::ConfigManager::Instance().GetCreature(knight);
    const auto soldiers = battle->spawnPlayerC.GetSpawnUnit(BattleTeam::BlueTeam)->SoldiersOf(leader);
    // Level 5 is the first level and four steps more: 200 life and 10 a step would be 240. The
    // tolerance of 1 is for rounding.
    EXPECT_NEAR(static_cast<float>(soldiers.front()->statusC.baseHData.Hp),
                static_cast<float>(row->HP) + 4 * row->UpHP, 1);
    EXPECT_FALSE(soldiers.front()->knownSkills.mySkillDict.empty());
}

TEST_F(CompanyTest, WhatMercenariesCanDoIsNoLessonForSoldiers) {
    const int leader = RQFramework::GetCompany(1).leader;
    ASSERT_TRUE(Wait(SaveCompanyAsync(1, {leader, {}, {baker, 0}})));
    HeroOptUIItem& hero = CallLeader(500);
    // The mercenary, who has skills, comes before the militia, so anything wrongly kept as a
    // lesson would reach them.
    ASSERT_TRUE(hero.ClickSoldier(knight));
    ASSERT_TRUE(hero.ClickSoldier(hero.optSoldierIds.front()));
    const auto soldiers = battle->spawnPlayerC.GetSpawnUnit(BattleTeam::BlueTeam)->SoldiersOf(leader);
    const SoldierUnitC& militia = **std::ranges::find(soldiers, hero.optSoldierIds.front(), &SoldierUnitC::UnitId);
    EXPECT_TRUE(militia.knownSkills.mySkillDict.empty());
    EXPECT_TRUE(hero.fightHeroData.soldierLessons.levels.empty()) << "they would take up places for lessons";
}

TEST_F(CompanyTest, TwoTroopsShareTheRoomThatTheirLeaderHas) {
    EditSave([](EModel::PlayerRecords& records) { records.Change<EModel::PlayerBaseInfo>().PveMaxLevel = 41; });
    const int leader = RQFramework::GetCompany(1).leader;
    ASSERT_TRUE(Wait(SaveCompanyAsync(1, {leader, {}, {baker, 5003}})));
    const Company company = RQFramework::GetCompany(1);
    // What would come if each troop had the leader to itself. It must be more than the two bring
    // together, or sharing would not show.
    const int each = RQFramework::GetComingTroops(leader, baker) + RQFramework::GetComingTroops(leader, 5003);
    ASSERT_GT(each, RQFramework::GetComingTroops(company));
    HeroOptUIItem& hero = CallLeader(5000);
    int came = 0;
    // The first troop comes until it is refused and the second gets what is left. With 5000 ore,
    // room is the limit and not the price.
    for (const int troop : {5003, knight}) {
        while (hero.ClickSoldier(troop)) ++came;
    }
    EXPECT_EQ(came, RQFramework::GetComingTroops(company));
}

// Also those who strike with steel and cast by magic.
TEST_F(CompanyTest, TheirSpellsAreFelt) {
    constexpr int mercenary = 3, active = 1;
    int spells = 0;
    Begin(11);
    ClearField();
    battle->hitSpread.reset();
    const Vec2 at = battle->BaseArea->position + Vec2{-5, -8};
    const int leader = battle->data.heroes.front().heroId;
    // The leader is needed for the soldiers who follow him, and is frozen so that he stays out of
    // the fight.
    battle->SpawnHero(leader, at)->statusC.freeze = true;
    const int anybody = ConfigManager::Instance().FightMonsterDict.begin()->id;
    UnitC& foe = *battle->SpawnMonster(at + Vec2{2, 0}, anybody, BattleTeam::RedTeam, battle->BaseArea);
    foe.statusC.freeze = true;
    std::map<int, int> most;  // damage of each skill
    // Keeps the hardest blow of each skill, as one spell may strike several times. Blows without a
    // skill are ordinary ones and don't count.
    battle->onDamage = [&](const FieldThing&, int damage, const config::Skills* skill) {
        if (skill) most[skill->ID] = std::max(most[skill->ID], damage);
    };
    for (const config::Creature& troop : ConfigManager::Instance().allBaseCreatureDataDict) {
        if (troop.Type != mercenary) continue;
        std::vector<const config::Skills*> hits = ConfigManager::Instance().GetTroopSkills(troop);
        // What remains are spells to cast that are reckoned by magic. Troops without any are
        // passed over.
        std::erase_if(hits, [](auto* skill) { return skill->UseKind != active || skill->IsEffectByWisdom == 0; });
        if (hits.empty()) continue;
        most.clear();
        SoldierUnitC& soldier = *battle->SpawnSoldier(at + Vec2{1, 0}, troop.ID, leader, 0, BattleTeam::BlueTeam);
        const auto strength = std::max(soldier.statusC.totalHData.Atk, soldier.statusC.totalHData.Ap);
        // Ends early when as many skills have struck as are expected, and after six seconds at the
        // latest. The foe's life is filled up before each tick, so he outlasts them all.
        for (float passed = 0; passed < 6 && most.size() < hits.size(); passed += MiGongManager::kTick) {
            foe.statusC.curHp = foe.statusC.totalHData.Hp = 1000000;
            battle->Tick();
        }
        for (const config::Skills* skill : hits) {
            // A spell that never struck reads as 0 here and fails. With a strength of 400 it must
            // do more than 100.
            EXPECT_GT(most[skill->ID], strength / 4) << troop.Name << ": " << skill->Name << skill->Detail;
            ++spells;
        }
        // He is gone before the next troop comes, so its spells are measured alone.
        soldier.OnDie({});
        soldier.Destroy();
        battle->Tick();
    }
    EXPECT_GT(spells, 30);
}

TEST_F(CompanyTest, ADeputyLeadsThemWhenTheLeaderStaysAtHome) {
    const int leader = RQFramework::GetCompany(1).leader;
    const int deputy = RQFramework::GetPlayerHeroWithoutFormationList({.leader = leader}).front()->HeroId;
    EditSave([](EModel::PlayerRecords& records) { records.Change<EModel::PlayerBaseInfo>().PveMaxLevel = 41; });
    ASSERT_TRUE(Wait(SaveCompanyAsync(1, {leader, {deputy, 0}, {baker, 0}})));
    // The deputy alone goes to battle. The mercenaries are then offered to him, after his own
    // soldiers, and in the form of level 5.
    ASSERT_TRUE(Wait(EModel::PlayerFormationHelper::OnUpdateFormationAsync(EModel::FormationType::Pve, {deputy})));
    Begin(11);
    EXPECT_EQ(battle->orders->FindOptUIItem(deputy)->optSoldierIds.back(), knight);
}

}  // namespace
}  // namespace maze
