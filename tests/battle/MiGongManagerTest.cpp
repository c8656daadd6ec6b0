/*
 * Begins battles on configured stages and checks the field that results: which areas are unlocked,
 * whether paths lead everywhere and whether the buildings were placed. Begin makes the battle and
 * its areas, and Run lets its time pass.
 */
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
    // Comparing both ways also catches an area that is unlocked although it is neither the base
    // nor near it.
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
            // A path may have an end and still stop short, so the end is also compared with the
            // goal.
            const auto end = battle->walk.ReachableEnd(home, goal);
            ASSERT_TRUE(end);
            EXPECT_LT((*end - goal).Length(), 0.1f);

            // Every area has one building besides those listed in BuildId, so a list with counts 2
            // and 1 makes 4. The text "0" means no list and isn't decoded.
            int wanted = 1;
            if (area->AreaDb.BuildId != "0") {
                for (const auto& [id, count] : EModel::ConfigHelper::DecodeItem(area->AreaDb.BuildId)) wanted += count;
            }
            EXPECT_EQ(area->builds.size(), static_cast<size_t>(wanted));
        }
        EXPECT_EQ(battle->BaseArea->emptyBuildList.size(), static_cast<size_t>(battle->BaseArea->BuildIdNum));
    }
}

}  // namespace
}  // namespace maze
