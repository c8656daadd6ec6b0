/*
 * Checks how Growing joins two levels' texts: a changed number gets an arrow, as in 8% → 11%,
 * while a wholly different or first text appears as the next level alone.
 */
#include <gtest/gtest.h>

#include "screens/battle/common/SkillCells.h"

TEST(SkillCells, AHigherLevelTellsWhatItAdds) {
    const struct {
        const char *known, *next, *shown;
    } cases[] = {
        {"攻击与魔力+8%", "攻击与魔力+11%", "攻击与魔力+8% → 11%"},
        {"4秒内使目标物防-5", "4秒内使目标物防-9", "4秒内使目标物防-5 → -9"},
        {"麻痹1秒，8秒内攻击+15%", "麻痹2秒，8秒内攻击+15%", "麻痹1 → 2秒，8秒内攻击+15%"},
        {"每秒回复0.3%生命", "每秒回复0.55%生命，无视8点魔防", "每秒回复0.3% → 0.55%生命，无视8点魔防"},
        {"每条命一次", "受击时无敌2秒", "受击时无敌2秒"},
        {"", "魔防+5", "魔防+5"},
    };
    for (const auto& [known, next, shown] : cases) EXPECT_EQ(Growing(known, next), shown);
}
