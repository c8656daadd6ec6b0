/*
 * Fights real battles on the game's own tables and checks what buildings cost, give, heal, teach
 * and shoot. A test sets up the account where it matters, begins a battle, buys through the offers
 * of the orders or puts a building straight onto the map, lets time pass and compares the outcome
 * with table rows. The account has to be changed before the battle begins, since the tests start a
 * new one to see the change. References to lands, soldiers and buildings belong to the battle at
 * hand and must not outlive the next beginning.
 */
#include <fmt/format.h>

#include "battle/maze/buildings/BaseCityBuildC.h"
#include "battle/maze/buildings/BuildKinds.h"
#include "battle/maze/buildings/EmptyBuildC.h"
#include "battle/maze/buildings/ResBuildC.h"
#include "battle/maze/buildings/WallBuildC.h"
#include "battle/maze/field/TreasureBox.h"
#include "battle/maze/units/HeroUnitC.h"
#include "battle/maze/units/MonsterUnitC.h"
#include "battle/maze/units/SoldierUnitC.h"
#include "engine/base/Text.h"
#include "tests/battle/BattleTest.h"

namespace maze {
namespace {

using RQFramework::ConfigManager;

class BuildingsTest : public BattleTest {
protected:
    // Needs a battle that has begun, and the reference is good for that battle alone.
    AreaC& Base() { return *battle->BaseArea; }
    // The pair of type and level has to be in the table, because the result is dereferenced
    // unchecked.
    const config::FightUp& Row(BuildType type, int level = 1) {
        return *ConfigManager::Instance().GetFightUpDbByLevelAndType(static_cast<int>(type), level);
    }
    // Goes past BuildOffers, so neither MayBuild nor Buy is asked and nobody waits for the
    // building to go up. The land must still have an empty building point.
    BuildC& Put(BuildType type) {
        return BuildC::Create(*battle, Row(type), BattleTeam::BlueTeam, Base(), *Base().RandomEmptyBuildPoint());
    }
    // Fills ore and gold up to 900 each time, so a test that counts either must set it after this
    // call. The hero is clicked only while his state is Normal, which lets one hero be used
    // repeatedly. The newcomer is taken from the back of the list, so the hero must have room for
    // him.
    SoldierUnitC& CallSoldier(size_t hero = 0) {
        HeroOptUIItem& slot = battle->orders->heroes.at(hero);
        battle->data.ore = battle->data.gold = 900;
        if (slot.heroBattleState != HeroBattleState::Normal) slot.ClickHero();
        slot.ClickSoldier(slot.optSoldierIds.front());
        return *battle->spawnPlayerC.GetSpawnUnit(BattleTeam::BlueTeam)->Soldiers().back();
    }
};

TEST_F(BuildingsTest, ATowerIsBuiltRaisedAndSold) {
    Begin(11);
    BuildOffers& builds = battle->orders->builds;
    EmptyBuildC& slot = *Base().emptyBuildList.front();
    const BuildOffer offer = builds.For(slot).front();
    EXPECT_EQ(offer.type, BuildType::JianTower);

    // One ore less than the price is refused, the exact price is enough and leaves 0.
    battle->data.ore = offer.cost - 1;
    EXPECT_FALSE(builds.Buy(slot, offer));
    battle->data.ore = offer.cost;
    EXPECT_TRUE(builds.Buy(slot, offer));
    EXPECT_EQ(battle->data.ore, 0);
    EXPECT_FALSE(builds.Buy(slot, offer));
    // Run adds up ticks as floats, and the extra tenth of a second keeps rounding from ending it
    // just before the tower stands.
    Run(slot.buildNeedTime + 0.1f);
    ASSERT_TRUE(slot.building);
    BuildC& tower = *slot.building;

    battle->data.ore = 900;
    // The same offer is used three times on purpose. It names the row of level 2, so it is good
    // once, refused while the work goes on, and refused again when the tower has reached that
    // level.
    const BuildOffer raise = builds.For(tower).front();
    EXPECT_TRUE(builds.Buy(tower, raise));
    EXPECT_FALSE(builds.Buy(tower, raise)) << "it is being raised already";
    Run(tower.updateLvNeedTime + 0.1f);
    EXPECT_EQ(tower.Level, 2);
    EXPECT_EQ(tower.fightUp, raise.row);
    EXPECT_FALSE(builds.Buy(tower, raise)) << "it has this level by now";

    // Ore has a ceiling, the Star of FightBaseDic. With a ceiling of 1000, 950 ore and a sale
    // worth 80, he would end with 1000 and not 1030. The price is that of level 2, which the tower
    // has by now.
    const int before = battle->data.ore;
    const BuildOffer sale = builds.For(tower).back();
    ASSERT_EQ(sale.kind, BuildOffer::Kind::Sell);
    EXPECT_TRUE(builds.Buy(tower, sale));
    EXPECT_EQ(battle->data.ore,
              std::min(before + Row(BuildType::JianTower, 2).Sell, ConfigManager::Instance().FightBaseDic->Star));
    // The slot is looked at after some ticks, not directly after the sale.
    Run(0.1f);
    EXPECT_TRUE(slot.Empty());
}

TEST_F(BuildingsTest, ATrainingGroundHelpsAllSoldiersAsLongAsItStands) {
    Begin(11);
    // A copy, taken before any ground stands, so it keeps the plain values when the soldier
    // himself changes. He is there before the ground and the next one comes after it, which covers
    // both ways of getting the bonus.
    const BaseHData alone = CallSoldier().statusC.totalHData;
    BuildC& ground = Put(BuildType::Train);
    CallSoldier();
    Run(0.1f);
    const auto soldiers = battle->spawnPlayerC.GetSpawnUnit(BattleTeam::BlueTeam)->Soldiers();
    ASSERT_EQ(soldiers.size(), 2u);
    for (const SoldierUnitC* soldier : soldiers)
        EXPECT_EQ(soldier->statusC.totalHData.Hp, alone.Hp + ground.Effect().val1);
    // The damage is far beyond what the ground can bear. No tick follows, so the bonus has to be
    // gone by the time TakeDamage returns.
    ground.TakeDamage({.damage = 1e6f, .team = BattleTeam::RedTeam});
    for (const SoldierUnitC* soldier : soldiers) EXPECT_EQ(soldier->statusC.totalHData.Hp, alone.Hp);
}

TEST_F(BuildingsTest, HeMayBuildWhatHeHasChosenAtHomeAndOnceItIsOpen) {
    // Begins a new battle for each question, because the account changes between them. The two
    // conditions are added one after the other: with 12 and no choice it is refused, with 12 and
    // the choice still refused, with 13 and the choice allowed.
    const auto mayBuildBarracks = [&] {
        Begin(11);
        return battle->orders->builds.MayBuild(BuildType::Factory);
    };
    auto& account = Player().PlayerBaseData;
    account.PveMaxLevel = 12;
    EXPECT_FALSE(mayBuildBarracks());
    account.Towers[1] = Row(BuildType::Factory).BuildId;
    EXPECT_FALSE(mayBuildBarracks());
    account.PveMaxLevel = 13;
    EXPECT_TRUE(mayBuildBarracks());
}

TEST_F(BuildingsTest, SoldiersAreAskedForAsLongAsTheyHaveRoomOrBarracksMakeIt) {
    // Sets the first task and ends it as often as needed to arrive at the wanted one: askedFor(3)
    // starts at 1001 and ends two tasks. The answer is about the task that is then current.
    const auto askedFor = [&](int task) {
        SkillOffers& skills = battle->orders->skills;
        for (battle->data.curSoldierTaskId = 1001; task > 1; --task) skills.EndSoldierTask();
        return skills.HasRoomForSoldierTask();
    };
    auto& account = Player().PlayerBaseData;
    account.PveMaxLevel = 12;
    Begin(11);
    // The refusals below rest on this number, so a change in the tables shows here first.
    EXPECT_EQ(battle->orders->totalAllHeroSoldierNumMax, 11);
    EXPECT_TRUE(askedFor(2));
    EXPECT_FALSE(askedFor(3)) << battle->data.curSoldierTaskShortDesc;

    account.PveMaxLevel = 13;
    account.Towers[1] = Row(BuildType::Factory).BuildId;
    Begin(11);
    EXPECT_TRUE(askedFor(3)) << "barracks can be built";
    // Two barracks are as many as he may have, so from here on more room can come from raising
    // them alone. That is why the fourth task is still asked for although MayBuild says no.
    BuildC *const first = &Put(BuildType::Factory), *const second = &Put(BuildType::Factory);
    EXPECT_FALSE(battle->orders->builds.MayBuild(BuildType::Factory));
    EXPECT_TRUE(askedFor(4)) << "and raised";
    battle->data.ore = 999;
    // Takes both from level 1 to 3. They are of one row and begin together, so waiting for the
    // first is enough for both. Afterwards there is nothing left to raise, and the eighth task is
    // too much.
    for (int level = 1; level < 3; ++level) {
        for (BuildC* barracks : {first, second}) barracks->BeginUpgrade();
        Run(first->updateLvNeedTime + 0.1f);
    }
    EXPECT_TRUE(askedFor(4));
    EXPECT_FALSE(askedFor(8)) << battle->data.curSoldierTaskShortDesc;
}

TEST_F(BuildingsTest, EachKindDoesItsWork) {
    Begin(11);
    CallSoldier();
    Run(0.5f);

    // The number before the barracks, to which it has to return when they fall. Both changes are
    // checked without a tick in between.
    const int lead = battle->orders->heroes.front().curHeroSoldierNumMax;
    BuildC& barracks = Put(BuildType::Factory);
    EXPECT_EQ(battle->orders->heroes.front().curHeroSoldierNumMax, lead + barracks.Effect().val1);
    barracks.TakeDamage({.damage = 1e6f, .team = BattleTeam::RedTeam});
    EXPECT_EQ(battle->orders->heroes.front().curHeroSoldierNumMax, lead);

    // CallSoldier has filled the gold, so it is set to a known amount before the market comes.
    const int gold = battle->data.gold = 10;
    BuildC& market = Put(BuildType::Mineral);
    // Effect().val1 is the market's time in seconds and val2 the gold it brings. With 10 seconds
    // and 5 gold, 10.1 seconds bring one payment, from 10 to 15.
    Run(static_cast<float>(market.Effect().val1) + 0.1f);
    EXPECT_EQ(battle->data.gold, gold + market.Effect().val2);

    // Any kind will do, so it is the one that the first red monster on the map has.
    MonsterUnitC& enemy = *battle->SpawnMonster(
        Base().position + Vec2{0, 12},
        battle->spawnPlayerC.GetSpawnUnit(BattleTeam::RedTeam)->spawnMonsterObjDict.begin()->second->UnitId,
        BattleTeam::RedTeam, battle->BossArea);
    // Built at a bare position 2 away from the enemy, not at a building point, so that the enemy
    // is surely near.
    BuildC& tower =
        BuildC::Create(*battle, Row(BuildType::JianTower), BattleTeam::BlueTeam, Base(), enemy.position + Vec2{0, 2});
    const int life = enemy.statusC.curHp;
    Run(3);
    EXPECT_TRUE(enemy.Dead() || enemy.statusC.curHp < life);
    tower.Destroy();
}

TEST_F(BuildingsTest, AnArrowTowerShootsAtItsTargetAndTheNearestOthers) {
    // The first of the hits belongs to the target, and the hit at i + 1 to the one at away[i].
    // Level 1 strikes the target alone, level 2 one more and level 3 two more. With level 3 and
    // others at 4, 2, 6 and 3, those at 2 and 3 are nearest, which gives true, false, true, false,
    // true.
    struct Case {
        int level;
        std::vector<float> away;  // of those who come beside its target, which stands 5 away
        std::vector<bool> hit;    // the target first
    };
    for (const Case& c : std::vector<Case>{{1, {2, 3}, {true, false, false}},
                                           {2, {}, {true}},
                                           {2, {3}, {true, true}},
                                           {2, {4, 2, 3}, {true, false, true, false}},
                                           {3, {6}, {true, true}},
                                           {3, {4, 2, 6, 3}, {true, false, true, false, true}}}) {
        SCOPED_TRACE(fmt::format("level {}, {} others", c.level, c.away.size()));
        Begin(11);
        ClearField();
        const Vec2 at = Base().position + Vec2{0, -4};
        std::vector<MonsterUnitC*> enemies;
        // Frozen, so that the distance stays as given, and with a million life, so that nobody
        // falls and leaves the comparison. The base value is set before CalculateStatus, which
        // derives the total from it.
        const auto come = [&](float away) {
            const int anybody = ConfigManager::Instance().FightMonsterDict.begin()->id;
            MonsterUnitC* enemy = battle->SpawnMonster(at + Vec2{away, 0}, anybody, BattleTeam::RedTeam, &Base());
            enemy->statusC.freeze = true;
            enemy->statusC.curHp = enemy->statusC.baseHData.Hp = 1000000;
            enemy->statusC.CalculateStatus();
            enemies.push_back(enemy);
        };
        // The target comes alone and the tower gets a second to choose it. Those who come later
        // may stand nearer, and it must keep the first one nevertheless.
        come(5);
        BuildC::Create(*battle, Row(BuildType::JianTower, c.level), BattleTeam::BlueTeam, Base(), at);
        Run(1);
        for (const float away : c.away) come(away);
        // Taken after all have come, so arrows shot during the first second don't count.
        std::vector<int> life;
        for (const auto* enemy : enemies) life.push_back(enemy->statusC.curHp);
        // AtkCd is divided by 10 to get seconds: 15 would be 1.5. The half second on top gives the
        // arrows time to arrive.
        Run(static_cast<float>(Row(BuildType::JianTower).AtkCd) / 10 + 0.5f);
        std::vector<bool> hit;
        for (size_t i = 0; i < enemies.size(); ++i) hit.push_back(enemies[i]->statusC.curHp < life[i]);
        EXPECT_EQ(hit, c.hit);
    }
}

TEST_F(BuildingsTest, NobodyShootsAnArrowTowerDownFromWhereItDoesNotReach) {
    Begin(11);
    ClearField();
    BuildC& tower =
        BuildC::Create(*battle, Row(BuildType::JianTower), BattleTeam::BlueTeam, Base(), Base().position + Vec2{0, -4});
    // The monster that shoots farthest of all in the table; if the tower reaches this one, it
    // reaches the others from where they shoot.
    const config::Monster& shooter =
        *std::ranges::max_element(ConfigManager::Instance().FightMonsterDict, {}, &config::Monster::Range);
    // Range is in hundredths of a map unit and the tower is struck at its edge. A range of 700 and
    // a radius of 1 put the shooter 8 away from the middle.
    const float away = static_cast<float>(shooter.Range) / 100 + tower.Radius;
    MonsterUnitC& enemy =
        *battle->SpawnMonster(tower.position + Vec2{away, 0}, shooter.id, BattleTeam::RedTeam, &Base());
    enemy.statusC.freeze = true;
    const int life = enemy.statusC.curHp;
    Run(2);
    EXPECT_LT(enemy.statusC.curHp, life);
}

TEST_F(BuildingsTest, AHospitalHealsInEveryCornerOfItsLand) {
    Begin(11);
    ClearField();
    CallSoldier();
    Put(BuildType::Hospital);
    SoldierUnitC& soldier = CallSoldier();
    soldier.statusC.freeze = true;
    // Sets him to a tenth of his life, so there is room for healing. He is put back before each
    // tick, or he could drift out of the corner during the six seconds.
    const auto healsAt = [&](Vec2 place) {
        soldier.Teleport(Base().position + place);
        soldier.statusC.curHp = soldier.statusC.totalHData.Hp / 10;
        const int before = soldier.statusC.curHp;
        for (float passed = 0; passed < 6; passed += MiGongManager::kTick) {
            soldier.Teleport(Base().position + place);
            battle->Tick();
        }
        return soldier.statusC.curHp > before;
    };
    // The corners are about 22 away from the middle of the base, and all of them still belong to
    // its land.
    for (const Vec2 corner : {Vec2{-18, -13}, Vec2{18, -13}, Vec2{-18, 13}, Vec2{18, 13}}) EXPECT_TRUE(healsAt(corner));
    EXPECT_FALSE(healsAt({-32, 0})) << "that is another land";
}

TEST_F(BuildingsTest, WhoSparklesBesideACastleHasMoreLifeThanBefore) {
    Begin(11);
    ClearField();
    battle->watched = true;
    SoldierUnitC& soldier = CallSoldier();
    soldier.statusC.freeze = true;
    AreaC& taken = *battle->BossArea;
    taken.OnOccupySuccess(&Base(), AreaChangeState::BlueOccupy, true);
    // Taking the boss's land can end the battle, so the flag is cleared whatever it is by now.
    battle->isGameOver = false;
    int healed = 0;
    for (AreaC* land : {&Base(), &taken}) {
        soldier.Teleport(land->position + Vec2{0, -2.5f});
        for (int tick = 0; tick < 90; ++tick) {
            // Life is set back to half before each tick, so he is never full and each tick is
            // judged by itself.
            const int life = soldier.statusC.curHp = soldier.statusC.totalHData.Hp / 2;
            battle->Tick();
            const auto seen = battle->TakeHappenings();
            const bool sparkles = std::ranges::count(seen, "heal", &Happening::text) > 0;
            // Holds both ways: no sparkle without healing, and no healing without a sparkle.
            EXPECT_EQ(sparkles, soldier.statusC.curHp > life);
            healed += sparkles;
        }
    }
    // Without this the comparison above would also hold if nobody were ever healed in the 180
    // ticks.
    EXPECT_GE(healed, 3);
}

TEST_F(BuildingsTest, NobodyIsHiredForALandWhereHeFindsNothing) {
    Player().PlayerBaseData.PveMaxLevel = 1000;
    int open = 0, locked = 0;
    for (const int stage : {11, 15, 20, 35, 60}) {
        Begin(stage);
        for (const auto& area : battle->areaCList) {
            // The base is his already, the others are taken for him so that their castles can
            // hire.
            if (area.get() != &Base()) area->OnOccupySuccess(&Base(), AreaChangeState::BlueOccupy, true);
            battle->isGameOver = false;
            for (const BuildOffer& offer : battle->orders->builds.For(*area->mainBuildC)) {
                if (offer.row->BuildId != works::fruit && offer.row->BuildId != works::gold) continue;
                const BuildType pile =
                    offer.row->BuildId == works::fruit ? BuildType::FruitTree : BuildType::GoldMineral;
                // Whether the land has what such a worker would work on. The purchase must succeed
                // exactly then.
                const bool finds = std::ranges::count(area->builds, pile, &BuildC::Type) > 0;
                const int workers = area->mainBuildC->curFarmNum, ore = battle->data.ore = 500;
                EXPECT_EQ(battle->orders->builds.Buy(*area->mainBuildC, offer), finds);
                // finds counts as 1 or 0, so a refusal leaves the number of workers as it was, and
                // the next line says the same of the ore.
                EXPECT_EQ(area->mainBuildC->curFarmNum, workers + finds);
                EXPECT_EQ(battle->data.ore, finds ? ore - offer.cost : ore);
                // Counts whichever case it was. Both have to come up more than ten times, or one
                // half of the rule would go unchecked.
                ++(finds ? open : locked);
            }
        }
    }
    EXPECT_GT(open, 10);
    EXPECT_GT(locked, 10);
}

TEST_F(BuildingsTest, TheHighestWallsAreStillMended) {
    Begin(12);
    BaseCityBuildC& city = *Base().mainBuildC;
    // The offer is looked up anew each time, because its row and isMax change with the walls.
    const auto wall = [&] {
        for (const BuildOffer& offer : battle->orders->builds.For(city))
            if (offer.row->BuildId == works::wall) return offer;
        throw std::runtime_error("no wall");
    };
    const auto buy = [&] {
        battle->data.ore = 500;
        return battle->orders->builds.Buy(city, wall());
    };
    for (int level = 1; level <= 3; ++level) EXPECT_TRUE(buy());
    EXPECT_TRUE(wall().isMax);
    EXPECT_FALSE(buy());
    // At the highest level buying is refused while the walls are whole. Once one is broken, the
    // same purchase mends it to full life and the level stays at its highest.
    Base().walls.front()->TakeDamage({.damage = 1e6f, .team = BattleTeam::RedTeam});
    EXPECT_TRUE(Base().walls.front()->isBroke);
    EXPECT_TRUE(buy());
    EXPECT_FALSE(Base().walls.front()->isBroke);
    EXPECT_EQ(Base().walls.front()->CurHp, Base().walls.front()->HpMax);
    EXPECT_TRUE(wall().isMax);
}

TEST_F(BuildingsTest, ATowerThatTeachesLeavesTheOthersAlone) {
    Begin(11);
    CallSoldier(0);
    CallSoldier(1);
    // Copies are among the heroes and are told from real ones by a CopyUnitId above 0.
    const auto copies = [&] {
        std::vector<HeroUnitC*> found;
        for (const auto& [id, hero] : battle->spawnPlayerC.GetSpawnUnit(BattleTeam::BlueTeam)->spawnHeroObjDict)
            if (hero->CopyUnitId > 0) found.push_back(hero);
        return found;
    };
    // A tower of another kind comes and goes. What it taught is taken back before it is destroyed,
    // and that must not touch what the mirror tower has given.
    const auto sellAnother = [&] {
        BuildC& other = Put(BuildType::VampireTower);
        other.RemoveAllFightData();
        other.Destroy();
        battle->Tick();
    };
    BuildC::Create(*battle, Row(BuildType::MirrorTower, 3), BattleTeam::BlueTeam, Base(),
                   *Base().RandomEmptyBuildPoint());
    const auto both = copies();
    ASSERT_EQ(both.size(), 2u);
    sellAnother();
    // Compares pointers, so it would also notice copies that were removed and made again.
    EXPECT_EQ(copies(), both);

    // Fells one copy. After 15 seconds it is still missing, after 21 it is back, so its time lies
    // in between. Selling another tower meanwhile must not bring it back earlier.
    both[0]->statusC.Suffer(1e7f, false, nullptr);
    sellAnother();
    Run(15);
    EXPECT_EQ(copies(), std::vector{both[1]}) << "it comes back after its time";
    Run(6);
    EXPECT_EQ(copies().size(), 2u);
    EXPECT_EQ(copies().front(), both[1]) << "the other one stays";
}

TEST_F(BuildingsTest, ASecondTowerOfAKindThatTeachesIsNotSold) {
    auto& account = Player().PlayerBaseData;
    account.PveMaxLevel = 1000;
    int kinds = 0;
    for (const config::FightUp& row : ConfigManager::Instance().FightUpDict) {
        // Takes each kind once, by its first level, and leaves out towers without a skill.
        if (row.Skill == "0" || row.Lv != 1) continue;
        SCOPED_TRACE(row.Name);
        account.HighTowers = {row.BuildId};
        Begin(11);
        BuildOffers& builds = battle->orders->builds;
        builds.curTowerType = 2;
        // The offers are fetched again for each slot and the ore is filled up, so the refusals
        // don't come from an empty purse.
        const auto buy = [&](size_t place) {
            EmptyBuildC& slot = *Base().emptyBuildList.at(place);
            battle->data.ore = 500;
            return builds.Buy(slot, builds.For(slot).front());
        };
        EXPECT_TRUE(buy(0));
        EXPECT_FALSE(buy(1)) << "while it goes up";
        Run(5);
        EXPECT_FALSE(buy(1));
        ++kinds;
    }
    // Fails when the table gains or loses such a tower, so that somebody looks at the new one.
    EXPECT_EQ(kinds, 10);
}

// It teaches those who live in its land and all who come later; raising it takes nothing from them.
TEST_F(BuildingsTest, ATowerInAnotherLandTeachesNewcomers) {
    Begin(11);
    // Zero for somebody who has not been taught.
    const auto drinks = [](const UnitC& unit) { return unit.statusC.baseSkillAttr.xixue; };
    const SoldierUnitC& old = CallSoldier();
    AreaC& land = *battle->BossArea;
    BuildC& tower = BuildC::Create(*battle, Row(BuildType::VampireTower), BattleTeam::BlueTeam, land, land.position);
    const SoldierUnitC& late = CallSoldier();
    const int first = drinks(late);
    EXPECT_GT(first, drinks(old));
    tower.BeginUpgrade();
    Run(tower.updateLvNeedTime + 0.1f);
    // The newcomer gets the higher level without being called again, while the old soldier, who
    // lives in the base, still has nothing.
    EXPECT_GT(drinks(late), first);
    EXPECT_EQ(drinks(old), 0);
}

TEST_F(BuildingsTest, AnEmptyTreeGrowsAgainInItsPlace) {
    Begin(11);
    const auto trees = [&] {
        return std::count_if(Base().builds.begin(), Base().builds.end(),
                             [](auto* build) { return build->Type == BuildType::FruitTree; });
    };
    const auto before = trees();
    for (BuildC* build : Base().builds) {
        if (build->Type != BuildType::FruitTree) continue;
        auto& tree = static_cast<ResBuildC&>(*build);
        // An empty tree is broken but has to stay in the list, over which this loop is still
        // going.
        tree.SetCapacity(0);
        EXPECT_TRUE(tree.isBroke);
    }
    // Reply is in milliseconds: 20000 would be 20 seconds, and 0.2 more for the ticks.
    Run(static_cast<float>(Row(BuildType::FruitTree).Reply) / 1000 + 0.2f);
    EXPECT_EQ(trees(), before);
    // The count alone would also be right if the broken trees were still lying there.
    for (const BuildC* build : Base().builds) EXPECT_FALSE(build->isBroke);
}

TEST_F(BuildingsTest, AHeroOpensATreasureBoxAndGetsWhatIsInIt) {
    Begin(12);
    // The areas beside the base have boxes of ore and experience.
    AreaC* area = nullptr;
    for (const auto& one : battle->areaCList) {
        if (one->AreaDb.Item.starts_with("2:")) area = one.get();
    }
    ASSERT_TRUE(area);
    // The first drop ends at '#', and its third part is the amount: "2:0:50#..." gives 50.
    const int ore = static_cast<int>(engine::ParseInt(engine::Split(engine::Split(area->AreaDb.Item, '#')[0], ':')[2]));
    // Land and castle must agree on the team. Setting them by hand leaves out whatever else
    // OnOccupySuccess does.
    area->team = area->mainBuildC->team = BattleTeam::BlueTeam;
    HeroUnitC& hero = *battle->SpawnHero(battle->data.heroes.front().heroId, area->RandomEmptyUnitCanMove());
    auto& box = battle->Add<TreasureBox>(*area, area->RandomEmptyUnitCanMove(), area->AreaId);
    hero.statusC.curHp = 1000000;
    // Near is good enough for a finger.
    hero.DragDown();
    hero.DragUp(box.position + Vec2{2, 2});
    const int exp = hero.fightHeroData->curTotalExp;
    int most = 0;
    for (int i = 0; i < 30 * 16; ++i) {
        // Emptied before each tick, so most is the largest gain of a single tick. Income that
        // trickles in cannot add up to the amount in the box.
        battle->data.ore = 0;
        battle->Tick();
        most = std::max(most, battle->data.ore);
    }
    EXPECT_TRUE(box.AnimName.empty());
    EXPECT_GE(most, ore);
    EXPECT_GT(hero.fightHeroData->curTotalExp, exp);
    // Areas count from 1, the list from 0.
    EXPECT_EQ(battle->data.challengeCallList[static_cast<size_t>(area->AreaId - 1)], FightChallengeSate::BeKilled);
}

TEST_F(BuildingsTest, ATreasureBoxTeachesAlsoWhoKnowsItsSkill) {
    Begin(60);
    ClearField();
    const auto holdsSkill = [](const auto& one) {
        return std::ranges::count(TreasureBox::AwardsOf(one->AreaDb), TreasureBox::skill, &TreasureBox::Drop::type) > 0;
    };
    const auto found = std::ranges::find_if(battle->areaCList, holdsSkill);
    ASSERT_NE(found, battle->areaCList.end());
    AreaC& area = **found;
    // The skill is the last of the awards. Lessons and known skills are kept by skillid, which its
    // levels share.
    const int skill = ConfigManager::Instance().GetSkill(TreasureBox::AwardsOf(area.AreaDb).back().id)->skillid;
    HeroUnitC& finder = *battle->SpawnHero(battle->data.heroes[0].heroId, area.RandomEmptyUnitCanMove());
    finder.knownSkills.AddOrUpdatePlayerSkill(skill, 1);
    // He knows level 1 and has level 2 on offer, so the box gives him something that is already
    // waiting for him.
    finder.fightHeroData->lessons.offers[skill] = 2;
    const auto levelsAfterABox = [&] {
        finder.statusC.curHp = 1000000;
        area.team = area.mainBuildC->team = BattleTeam::BlueTeam;
        // The box appears where he stands, so he needn't walk to it.
        battle->Add<TreasureBox>(area, finder.position, area.AreaId);
        Run(9);
        return *finder.knownSkills.mySkillDict.Find(skill);
    };
    EXPECT_EQ(levelsAfterABox(), (std::vector{1, 2}));
    EXPECT_EQ(*finder.fightHeroData->lessons.offers.Find(skill), 3) << "the level that is new to him";
    EXPECT_EQ(levelsAfterABox(), (std::vector{1, 2, 3}));
    // Level 3 is the last one here, so the offer is removed instead of moving on to a fourth.
    EXPECT_FALSE(finder.fightHeroData->lessons.offers.Has(skill));
}

}  // namespace
}  // namespace maze
