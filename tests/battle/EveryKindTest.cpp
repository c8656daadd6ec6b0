// Whatever can be bought for heroes and soldiers makes each kind of them stronger in battle, with steel or with magic.
#include <fmt/format.h>

#include <functional>

#include "config/server/GameCofigComponent.h"
#include "engine/base/Text.h"
#include "tests/battle/SixFighters.h"

using RQFramework::ConfigManager;
using RQFramework::PropType;
using RQFramework::SciAttType;

namespace maze {
namespace {

// What his normal attacks take from a foe, how much life they bring him, and how many of a foe's blows he outlives.
struct Strength {
    float deals = 0, heals = 0, stands = 0;
};
constexpr float Strength::*kAnything = nullptr;

class EveryKindTest : public SixFighters {
protected:
    MazeSetup setup;
    // By id. Each stands alone before the same foe.
    using Strengths = std::map<int, Strength>;

    EveryKindTest() {
        PrepareMaze(11);
        setup = BattleChoice::Instance().maze;
        setup.heroes.clear();
        for (const config::Creature& row : ConfigManager::Instance().allBaseCreatureDataDict) {
            constexpr int hero = 1;
            if (row.Type != hero) continue;
            const auto job = static_cast<int32_t>(engine::ParseInt(row.InitCareer));
            setup.heroes.push_back({.heroId = row.ID,
                                    .playerHeroData = {.HeroLv = 30,
                                                       .HeroId = row.ID,
                                                       .StarLevel = 1,
                                                       .CurrentJob = EModel::HeroJobInfo{.JobId = job}}});
        }
    }

    // All heroes wear the same four pieces.
    void Wear(const std::string& properties, const std::string& enchantment = "") {
        setup.home.equipment.clear();
        for (const int64_t id : {901, 902, 903, 904})
            setup.home.equipment.push_back({.Id = id, .EncInfo = enchantment, .PropInfo = properties});
        for (HeroSetup& hero : setup.heroes) hero.playerHeroData.EquipList = {901, 902, 903, 904};
    }

    void Field() {
        battle = std::make_unique<MiGongManager>(setup, 1);
        ASSERT_TRUE(battle->Begin());
        battle->hitSpread.reset();
        ClearField();
        units[foe] = Foe(battle->BaseArea->position + Vec2{-5, -5});
        BaseHData& stats = At(foe).statusC.baseHData;
        stats.Def = stats.ApDef = 0;
        stats.Hp = 1e8;
        At(foe).statusC.CalculateStatus();
    }

    Strength Measure(UnitC& unit) {
        constexpr int blows = 400, atATime = 80;
        Strength strength;
        StatusC &his = unit.statusC, &foes = At(foe).statusC;
        his.stun = true;  // he does nothing of his own
        foes.curHp = foes.totalHData.Hp;
        battle->dice = engine::Dice(1);
        for (int i = 0; i < blows / atATime; ++i) {
            his.curHp = 1;
            for (int blow = 0; blow < atATime; ++blow) his.AtkBaseNear(At(foe), 1, true);
            Run(0.1f);
            strength.heals += static_cast<float>(his.curHp - 1);
        }
        strength.deals = static_cast<float>(foes.totalHData.Hp - foes.curHp) / blows;
        const int life = his.totalHData.Hp;
        int64_t lost = 0;
        for (int i = 0; i < 2 * blows; ++i) {
            his.curHp = life;
            his.CalDamage({.atker = &foes, .amount = 300, .isRealNormalAtk = true}, i % 2 == 0);
            lost += life - his.curHp;
        }
        strength.stands = static_cast<float>(life) * blows / static_cast<float>(lost);
        return strength;
    }

    Strengths Heroes() {
        Strengths all;
        Field();
        for (const HeroSetup& hero : setup.heroes) {
            UnitC* unit = battle->SpawnHero(hero.heroId, At(foe).position + Vec2{-1, 0});
            all[hero.heroId] = Measure(*unit);
            unit->Destroy();
            battle->spawnPlayerC.GetSpawnUnit(BattleTeam::BlueTeam)->spawnHeroObjDict.Clear();
        }
        return all;
    }

    // Stronger in this, or in anything, and weaker in nothing.
    static void ExpectStronger(const Strengths& before, const Strengths& after, float Strength::*in) {
        EXPECT_GT(before.size(), 20u);
        for (const auto& [id, was] : before) {
            const Strength& is = after.at(id);
            const auto name = fmt::format("{} {}", id, ConfigManager::Instance().GetCreature(id)->Name);
            bool stronger = false;
            for (float Strength::*one : {&Strength::deals, &Strength::heals, &Strength::stands}) {
                constexpr float luck = 0.95f;
                EXPECT_GE(is.*one, luck * was.*one) << name;
                stronger |= is.*one > was.*one && (!in || one == in);
            }
            EXPECT_TRUE(stronger) << name << ' ' << was.deals << "->" << is.deals;
        }
    }
};

TEST_F(EveryKindTest, EveryHeroGainsFromWhateverHeWears) {
    const auto& tables = *EModel::GameCofigComponent::Inst;
    const Strengths bare = Heroes();

    // The best of each line that a piece can have.
    std::map<int, double> lines;
    const auto add = [&](int stat, std::string_view range, double unit) {
        lines[stat] = std::max(lines[stat], static_cast<double>(engine::ParseInts(range, ':').at(1)) * unit);
    };
    for (const config::Equipatt& row : tables.EquipattDict) add(row.Type, row.Attributes4, 0.1);
    for (const config::EquipNewRand& row : tables.EquipNewRandDict) add(row.Type, row.Attinterval3, 1);
    for (const auto& [stat, value] : lines) {
        SCOPED_TRACE(ConfigManager::Instance().GetAttributeStr(stat));
        Wear(fmt::format("0:{}:{}", stat, value));
        const bool attacks = std::ranges::count(std::array{PropType::Atk, PropType::DamageUp, PropType::CritAtkP,
                                                           PropType::CirtHurt, PropType::Dex},
                                                PropType(stat)) > 0;
        ExpectStronger(bare, Heroes(), attacks ? &Strength::deals : &Strength::stands);
    }
    // What may lie in old bags.
    for (const auto stat : {PropType::HeroWuliXixue, PropType::AtkPer}) {
        SCOPED_TRACE(ConfigManager::Instance().GetAttributeStr(int(stat)));
        Wear(fmt::format("0:{}:50", int(stat)));
        ExpectStronger(bare, Heroes(), stat == PropType::AtkPer ? &Strength::deals : &Strength::heals);
    }
    for (const config::EquipEnchant& set : tables.EquipEnchantDict) {
        if (set.Enchanttype != 1) continue;
        SCOPED_TRACE(set.Name);
        Wear("", fmt::format("{}:1:0:0;", set.Enchantid));
        ExpectStronger(bare, Heroes(), kAnything);
    }
    Wear("");
    constexpr int weapon = 3, best = 80;
    for (const int skill : engine::ParseInts(tables.GetEquipSkill(best, weapon)->Skill4, '|')) {
        SCOPED_TRACE(ConfigManager::Instance().GetSkill(skill)->Name);
        for (HeroSetup& hero : setup.heroes) hero.outSideSkills = {skill};
        ExpectStronger(bare, Heroes(), kAnything);
    }
}

TEST_F(EveryKindTest, EveryHeroGainsFromWhatIsLearntForAll) {
    const Strengths before = Heroes();
    for (const int tech : {1, 2, 3}) {
        constexpr int highest = 30, attack = 2;
        const config::Nktechnology& row = *ConfigManager::Instance().GetNktechnologyData(tech, highest);
        SCOPED_TRACE(row.desc);
        const auto bonus = engine::ParseInts(row.Att, ':');
        setup.techs.heroes = {};
        setup.techs.heroes[PropType(bonus.at(0))] = static_cast<float>(bonus.at(1));
        ExpectStronger(before, Heroes(), tech == attack ? &Strength::deals : &Strength::stands);
    }
    setup.techs.heroes = {};
    for (const auto tech : {SciAttType::HeroAtk, SciAttType::HeroAtkAndDefs, SciAttType::HeroAtkAndMDef}) {
        SCOPED_TRACE(int(tech));
        setup.techs.maze = {};
        setup.techs.maze[tech] = 5;
        ExpectStronger(before, Heroes(), &Strength::deals);
    }
}

TEST_F(EveryKindTest, WhateverGivesSoldiersAttackMakesEachStrikeHarder) {
    const auto& tables = ConfigManager::Instance();
    const auto soldiers = [&](const std::function<void(SoldierUnitC&)>& then) {
        Strengths all;
        Field();
        for (const config::Creature& row : tables.allBaseCreatureDataDict) {
            constexpr int hero = 1;
            if (row.Type == hero) continue;
            // Behind a hero of his own kind.
            const int leader = std::ranges::find_if(setup.heroes, [&](const HeroSetup& one) {
                                   return tables.GetCreature(one.heroId)->Career == row.Career;
                               })->heroId;
            if (!battle->spawnPlayerC.GetSpawnUnit(BattleTeam::BlueTeam)->spawnHeroObjDict.Has(leader))
                battle->SpawnHero(leader, At(foe).position + Vec2{-9, 0})->statusC.stun = true;
            SoldierUnitC* unit =
                battle->SpawnSoldier(At(foe).position + Vec2{-1, 0}, row.ID, leader, 0, BattleTeam::BlueTeam);
            if (then) then(*unit);
            all[row.ID] = Measure(*unit);
            unit->Destroy();
            battle->spawnPlayerC.GetSpawnUnit(BattleTeam::BlueTeam)->spawnSoldierObjDict.Clear();
        }
        return all;
    };
    const Strengths before = soldiers({});
    const MazeSetup plain = setup;
    struct Way {
        const char* what;
        std::function<void()> outside;
        std::function<void(SoldierUnitC&)> inBattle;
    };
    const Way ways[] = {
        {"his hero's stars", [&] { for (HeroSetup& hero : setup.heroes) hero.playerHeroData.StarLevel = 6; }, {}},
        {"attack", [&] { setup.techs.maze[SciAttType::SoldierAtk] = 35; }, {}},
        {"attack in percent", [&] { setup.techs.maze[SciAttType::SoldierAtkPer] = 0.2f; }, {}},
        {"damage", [&] { setup.techs.maze[SciAttType::SoldierDamagePer] = 0.5f; }, {}},
        {"a training ground", {}, [](SoldierUnitC& one) { one.UpdateAtkAndHp(0, 16, 0); }},
        {"a spell", {}, [](SoldierUnitC& one) {
             one.statusC.ApplyBuff(&one.statusC, int(BuffType::BuffUpAtk), 60, 50, 0, 1);
         }},
        {"research", {}, [&](SoldierUnitC& one) {
             for (const config::Technology& row : tables.FightTechnologyDict) {
                 if (row.Lv == row.Max && row.Desc.find("士兵攻击") != std::string::npos)
                     battle->data.technologies[0][row.Tid] = row.Lv;
             }
             battle->techEffects->SetUnitAllTechEff(one);
         }},
    };
    for (const Way& way : ways) {
        SCOPED_TRACE(way.what);
        setup = plain;
        if (way.outside) way.outside();
        ExpectStronger(before, soldiers(way.inBattle), &Strength::deals);
    }
}

}  // namespace
}  // namespace maze
