/*
 * Checks when a rewarded video pays out, using an ad kit whose behaviour the test dictates.
 * Fixture and kit share one AdAnswers, so writing to it changes what the kit does next without
 * initializing again. Each test sets the answers, watches, and then compares the number of rewards
 * and the tip shown.
 */
#include "client/player/Dialogs.h"
#include "client/player/ads/RewardedVideoManager.h"
#include "tests/client_player/LocalAdKit.h"
#include "tests/client_player/PlayerTest.h"

using namespace RQFramework;

namespace {

class RewardedVideoManagerTest : public PlayerTest {
protected:
    // The frames let the kit start and load a first video; clearing afterwards keeps anything said
    // meanwhile out of the checks.
    void UseKit() {
        videos.Initialize(std::make_unique<LocalAdKit>(answers), {});
        Frames(3);
        heard.clear();
    }
    // How often the reward came.
    int Watch() {
        // The callback refers to this local, so the frames below must bring the video to its end
        // before the count is returned.
        int rewards = 0;
        videos.ShowRewardedVideo([&] { ++rewards; });
        Frames(5);
        return rewards;
    }

    std::shared_ptr<AdAnswers> answers = std::make_shared<AdAnswers>();
    RewardedVideoManager& videos = RewardedVideoManager::Instance();
};

constexpr const char* kNotReady = "广告还没准备好";

TEST_F(RewardedVideoManagerTest, WithoutANetworkThereIsNoVideo) {
    heard.clear();
    EXPECT_EQ(Watch(), 0);
    EXPECT_EQ(Tips(), kNotReady);
}

TEST_F(RewardedVideoManagerTest, OnlyAWatchedVideoBringsItsRewardAndOnce) {
    // A video that ran but wasn't earned ends without a word; one that couldn't be shown brings
    // the tip. The last case repeats the first to prove that no failure in between sticks.
    const struct {
        const char* name;
        AdAnswers answers;
        int rewards;
        const char* tip;
    } cases[]{
        {"watched", {}, 1, ""},
        {"not verified", {.result = {.verified = false, .code = 3}}, 0, ""},
        {"closed early", {.closedFirst = true}, 0, ""},
        {"too old", {.valid = false}, 0, kNotReady},
        {"not shown", {.shows = false}, 0, kNotReady},
        {"watched again", {}, 1, ""},
    };
    UseKit();
    for (const auto& [name, given, rewards, tip] : cases) {
        SCOPED_TRACE(name);
        *answers = given;
        EXPECT_EQ(Watch(), rewards);
        EXPECT_EQ(Tips(), tip);
    }
}

TEST_F(RewardedVideoManagerTest, TheStandInTakesThePlayersWord) {
    videos.Initialize(StandInAdKit(), {});
    int rewards = 0;
    // The question is there as soon as the video is asked for, without a frame in between. Only
    // yes earns the reward, so three questions bring one.
    for (const auto answer : {&NoticeAction::no, &NoticeAction::yes, &NoticeAction::Close}) {
        videos.ShowRewardedVideo([&] { ++rewards; });
        ASSERT_EQ(heard.back().name, UINotifEnum::OPEN_COMMON_PANEL);
        const auto question = heard.back().Get<UINotifEnum::OPEN_COMMON_PANEL>();
        (question.*answer)();
    }
    EXPECT_EQ(rewards, 1);
}

TEST_F(RewardedVideoManagerTest, RecoversWhenTheNetworkDoes) {
    *answers = {.initializeError = 5};
    UseKit();
    EXPECT_EQ(Watch(), 0);

    *answers = {.loadError = 7};
    UseKit();
    EXPECT_EQ(Watch(), 0);
    EXPECT_EQ(Tips(), kNotReady);

    *answers = {};
    // The kit isn't initialized again here: after a failed load, the next attempt to watch is what
    // starts a new one.
    EXPECT_EQ(Watch(), 0);  // asks for one
    EXPECT_EQ(Watch(), 1);
}

}  // namespace
