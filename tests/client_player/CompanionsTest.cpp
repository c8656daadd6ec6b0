/*
 * Checks how AffinityFrom spends points on steps: each step paid for raises the stage, and the
 * rest counts towards the next.
 */
#include <gtest/gtest.h>

#include "client/player/Companions.h"

namespace RQFramework {
namespace {

TEST(CompanionsTest, FondnessGrowsStepByStep) {
    struct Case {
        std::vector<int> steps;
        int points, stage, left, next;
    };
    const std::vector<int> usual{0, 50, 100, 150, 300};
    // 120 pays 0 and 50, leaving 70 towards 100; 1000 pays all 600, so no step is next. In the
    // last case 100 is too dear but 20 is still paid, leaving 30.
    for (const Case& c : {Case{usual, 0, 1, 0, 50}, Case{usual, 120, 2, 70, 100}, Case{usual, 1000, 5, 400, 0},
                          Case{{0, 100, 20}, 50, 2, 30, 20}}) {
        const Affinity affinity = AffinityFrom(c.steps, c.points);
        EXPECT_EQ(affinity.stage, c.stage) << c.points;
        EXPECT_EQ(affinity.points, c.left) << c.points;
        EXPECT_EQ(affinity.next, c.next) << c.points;
    }
}

}  // namespace
}  // namespace RQFramework
