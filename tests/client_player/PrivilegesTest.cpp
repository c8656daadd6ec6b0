/*
 * Checks the grid in which privilege icons are laid out: which frames are open, what comes back
 * when icons are put, moved or taken out, and how often each one counts beside its neighbours. The
 * frames are numbered in rows of five, so 5 to 9 are one row and frame 1 lies straight above 6.
 */
#include "client/player/Privileges.h"
#include "config/client/CardTables.h"
#include "tests/client_player/PlayerTest.h"

namespace RQFramework {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

// By its effect, since the tables number the rows.
int Id(int effect) {
    for (const config::Privilege& row : CardTables::Instance().DicPrivilege) {
        if (row.SkillEffect == effect) return row.Id;
    }
    return 0;
}

// The ids are looked up after the base's constructor has loaded the tables; an effect without a
// row would give 0.
struct PrivilegesTest : PlayerTest {
    const int soldiers = Id(40011), rage = Id(40012), medal = Id(40013), widens = Id(40115), allAround = Id(40112),
              over = Id(40113), left = Id(40114), oneAltar = Id(40023);
    PrivilegeGrid grid;
};

TEST_F(PrivilegesTest, AnIconTakesAnOpenFrameAndSendsBackWhatLayThere) {
    EXPECT_THAT(grid.Put(soldiers, 6), IsEmpty());
    EXPECT_THAT(grid.Put(rage, 6), ElementsAre(soldiers));
    EXPECT_THAT(grid.Put(soldiers, 5), IsEmpty());
    EXPECT_FALSE(grid.Holds(soldiers)) << "the outer frames are closed";
    grid.Put(soldiers, 7);
    grid.Move(6, 7);
    EXPECT_EQ(grid.At(6), soldiers) << "two frames exchange what they hold";
    EXPECT_EQ(grid.At(7), rage);
    EXPECT_THAT(grid.TakeOut(7), ElementsAre(rage));
    EXPECT_THAT(grid.Move(7, 6), IsEmpty()) << "an empty frame can't be dragged";
}

TEST_F(PrivilegesTest, TheOuterFramesOfARowAreOpenAsLongAsItIsWidened) {
    grid.Put(widens, 6);
    EXPECT_TRUE(grid.Open(5) && grid.Open(9));
    EXPECT_FALSE(grid.Open(0) || grid.Open(14));
    grid.Put(soldiers, 5);
    grid.Put(rage, 7);
    const PrivilegeGrid before = grid;
    EXPECT_THAT(grid.Move(6, 5), IsEmpty());
    EXPECT_EQ(grid, before) << "it would close the frame it goes to";

    PrivilegeGrid other = grid;
    // Taking the widening icon out empties its whole row, even frame 7, which stays open without
    // it. Replacing it, as at the end, sends back just the icon itself and what lay in the outer
    // frames.
    EXPECT_THAT(other.TakeOut(6), ElementsAre(soldiers, rage, widens));
    EXPECT_EQ(other, PrivilegeGrid());

    other = grid;
    other.Put(medal, 1);
    EXPECT_THAT(other.Move(6, 1), ElementsAre(soldiers, rage, medal)) << "nothing is lost under it";
    EXPECT_EQ(other.At(1), widens);

    EXPECT_THAT(grid.Put(medal, 6), ElementsAre(widens, soldiers));
    EXPECT_EQ(grid.At(7), rage);
}

TEST_F(PrivilegesTest, NeighboursAreStrengthenedOnceByEachKind) {
    grid.Put(soldiers, 6);
    grid.Put(rage, 2);
    EXPECT_EQ(grid.Times(6), 1);
    grid.Put(allAround, 7);
    EXPECT_EQ(grid.Times(6), 2);
    EXPECT_EQ(grid.Times(2), 2);
    EXPECT_EQ(grid.Times(7), 1);
    // It doubles what is already there, 2 to 4, rather than adding one.
    grid.Put(over, 1);
    EXPECT_EQ(grid.Times(6), 4);
    EXPECT_EQ(grid.Times(2), 2) << "it lies beside it";
    grid.Put(left, 8);
    EXPECT_EQ(grid.Times(7), 1) << "its neighbours get no more from it";
    EXPECT_EQ(grid.Times(6), 4) << "two frames away";
    // Takes the place of rage in frame 2, where allAround had made it 2.
    grid.Put(oneAltar, 2);
    EXPECT_EQ(grid.Times(2), 1) << "it builds one, whatever lies beside it";
}

}  // namespace
}  // namespace RQFramework
