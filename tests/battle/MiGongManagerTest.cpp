#include "battle/maze/field/MiGongManager.h"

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

}  // namespace
}  // namespace maze
