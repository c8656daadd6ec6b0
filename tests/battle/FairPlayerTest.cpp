/*
 * Plays whole battles with FairPlayer giving the orders and looks at how they end. A round is one
 * Tick of the battle and then one Play of the player made for that battle. Everything turns the
 * result into a row of numbers, and equal rows mean that nothing but setup, seed and orders had a
 * say in it.
 */
#include "tools/play-maze/FairPlayer.h"

#include "battle/maze/units/UnitC.h"
#include "tests/battle/BattleTest.h"

namespace maze {
namespace {

// Everybody's place and life, and what the player has to spend.
std::vector<float> Everything(const MiGongManager& battle) {
    // Two numbers and three more for each unit, so ten units make 32, and a missing unit shows as
    // well as a moved one.
    std::vector<float> all{static_cast<float>(battle.data.ore), static_cast<float>(battle.data.gold)};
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

// Nothing of a battle stands outside it, and nothing outside changes it once it began.
TEST_F(BattleTest, BattlesSideBySideEndAsEachDoesAloneWhateverThePlayerDoesMeanwhile) {
    constexpr int ticks = 30 * 90;
    constexpr uint32_t seeds[] = {77, 78};
    PrepareMaze(13);
    // This is a copy, so clearing BattleChoice further down leaves it as it was.
    const MazeSetup setup = BattleChoice::Instance().maze;
    const auto step = [](MiGongManager& one, FairPlayer& fair) {
        one.Tick();
        fair.Play();
    };
    std::vector<float> alone[2];
    for (const size_t i : {0, 1}) {
        MiGongManager one(setup, seeds[i]);
        ASSERT_TRUE(one.Begin());
        FairPlayer fair(one);
        for (int tick = 0; tick < ticks; ++tick) step(one, fair);
        alone[i] = Everything(one);
    }
    // If both seeds ended alike, the comparisons below couldn't tell one battle from the other.
    EXPECT_NE(alone[0], alone[1]);

    MiGongManager left(setup, seeds[0]), right(setup, seeds[1]);
    ASSERT_TRUE(left.Begin() && right.Begin());
    // Wiped after both battles began and before their first tick: whatever a battle still read
    // from here would change its end.
    Player().PlayerBaseData = {};
    Player().PlayerHeroDic.Assign({});
    Player().PlayerItemDic.Assign({});
    Player().playerTechDic.Assign({});
    BattleChoice::Instance() = {};
    FairPlayer leftFair(left), rightFair(right);
    for (int tick = 0; tick < ticks; ++tick) {
        step(left, leftFair);
        step(right, rightFair);
    }
    EXPECT_EQ(Everything(left), alone[0]);
    EXPECT_EQ(Everything(right), alone[1]);
}

}  // namespace
}  // namespace maze
