#include "battle/maze/buildings/EmptyBuildC.h"
#include "battle/maze/field/MiGongManager.h"
#include "battle/maze/units/HeroUnitC.h"
#include "config/client/ConfigManager.h"
#include "config/rules/ItemTexts.h"
#include "tests/battle/BattleTest.h"

namespace maze {
namespace {

TEST_F(BattleTest, BeginsWithTheBaseAndItsNeighboursKnown) {
    Begin(11);
    EXPECT_EQ(battle->BaseArea->team, BattleTeam::BlueTeam);
    for (const auto& area : battle->areaCList)
        EXPECT_EQ(area->IsUnlock, area.get() == battle->BaseArea || battle->isNearArea(*battle->BaseArea, *area));
    Run(5);
    EXPECT_NEAR(battle->Seconds(), 5, 0.1);
    EXPECT_FALSE(battle->isGameOver);
}

TEST_F(BattleTest, OnEveryStageOneCanWalkFromTheBaseToAllAreasAndAllBuildingsHaveAPlace) {
    for (const config::PveMap& map : RQFramework::ConfigManager::Instance().FightPveMapDict) {
        SCOPED_TRACE(map.Id);
        Begin(map.Id, static_cast<uint32_t>(map.Id));
        const Vec2 home = battle->BaseArea->RandomEmptyUnitCanMove();
        for (const auto& area : battle->areaCList) {
            const Vec2 goal = area->RandomEmptyUnitCanMove();
            const auto end = battle->walk.ReachableEnd(home, goal);
            ASSERT_TRUE(end);
            EXPECT_LT((*end - goal).Length(), 0.1f);

            int wanted = 1;
            if (area->AreaDb.BuildId != "0") {
                for (const auto& [id, count] : EModel::ConfigHelper::DecodeItem(area->AreaDb.BuildId)) wanted += count;
            }
            EXPECT_EQ(area->builds.size(), static_cast<size_t>(wanted));
        }
        EXPECT_EQ(battle->BaseArea->emptyBuildList.size(), static_cast<size_t>(battle->BaseArea->BuildIdNum));
    }
}

// Calls all he can pay, and sends his heroes from area to area.
void PlayOn(MiGongManager& battle) {
    for (HeroOptUIItem& slot : battle.orders->heroes) {
        slot.ClickHero();
        for (const int soldier : slot.optSoldierIds) slot.ClickSoldier(soldier);
        if (!slot.heroUnitC || slot.heroUnitC->Dead()) continue;
        for (const auto& area : battle.areaCList) {
            if (area->team == BattleTeam::BlueTeam || !area->IsUnlock) continue;
            slot.heroUnitC->DragDown();
            slot.heroUnitC->DragUp(area->position + Vec2{2, -2});
            break;
        }
    }
}

TEST_F(BattleTest, TheSameSeedAndOrdersEndTheSame) {
    const auto fight = [&](uint32_t seed) {
        Begin(12, seed);
        std::string story;
        for (int i = 0; i < 24 && !battle->isGameOver; ++i) {
            PlayOn(*battle);
            Run(5);
            story += fmt::format("{} ore, {} gold;", battle->data.startMineralNum, battle->data.startGoldMNum);
            for (const UnitC* unit : battle->Units())
                story +=
                    fmt::format(" {}:{}@{},{}", unit->UnitId, unit->statusC.curHp, unit->position.x, unit->position.y);
            story += "\n";
        }
        return story;
    };
    const std::string first = fight(7);
    EXPECT_EQ(first, fight(7));
    EXPECT_NE(first, fight(8));
}

}  // namespace
}  // namespace maze
