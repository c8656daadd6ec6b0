/*
 * Checks how layers combine into one value: sums are added, shares are added up into one
 * multiplier, factors multiply the result, and EndBattle drops the battle's layers.
 */
#include <gtest/gtest.h>

#include "battle/cards/Stats.h"

namespace cards {

TEST(Stats, SumsAndSharesAndFactorsMakeTheValue) {
    Stats stats;
    stats.Set(Layer::Row, Stat::Attack, 10);
    stats.Add(Layer::CardLevel, Stat::Attack, 5);
    stats.Add(Layer::BattleBonus, Stat::Attack, 5);
    EXPECT_EQ(stats[Stat::Attack], 20);
    stats.Add(Layer::Laws, Stat::Attack, 0.5f);
    stats.Add(Layer::Buildings, Stat::Attack, 0.5f);
    // (10 + 5 + 5) * (1 + 0.5 + 0.5) = 40.
    EXPECT_EQ(stats[Stat::Attack], 40);
    stats.Set(Layer::Factor, Stat::Attack, 2);
    EXPECT_EQ(stats[Stat::Attack], 80);
    // Make picks the factor that brings the whole value to 8.
    stats.Make(Layer::BattleFactor, Stat::Attack, 8);
    EXPECT_FLOAT_EQ(stats[Stat::Attack], 8);
    stats.EndBattle();
    // (10 + 5) * 2 * 2 = 60.
    EXPECT_EQ(stats[Stat::Attack], 60) << "what belonged to the battle is gone";
}

TEST(Stats, AddingToAllLeavesOutTheNumberAndCutsWholeStats) {
    Stats stats;
    for (const Stat stat : {Stat::Hp, Stat::Shots, Stat::Area, Stat::Number}) stats.Set(Layer::Row, stat, 1.5f);
    stats.AddToAll(Layer::Magic, 0.99f);
    // 1.5 * 1.99 = 2.985, which whole stats cut to 2.
    EXPECT_FLOAT_EQ(stats[Stat::Hp], 2.985f);
    EXPECT_EQ(stats[Stat::Shots], 2);
    EXPECT_EQ(stats[Stat::Area], 2);
    EXPECT_EQ(stats[Stat::Number], 1);
}

}  // namespace cards
