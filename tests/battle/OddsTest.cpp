#include <algorithm>

#include "battle/maze/field/AreaC.h"
#include "battle/maze/field/Odds.h"
#include "tests/battle/BattleTest.h"

namespace maze {
namespace {

TEST_F(BattleTest, AFightIsEasyInTheFirstStageAndDangerousInOneFarAhead) {
    for (const auto& [stage, expected] : {std::pair(11, Odds::Easy), std::pair(60, Odds::Hard)}) {
        Begin(stage);
        Run(1);
        const AreaC* held = nullptr;
        for (const auto& area : battle->areaCList) {
            if (area->team != BattleTeam::BlueTeam && area->EnemyPower() > 0) held = area.get();
        }
        ASSERT_TRUE(held);
        EXPECT_EQ(OddsAgainst(*held), Odds::Unknown) << "nobody is there to fight";
        ASSERT_TRUE(battle->orders->heroes.front().ClickHero());
        EXPECT_EQ(OddsAgainst(*held), expected) << stage;
        EXPECT_EQ(OddsAgainst(*battle->BaseArea), Odds::Unknown) << "nobody fights himself";
    }
}

}  // namespace
}  // namespace maze
