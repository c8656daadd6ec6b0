/*
 * Checks the steps of the tutorial: when the finger may point, what finishing or skipping a step
 * does, and what reaches the save. GuideCtrl keeps its state in statics, so a test sets
 * `ClientStep` directly and reads the result back from there. The step that the server keeps is
 * `GuideStep` in the player's data, and it is checked apart from `ClientStep`.
 */
#include "client/player/GuideCtrl.h"

#include "engine/ui/RectTransform.h"
#include "tests/client_player/PlayerTest.h"

namespace RQFramework {
namespace {

class GuideTest : public PlayerTest {
protected:
    GuideTest() { NewPlayer(); }
    // The target is static and outlives the fixture, so it is cleared before the next test.
    ~GuideTest() override { GuideCtrl::Target = nullptr; }

    std::vector<int> Announced() const {
        std::vector<int> steps;
        for (const auto& call : heard) {
            if (call.name == UINotifEnum::UPDATE_GUIDE_DATA)
                steps.push_back(call.Get<UINotifEnum::UPDATE_GUIDE_DATA>());
        }
        return steps;
    }
};

TEST_F(GuideTest, TheFingerShowsOnlyWhatHisStepAsksFor) {
    auto& button = engine::SceneObject::Create("button");
    auto& stone = engine::SceneObject::Create("stone");
    // The stone gets no RectTransform, and so can't be pointed at even in the right step.
    button.Add<engine::RectTransform>();
    GuideCtrl::ClientStep = 9;
    EXPECT_FALSE(GuideCtrl::PointAt(10, button));
    EXPECT_FALSE(GuideCtrl::PointAt(9, stone));
    EXPECT_FALSE(GuideCtrl::Target);
    EXPECT_TRUE(GuideCtrl::PointAt(9, button));
    EXPECT_EQ(GuideCtrl::Target.Get(), &button);
    EXPECT_EQ(GuideCtrl::Hint, "来配置跟多英雄吧\n<color=#478d61>（点击布阵）</color>");

    EXPECT_TRUE(GuideCtrl::StepDone(9));
    // The first call has moved on to step 10, so finishing 9 again is refused and announces
    // nothing.
    EXPECT_FALSE(GuideCtrl::StepDone(9));
    EXPECT_FALSE(GuideCtrl::Target);
    EXPECT_THAT(Announced(), testing::ElementsAre(10));
}

TEST_F(GuideTest, SkippingEndsTheLessonHeIsIn) {
    // Skipping goes to the last step of the lesson, for example from 6 to 9. Who is there already
    // stays, and the call returns false.
    constexpr std::pair<int, int> skips[] = {{1, 4}, {3, 4}, {4, 4}, {5, 5}, {6, 9}, {8, 9}, {9, 9}, {12, 12}};
    for (const auto& [from, to] : skips) {
        GuideCtrl::ClientStep = from;
        EXPECT_EQ(GuideCtrl::SkipGuide(), from != to) << from;
        EXPECT_EQ(GuideCtrl::ClientStep, to) << from;
    }
}

TEST_F(GuideTest, HisFirstBattleTeachesFromTheBeginningEachTime) {
    GuideCtrl::ClientStep = 6;
    EXPECT_FALSE(GuideCtrl::Reached(7));
    GuideCtrl::BeginBattle();
    EXPECT_EQ(GuideCtrl::ClientStep, 1);
    EXPECT_FALSE(GuideCtrl::Reached(4));

    Main::Instance().isOpenGuide = false;
    // With the guide switched off every step counts as reached, though `ClientStep` is still 1,
    // and none can be finished.
    EXPECT_TRUE(GuideCtrl::Reached(4));
    EXPECT_FALSE(GuideCtrl::StepDone(1));

    Main::Instance().isOpenGuide = true;
    // Stage 12 has the same effect while the guide is on.
    Player().PlayerBaseData.PveMaxLevel = 12;
    EXPECT_TRUE(GuideCtrl::Reached(4));
}

TEST_F(GuideTest, TheLineUpComesAfterTheFirstVictoryWhateverHeLeftOut) {
    for (const int step : {5, 7, 9}) {
        GuideCtrl::ClientStep = step;
        Player().PlayerBaseData.PveMaxLevel = 12;
        GuideCtrl::SaveGuideToServer();
        // Frames for the save to be answered; all three starting steps must end at 9.
        Frames(5);
        EXPECT_EQ(GuideCtrl::ClientStep, 9) << step;
    }
}

TEST_F(GuideTest, ALineUpEndsTheTutorialWheneverItIsSaved) {
    for (const int stage : {12, 15}) {
        GuideCtrl::ClientStep = 9;
        Player().PlayerBaseData.PveMaxLevel = stage;
        EXPECT_TRUE(GuideCtrl::EndLineUpLesson());
        // The lesson is over after the first call, so a second has nothing to end.
        EXPECT_FALSE(GuideCtrl::EndLineUpLesson());
        Frames(5);
        EXPECT_EQ(Player().PlayerBaseData.GuideStep, 12);
        // Both the save and the player's copy go back to 9. Otherwise the second round would find
        // 12 there without having done anything.
        EditSave([](EModel::PlayerRecords& records) { records.Change<EModel::PlayerBaseInfo>().GuideStep = 9; });
        Player().PlayerBaseData.GuideStep = 9;
    }
}

TEST_F(GuideTest, WhoHasPutTwoHeroesTogetherNeedsNoLessonAboutIt) {
    Player().PlayerBaseData.PveMaxLevel = 12;
    Player().UpdatePlayerAllHeroData({{.HeroId = 1001}, {.HeroId = 3001}});
    // A line-up is written as hero ids, each followed by a bar. One hero leaves the step at 10,
    // two move it to 12.
    for (const auto& [lineUp, step] : {std::pair("1001|", 10), std::pair("1001|3001|", 12)}) {
        GuideCtrl::ClientStep = 10;
        Player().playerFormationDic[EModel::FormationType::Pve] = lineUp;
        GuideCtrl::SkipLineUpLesson();
        EXPECT_EQ(GuideCtrl::ClientStep, step) << lineUp;
    }
}

}  // namespace
}  // namespace RQFramework
