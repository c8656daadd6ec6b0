// Part of every test program: each test begins with the same dice, also alone or repeated, so that none fails by luck.
#include <gtest/gtest.h>

#include "engine/base/Random.h"

namespace {

class SameDice : public testing::EmptyTestEventListener {
    void OnTestStart(const testing::TestInfo&) override { engine::Random::Seed(1); }
};

const bool listens = (testing::UnitTest::GetInstance()->listeners().Append(new SameDice), true);

}  // namespace
