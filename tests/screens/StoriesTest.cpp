#include "screens/guide/Stories.h"

#include "server/player/OneEvents.h"
#include "tests/client_player/PlayerTest.h"

namespace RQFramework {
namespace {

class StoriesTest : public PlayerTest {};

TEST_F(StoriesTest, AStoryBelongsToItsStageAndNoOtherNameIsOne) {
    const std::pair<const char*, int> names[] = {{"1_1_end", 11}, {"2_0_end", 20}, {"1_2_start", 12}, {"1_1_middle", 0},
                                                 {"9_9_end", 0},  {"1_1", 0},      {"a_b_end", 0},    {"", 0}};
    for (const auto& [name, stage] : names) EXPECT_EQ(Stories::StageOf(name), stage) << name;
}

TEST_F(StoriesTest, WhoeverJoinsThePlayerComesOnce) {
    NewPlayer();
    const auto followers = [] { return Player().GetFindOneEventData(EModel::OneEvent::Companions)->EventStr; };
    const std::string before = followers();
    Stories::WelcomeFollower(13);
    EXPECT_EQ(followers(), before);
    Stories::WelcomeFollower(14);
    Stories::WelcomeFollower(14);
    EXPECT_EQ(followers(), before + "|2+0");
    Frames(5);
    Start();
    EXPECT_TRUE(Wait(EModel::LoginHelper::OnLoginAsync()));
    EXPECT_EQ(followers(), before + "|2+0");
}

}  // namespace
}  // namespace RQFramework
