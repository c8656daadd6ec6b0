/*
 * Plays chapters of the guide panel to their end and records which screens they call and what the
 * player's MainMission event remembers. The fixture opens the panel and starts that event at "1".
 * Read then listens, shows a chapter, clicks one button until the chapter closes and returns the
 * calls in their order. The last test stands apart and asks the event system which widgets a
 * GuideMask leaves within reach.
 */
#include <string>
#include <vector>

#include "client/core/widgets/GuideMask.h"
#include "client/player/NetworkPlayerManager.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/Image.h"
#include "screens/guide/PlayerGuidePanel.h"
#include "server/messages/OneEvent.h"
#include "tests/screens/ScreenTest.h"

using namespace RQFramework;
using namespace engine;
using enum UINotifEnum;

namespace {

struct GuideTest : ScreenTest {
    GuideTest() {
        Main::Begin(game, {{"PlayerGuidePanel", UICanvasType::Top, Make<PlayerGuidePanel>, {OPEN_PLAYERGUIDE_PANEL}}},
                    {});
        // Remembered reads this entry without a check, so it has to be there before a chapter is
        // read.
        player().SetOneEventDataIoacl({{.EventStr = "1", .OneEventId = EModel::OneEvent::MainMission, .Extend = 1}});
    }

    // Reads a chapter to its end; all that was called out meanwhile.
    std::vector<int> Read(int chapter, const char* button) {
        std::vector<int> heard;
        for (const UINotifEnum name :
             {OPEN_MAIN_PLAYERGUIDE, OPEN_SHENYUAN_PLAYERGUIDE, JIUGUAN_PLAYERGUIDE, OPEN_HERO_PLAYERGUIDE,
              OPEN_GUYONGBING_PLAYERGUIDE, OPEN_FORMATION_PLAYERGUIDE}) {
            UIModuleSystem::Instance().RegisterEvent(name, Main::Instance(), [&heard](const UINotification& call) {
                heard.push_back(std::any_cast<int>(call.body));
            });
        }
        // The notice for the name is not asked for a number; 104 is put down to show its place
        // among the other calls.
        UIModuleSystem::Instance().RegisterEvent(OPEN_LOGIN_NAME, Main::Instance(),
                                                 [&heard](const UINotification&) { heard.push_back(104); });
        auto& panel = dynamic_cast<PlayerGuidePanel&>(*UIModuleController::Instance().Find("PlayerGuidePanel"));
        panel.ShowStepGridBtn(chapter);
        // Only the grid of a chapter has a nextBtn, which tells it from the panel's other key
        // lists.
        KeyList* grid = nullptr;
        for (KeyList* keys : panel.Owner().GetAllInChildren<KeyList>()) {
            if (keys->Find<Button>("nextBtn")) grid = keys;
        }
        // One click at most for each second of ten steps, since a button can be away while a page
        // is busy. A hundred seconds bound the loop, and the check after it tells a chapter that
        // hangs from one that ended.
        for (int second = 0; second < 100 && grid->Owner().Active(); ++second) {
            if (grid->Get<SceneObject>(button)->Active()) grid->Get<Button>(button)->Click();
            for (int i = 0; i < 10; ++i) game.Step(0.1);
        }
        EXPECT_FALSE(grid->Owner().Active());
        return heard;
    }
    static std::string Remembered() { return player().GetFindOneEventData(EModel::OneEvent::MainMission)->EventStr; }
};

TEST_F(GuideTest, APrologueLeadsToTheNameAndCanBeSkipped) {
    EXPECT_EQ(Read(1, "nextBtn"), std::vector{104});
    EXPECT_EQ(Remembered(), "1");  // as the story's first step, which has the same number
}

TEST_F(GuideTest, SkippedPagesCallNobodyButTheLast) {
    EXPECT_EQ(Read(1, "skipBtn"), std::vector{104});
}

TEST_F(GuideTest, EachPageCallsTheScreenThatItIsAbout) {
    EXPECT_EQ(Read(3, "nextBtn"), (std::vector{301, 302, 303, 304, 305}));
    EXPECT_EQ(Remembered(), "1|3");
}

TEST_F(GuideTest, ASinglePageIsRememberedOnceAndCallsNobody) {
    EXPECT_EQ(Read(80, "nextBtn"), std::vector<int>{});
    // Read a second time, chapter 80 must not be added again: "1|80" and not "1|80|80".
    EXPECT_EQ(Read(80, "nextBtn"), std::vector<int>{});
    EXPECT_EQ(Remembered(), "1|80");
}

TEST_F(GuideTest, AMaskLetsTapsThroughToItsTargetAlone) {
    SceneObject& canvas = SceneObject::Create("canvas");
    // A high order lays this canvas over others, so that nothing else takes the touches.
    canvas.Add<Canvas>().order = 100;
    const auto widget = [&](float x) -> SceneObject& {
        SceneObject& made = SceneObject::Create("widget", &canvas);
        made.Add<Image>().Rect().SetSize({20, 20});
        made.Get<Image>()->Rect().SetAnchoredPosition({x, 0});
        return made;
    };
    SceneObject &lit = widget(-200), &dark = widget(200);
    auto& mask = SceneObject::Create("mask", &canvas).Add<GuideMask>();
    mask.Rect().SetAnchors({0, 0}, {1, 1});
    mask.Rect().Stretch();
    mask.Play(*RectTransform::Of(lit));
    const EventSystem& touches = EventSystem::Current();
    EXPECT_TRUE(touches.Reaches(lit));
    EXPECT_FALSE(touches.Reaches(dark));
    RectTransform::Of(lit)->SetAnchoredPosition({0, 100});  // it follows
    EXPECT_TRUE(touches.Reaches(lit));
    // With its target gone the mask still holds back the rest, until it is closed.
    lit.SetActive(false);
    EXPECT_FALSE(touches.Reaches(dark));
    mask.Close();
    EXPECT_TRUE(touches.Reaches(dark));
}

}  // namespace
