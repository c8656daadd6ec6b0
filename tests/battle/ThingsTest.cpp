/*
 * Checks that a container of things finds its contents by type, subtypes included, and keeps what
 * was destroyed until Bury runs, when a Ref to it turns false too.
 */
#include "battle/common/Things.h"

#include <gtest/gtest.h>

namespace battle {
namespace {

struct Piece : Thing {};
struct Hero : Piece {};
struct Tower : Thing {};

TEST(ThingsTest, AreFoundByTheirKindUntilTheStepInWhichTheyAreDestroyedIsOver) {
    Things<Piece, Hero, Tower> things;
    Piece& soldier = things.Add(std::make_unique<Piece>());
    Hero& hero = things.Add(std::make_unique<Hero>());
    Tower& tower = things.Add(std::make_unique<Tower>());
    EXPECT_EQ(things.All<Piece>(), (std::vector<Piece*>{&soldier, &hero}));
    EXPECT_EQ(things.All<Hero>(), std::vector<Hero*>{&hero});

    const Ref<Thing> kept = soldier;
    soldier.Destroy();
    // Still two: Destroy takes nothing out of the lists, so pointers from All hold until Bury.
    EXPECT_EQ(things.All<Piece>().size(), 2);
    EXPECT_TRUE(kept);
    things.Bury();
    EXPECT_EQ(things.All<Piece>(), std::vector<Piece*>{&hero});
    EXPECT_EQ(things.All<Tower>(), std::vector<Tower*>{&tower});
    EXPECT_FALSE(kept);
}

}  // namespace
}  // namespace battle
