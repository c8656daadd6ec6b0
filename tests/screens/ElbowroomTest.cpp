/*
 * Calls MakeRoom frame after frame and checks the offset it leaves in aside, while at stays the
 * place by the rules. Spread plays 60 frames of 1/30 s, two seconds, before a result is judged.
 */
#include <gtest/gtest.h>

#include "screens/battle/common/Elbowroom.h"

namespace field {
namespace {

void Spread(std::vector<Standing>& all) {
    for (int frame = 0; frame < 60; ++frame) MakeRoom(all, 1.0f / 30);
}

TEST(Elbowroom, FightersOnOneSpotAreSeenBesideEachOther) {
    std::vector<Standing> all{{{0, 0}}, {{0, 0}}, {{0.2f, 0}}};
    Spread(all);
    for (size_t i = 0; i < all.size(); ++i) {
        // What is seen is at plus aside, so both go into the distance of each pair.
        for (size_t j = 0; j < i; ++j) EXPECT_GT((all[i].at + all[i].aside - all[j].at - all[j].aside).Length(), 1.2f);
    }
}

TEST(Elbowroom, NobodyStandsInACastleAndTheFallenLieWhereTheyFell) {
    std::vector<Standing> all{{{0, 0}, {}, 2, true}, {{0.5f, -0.5f}}, {{0, 0}, {}, 0}};
    Spread(all);
    EXPECT_EQ(all[0].aside, engine::Vec2());
    EXPECT_GT((all[1].at + all[1].aside).Length(), 2);
    EXPECT_EQ(all[2].aside, engine::Vec2());
}

TEST(Elbowroom, WhoHasRoomAgainGoesBackToHisPlace) {
    std::vector<Standing> all{{{0, 0}, {1, 1}}};
    for (int second = 0; second < 3; ++second) Spread(all);
    EXPECT_LT(all[0].aside.Length(), 0.05f);
}

}  // namespace
}  // namespace field
