/*
 * Checks the ground on which pieces walk and the ways they find over it. Build lays it out from
 * rectangles to walk on and rectangles that block, Place puts a piece there, and repeated calls of
 * Step take it to its destination. Go does this for a number of seconds; tests that must look at
 * every position step by themselves.
 */
#include <gtest/gtest.h>

#include <memory>

#include "battle/maze/walk/Walk.h"

namespace maze {
namespace {

// Two areas with a road between them, and a castle in the first.
class WalkTest : public testing::Test {
protected:
    // Each is x, y, width, height: the areas span x from -20 to 20 and from 26 to 66, and the road
    // fills the gap between y -3 and 3.
    WalkTest() { walk.Build({{-20, -15, 40, 30}, {26, -15, 40, 30}, {20, -3, 6, 6}}, {{-2, -2, 4, 4}}); }

    void Go(float seconds) {
        for (float passed = 0; passed < seconds; passed += 1.0f / 30) walk.Step(1.0f / 30);
    }

    Walk walk;
};

TEST_F(WalkTest, APieceWalksOverTheRoadAndStopsWhereItWasSent) {
    Walker piece;
    piece.speed = 5;
    walk.Place(piece, {-15, 10});
    piece.destination = {50, 10};
    // 65 units at speed 5 take 13 seconds; the rest is for the bend down to the road.
    Go(16);
    EXPECT_LT((piece.Position() - piece.destination).Length(), 0.12f);
}

TEST_F(WalkTest, TheWayRoundTheCastleIsShort) {
    Walker piece;
    piece.speed = 5;
    walk.Place(piece, {-8, 0.5f});
    piece.destination = {8, 0.5f};
    bool inside = false;
    // Straight through it would be 16 units or 3.2 seconds, so four seconds leave little for a
    // detour.
    for (int tick = 0; tick < 30 * 4; ++tick) {
        walk.Step(1.0f / 30);
        // The castle reaches to 2; the 0.05 less lets a piece brush its edge.
        inside |= std::abs(piece.Position().x) < 1.95f && std::abs(piece.Position().y) < 1.95f;
    }
    EXPECT_FALSE(inside);
    EXPECT_LT((piece.Position() - piece.destination).Length(), 0.12f);
}

TEST_F(WalkTest, NobodyLeavesTheGroundInACrowd) {
    std::vector<std::unique_ptr<Walker>> crowd;
    for (int i = 0; i < 100; ++i) {
        Walker& piece = *crowd.emplace_back(std::make_unique<Walker>());
        piece.speed = 4;
        piece.radius = 0.4f;
        walk.Place(piece, {static_cast<float>(i % 10) - 15, static_cast<float>(i / 10) - 5});
        piece.destination = {60, 0};
    }
    Go(40);
    for (const auto& piece : crowd) {
        EXPECT_TRUE(walk.Nearest(piece->Position(), 0.02f));
        EXPECT_GT(piece->Position().x, 50) << "stuck";
    }
}

TEST_F(WalkTest, TheCarefulGoAroundHostileGround) {
    // Four areas in a square: both ways to the opposite corner are equally long.
    walk.Build({{0, 0, 20, 20},
                {30, 0, 20, 20},
                {0, 30, 20, 20},
                {30, 30, 20, 20},
                {20, 8, 10, 4},
                {20, 38, 10, 4},
                {8, 20, 4, 10},
                {38, 20, 4, 10}},
               {});
    // As both ways are equally long, hostility alone decides, and swapping it shows that the
    // choice isn't merely a habit.
    for (const bool right : {true, false}) {
        const engine::Rect beside{30, 0, 20, 20}, above{0, 30, 20, 20};
        walk.SetHostile(beside, right);
        walk.SetHostile(above, !right);
        Walker piece;
        piece.speed = 5;
        piece.careful = true;
        walk.Place(piece, {10, 10});
        piece.destination = {40, 40};
        for (int tick = 0; tick < 30 * 20; ++tick) {
            walk.Step(1.0f / 30);
            EXPECT_FALSE((right ? beside : above).Contains(piece.Position()));
        }
        EXPECT_LT((piece.Position() - piece.destination).Length(), 0.12f);
    }
}

TEST_F(WalkTest, WhatCantBeReachedEndsAtTheNearestPlace) {
    walk.Build({{0, 0, 10, 10}, {20, 0, 10, 10}}, {});
    const auto end = walk.ReachableEnd({2, 5}, {25, 5});
    ASSERT_TRUE(end);
    // The goal lies on the other island, so the way ends at the edge of its own, where x is 10.
    EXPECT_NEAR(end->x, 10, 0.05f);
    // A start off the ground has no way at all, not even a shorter one.
    EXPECT_FALSE(walk.ReachableEnd({15, 5}, {25, 5}));
    EXPECT_FALSE(walk.Nearest({15, 5}, 1));
}

}  // namespace
}  // namespace maze
