#include "tools/play-maze/FairPlayer.h"

#include "battle/maze/units/UnitC.h"
#include "tests/battle/BattleTest.h"

namespace maze {
namespace {

// Everybody's place and life, and what the player has to spend.
std::vector<float> Everything(const MiGongManager& battle) {
    std::vector<float> all{static_cast<float>(battle.data.startMineralNum), static_cast<float>(battle.data.startGoldMNum)};
    for (const UnitC* unit : battle.Units()) {
        all.insert(all.end(), {unit->position.x, unit->position.y, static_cast<float>(unit->statusC.curHp)});
    }
    return all;
}

TEST_F(BattleTest, AFairPlayerWinsTheFirstStage) {
    Begin(11);
    FairPlayer fair(*battle);
    while (!battle->isGameOver && battle->Seconds() < 600) {
        battle->Tick();
        fair.Play();
    }
    EXPECT_GE(battle->stars, 1);
}

TEST_F(BattleTest, TheSameSeedAndOrdersEndTheSame) {
    std::vector<float> first;
    for (const int run : {1, 2}) {
        Begin(13, 77);
        FairPlayer fair(*battle);
        for (int tick = 0; tick < 30 * 90 && !battle->isGameOver; ++tick) {
            battle->Tick();
            fair.Play();
        }
        if (run == 1)
            first = Everything(*battle);
        else
            EXPECT_EQ(Everything(*battle), first);
    }
}

}  // namespace
}  // namespace maze
