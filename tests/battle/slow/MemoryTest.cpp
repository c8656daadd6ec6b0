#include <malloc.h>

#include "battle/maze/buildings/BaseCityBuildC.h"
#include "tests/battle/BattleTest.h"
#include "tools/play-maze/RandomPlayer.h"

namespace maze {
namespace {

// Pieces come, fall and are called again, towers shoot and are sold: what is gone leaves nothing behind.
TEST_F(BattleTest, ALongBattleNeedsNoMoreMemoryThanAShortOne) {
    Begin(25, 3);
    RandomPlayer random(*battle, 3);
    const auto play = [&](int seconds) {
        for (int tick = 0; tick < 30 * seconds; ++tick) {
            // Neither side may win.
            BuildC& castle = *battle->BaseArea->mainBuildC;
            castle.CurHp = castle.HpMax = 1e12f;
            battle->Tick();
            random.Play();
        }
        ASSERT_FALSE(battle->isGameOver);
    };
    play(300);
    const size_t before = mallinfo2().uordblks;
    play(600);
    const size_t after = mallinfo2().uordblks;
    // A megabyte comes and goes with what is loaded and freed again; ten minutes of the fallen would be several.
    constexpr size_t much = 2 << 20;
    EXPECT_LT(after, before + much);
}

}  // namespace
}  // namespace maze
