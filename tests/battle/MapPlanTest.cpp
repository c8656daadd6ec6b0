/*
 * Plans a map for every configured stage with seeds 1 to 100 and walks it breadth first from area
 * 0. A side without a neighbour must have no road, a road must be recorded alike in both areas it
 * touches, and the walk must reach every area.
 */
#include "battle/maze/field/MapPlan.h"

#include "config/client/ConfigManager.h"
#include "tests/battle/BattleTest.h"

namespace maze {
namespace {

TEST_F(BattleTest, EveryStageHasAMapOnWhichAllAreasAreJoined) {
    for (const config::PveMap& map : RQFramework::ConfigManager::Instance().FightPveMapDict) {
        for (uint32_t seed = 1; seed <= 100; ++seed) {
            SCOPED_TRACE(fmt::format("stage {}, seed {}", map.Id, seed));
            engine::Dice dice(seed);
            const auto plan = PlanMap(map, dice);
            ASSERT_TRUE(plan);

            std::vector<int> reached{0};
            std::vector<bool> seen(plan->areas.size());
            seen[0] = true;
            // The list grows while it is walked, so it is queue and result in one. An area is
            // marked as seen when it is queued, so none enters twice and the final size can be
            // compared with the number of areas.
            for (size_t i = 0; i < reached.size(); ++i) {
                for (int side = 0; side < 4; ++side) {
                    const int next = Beside(reached[i], side, plan->size);
                    const bool road = plan->areas[static_cast<size_t>(reached[i])].roads[static_cast<size_t>(side)];
                    if (next < 0) {
                        ASSERT_FALSE(road);
                        continue;
                    }
                    ASSERT_EQ(road, plan->areas[static_cast<size_t>(next)].roads[static_cast<size_t>(Opposite(side))]);
                    if (road && !seen[static_cast<size_t>(next)]) {
                        seen[static_cast<size_t>(next)] = true;
                        reached.push_back(next);
                    }
                }
            }
            ASSERT_EQ(reached.size(), plan->areas.size());
        }
    }
}

}  // namespace
}  // namespace maze
