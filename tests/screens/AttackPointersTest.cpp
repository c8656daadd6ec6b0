/*
 * Checks that a mark stands where the line from the origin to a castle leaves the screen, or on
 * the castle itself if that is within.
 */
#include "screens/battle/hud/AttackPointers.h"

#include <gtest/gtest.h>

using engine::Vec2;

TEST(AttackPointers, StandWhereTheWayLeavesTheScreen) {
    // Reaches from -800 to 800 and from -200 to 300, so {-1600, 100} is halved to {-800, 50}.
    const engine::Rect screen{-800, -200, 1600, 500};
    const struct {
        Vec2 castle, mark;
    } cases[] = {
        {{-1600, 100}, {-800, 50}}, {{0, 900}, {0, 300}}, {{400, -400}, {200, -200}},
        {{800, 300}, {800, 300}},   {{10, 20}, {10, 20}}, {{0, 0}, {0, 0}},
    };
    for (const auto& [castle, mark] : cases) {
        const Vec2 at = AttackPointers::GetOutInRectPos(screen, castle);
        EXPECT_NEAR(at.x, mark.x, 0.01f) << castle.x << "," << castle.y;
        EXPECT_NEAR(at.y, mark.y, 0.01f) << castle.x << "," << castle.y;
    }
}
