#include "battle/maze/field/WhyLost.h"

#include "tests/battle/BattleTest.h"

namespace maze {
namespace {

TEST_F(BattleTest, ADefeatIsFollowedByWhatWouldHaveHelped) {
    Begin(15);
    battle->data.ore = 0;
    EXPECT_NE(WhyLost(*battle).find("箭塔"), std::string::npos);
    battle->HeroDeadTimes = 9;
    EXPECT_NE(WhyLost(*battle).find("9次"), std::string::npos);
    battle->data.ore = 500;
    EXPECT_NE(WhyLost(*battle).find("500矿石"), std::string::npos);
}

}  // namespace
}  // namespace maze
