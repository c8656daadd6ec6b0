/*
 * Checks that a callback may stop another that ran earlier in the same tick, and that one that
 * throws doesn't end the rest.
 */
#include <gtest/gtest.h>

#include <stdexcept>

#include "battle/common/Things.h"
#include "battle/common/Timers.h"

namespace battle {
namespace {

TEST(Timers, WhatRanInThisTickCanStillBeStopped) {
    Thing owner;
    Timers timers;
    int bites = 0;
    const Timers::Id poison = timers.Every(1, owner, [&] { return ++bites > 0; });
    timers.After(1, owner, [&] { timers.Stop(poison); });
    // The stop comes after the first bite, so two further ticks add none.
    for (int i = 0; i < 3; ++i) timers.Tick(1);
    EXPECT_EQ(bites, 1);
}

TEST(Timers, AFaultEndsNoOther) {
    Thing owner;
    Timers timers;
    int bites = 0;
    timers.Every(1, owner, [&] { return ++bites > 0; });
    timers.After(1, owner, [] { throw std::runtime_error("fault"); });
    EXPECT_THROW(timers.Tick(1), std::runtime_error);
    timers.Tick(1);
    EXPECT_EQ(bites, 2);
}

}  // namespace
}  // namespace battle
