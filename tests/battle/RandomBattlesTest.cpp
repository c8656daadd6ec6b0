// Battles of all stages and kinds of heroes, in which anything is done at any moment. MAZE_BATTLES=100 plays so many of
// them, and each on to its end; without it a few are played for a while and left like that.
#include "battle/maze/units/HeroUnitC.h"
#include "client/player/NetworkPlayerManager.h"
#include "config/client/ConfigManager.h"
#include "engine/base/Text.h"
#include "tests/battle/BattleTest.h"
#include "tools/play-maze/FairPlayer.h"
#include "tools/play-maze/RandomPlayer.h"

namespace maze {
namespace {

using EModel::PlayerHeroData;
using RQFramework::ConfigManager;
using RQFramework::SciAttType;

class RandomBattlesTest : public BattleTest {
protected:
    RandomBattlesTest() {
        // He may build everything.
        auto& account = Player().PlayerBaseData;
        account.PveMaxLevel = 1000;
        account.Towers.clear();
        for (const config::FightUp& row : ConfigManager::Instance().FightUpDict) {
            if (row.Lv == 1 && row.Concern == 0) account.Towers.push_back(row.BuildId);
        }
        account.HighTowers = account.Towers;
    }

    // Three heroes of any career, each with soldiers such as heroes lead.
    void DrawLineUp(engine::Dice& dice) {
        std::vector<const config::Career*> careers;
        for (const config::Career& career : ConfigManager::Instance().CareerDict) careers.push_back(&career);
        std::vector<PlayerHeroData> heroes;
        std::vector<int> lineUp;
        while (heroes.size() < 3) {
            const config::Career& career = *dice.Pick(careers);
            if (std::ranges::count(lineUp, career.HeroId) > 0) continue;
            PlayerHeroData& hero = heroes.emplace_back();
            lineUp.push_back(hero.HeroId = career.HeroId);
            hero.HeroLv = dice.Int(1, 80);
            hero.StarLevel = dice.Int(1, 7);
            hero.CurrentJob = {.JobId = career.ID, .Rank = 1};
            for (int i = 0; i < 2; ++i) hero.Solders.push_back(dice.Int(101, 125));
            hero.Skills = engine::ParseInts(career.InitSkill, '|');
        }
        Player().UpdatePlayerAllHeroData(heroes);
        Player().UpdatePlayerFormationData(EModel::FormationType::Pve, lineUp);
    }

    // His troops become a match for those of the stage: much weaker ones may hold out for ever and never win.
    void Strengthen() {
        const float more = static_cast<float>(battle->pveMap->Lv - 1) * 0.05f;
        auto& techs = battle->techs.maze;
        techs[SciAttType::HeroHp] += 800 * more;
        techs[SciAttType::HeroAtk] += 60 * more;
        techs[SciAttType::SoldierHp] += 300 * more;
        techs[SciAttType::SoldierAtk] += 20 * more;
    }

    // Of a battle that doesn't end.
    std::string Standing() const {
        std::string all = fmt::format("{:.0f} s, {} ore", battle->Seconds(), battle->data.ore);
        for (const auto& area : battle->areaCList) {
            if (area->team != BattleTeam::BlueTeam)
                all += fmt::format("; area {} at {:.0f},{:.0f}, power {}", area->AreaId, area->position.x,
                                   area->position.y, area->EnemyPower());
        }
        for (const HeroOptUIItem& slot : battle->orders->heroes) {
            all += fmt::format("; hero {}, {} soldiers", slot.fightHeroData.heroId,
                               slot.fightHeroData.curAliveSoldierNum());
            if (slot.heroUnitC)
                all += fmt::format(" at {:.0f},{:.0f}", slot.heroUnitC->position.x, slot.heroUnitC->position.y);
        }
        return all;
    }
};

TEST_F(RandomBattlesTest, WhateverIsDoneTheyGoOnAndCanEnd) {
    const char* wanted = std::getenv("MAZE_BATTLES");
    const char* from = std::getenv("MAZE_FIRST");
    const int first = from ? std::atoi(from) : 0, last = first + (wanted ? std::atoi(wanted) : 12);
    std::vector<int> stages;
    for (const config::PveMap& map : ConfigManager::Instance().FightPveMapDict) stages.push_back(map.Id);
    for (int i = first; i < last; ++i) {
        const auto seed = static_cast<uint32_t>(i);
        const int stage = stages[seed * 7 % stages.size()];
        SCOPED_TRACE(fmt::format("battle {}, stage {}", i, stage));
        engine::Dice dice(seed);
        DrawLineUp(dice);
        Begin(stage, seed);
        Strengthen();
        RandomPlayer random(*battle, seed);
        for (int ticks = 30 * dice.Int(1, wanted ? 180 : 40); ticks > 0 && !battle->isGameOver; --ticks) {
            battle->Tick();
            random.Play();
        }
        if (!wanted) continue;

        // A finger may still be down.
        for (HeroOptUIItem& slot : battle->orders->heroes) {
            if (slot.heroUnitC) slot.heroUnitC->DragUpCancel();
        }
        const double longest = battle->Seconds() + 1800;
        FairPlayer fair(*battle);
        while (!battle->isGameOver && battle->Seconds() < longest) {
            battle->Tick();
            fair.Play();
        }
        fmt::print("{}: stage {}, {} stars after {:.0f} s\n", i, stage, battle->stars, battle->Seconds());
        EXPECT_TRUE(battle->isGameOver) << Standing();
    }
}

}  // namespace
}  // namespace maze
