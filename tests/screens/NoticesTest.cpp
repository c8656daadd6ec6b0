/*
 * Plays the screens without a window: each test sends notifications as the game would, presses
 * buttons or taps, lets time pass and checks what is shown. The fixture registers the panels and
 * three small scenes first, because notifications and scene changes need them. Panels are then
 * looked up by name and their parts by key. Saved state is shared through the fixture's
 * preferences, which the session server and the player's records are both given.
 */
#include "client/player/Dialogs.h"
#include "engine/anim/ParticleEffect.h"
#include "engine/assets/RowList.h"
#include "engine/render/Screen.h"
#include "engine/ui/Label.h"
#include "framework/TimeHelper.h"
#include "screens/battle/common/BattleScene.h"
#include "screens/battle/common/WinUI.h"
#include "screens/heroes/format/FormatPanel.h"
#include "screens/loading/LoadingPanel.h"
#include "screens/mail/MailPanel.h"
#include "screens/notices/CommonPanel.h"
#include "screens/notices/EffectPanel.h"
#include "screens/notices/WaitPanel.h"
#include "screens/rewards/GetAwardPanel.h"
#include "server/session/SessionComponent.h"
#include "server/state/PlayerRecords.h"
#include "tests/screens/ScreenTest.h"

using namespace RQFramework;
using namespace engine;
using enum UINotifEnum;

namespace {

// A battle reduced to its clock: Update only advances it, while Tick and End do nothing, so it
// reaches no result by itself. A test sets the stars that Stars reports.
struct Skirmish : BattleScene {
    using BattleScene::SetOut;
    int stars = 0;
    void Update() override { Advance(); }
    void Tick() override {}
    void End() override {}
    int Stars() const override { return stars; }
    void ShowFail() const override { Notify(OPEN_TIPS_PANEL, "lost"); }
};

// The base class has built the game, preferences and tables before this constructor registers
// anything with them.
struct NoticesTest : ScreenTest {
    NoticesTest() {
        using enum UICanvasType;
        // Each panel is listed with the notifications that it answers to. Of the scenes, MiGong
        // throws so that a failed load can be tried, and Field sets out a Skirmish.
        Main::Begin(game,
                    {{"CommonPanel", Top, Make<CommonPanel>, {OPEN_COMMON_PANEL}, {CLOSE_COMMON_PANEL}},
                     {"WaitPanel", Notice, Make<WaitPanel>, {OPEN_WAIT_PANEL}},
                     {"EffectPanel", Notice, Make<EffectPanel>, {OPEN_EFFECT_PANEL}, {}, {UPDATE_CLICK_EFFECT}},
                     {"LoadingPanel", Notice, Make<LoadingPanel>, {OPEN_LOADING_PANEL}},
                     {"GetAwardPanel", UI, Make<GetAwardPanel>, {OPEN_AWARD_PANEL}},
                     {"MailPanel", UI, Make<MailPanel>, {OPEN_MAIL_PANEL}},
                     {"FormatPanel", UI, Make<FormatPanel>, {OPEN_FORMAT_PANEL}}},
                    {{"GameHall", [] { SceneObject::Create("Castle"); }},
                     {"MiGong", [] { throw std::runtime_error("no such maze"); }},
                     {"Field", [] { SceneObject::Create("battle").Add<Skirmish>().SetOut("battle"); }}});
    }
    void Run(int seconds) {
        // Ten steps of 0.1 to the second, each finished as a frame, so Run(15) makes 150 frames.
        for (int i = 0; i < seconds * 10; ++i) {
            game.Step(0.1);
            game.EndFrame();
        }
    }
    static bool Shown(const char* panel) {
        // A panel that isn't found counts as not shown, so this may be asked at any time.
        const UIView* const view = UIModuleController::Instance().Find(panel);
        return view && view->Shown();
    }
    template <class T>
    static T& In(const char* panel, const char* key) {
        // Nothing is checked on the way: the panel must already exist and its key list must hold
        // the key.
        return *UIModuleController::Instance().Find(panel)->Owner().Get<KeyList>()->Get<T>(key);
    }
};

TEST_F(NoticesTest, NobodyIsKeptInALineUpThatCantBeSaved) {
    EModel::SessionComponent server(preferences, {});
    Notify(OPEN_FORMAT_PANEL);
    In<Button>("FormatPanel", "ConfirmBtn").Click();
    // The server works only when it is updated, so each step that depends on its answer needs this
    // call first.
    server.Update();
    EXPECT_TRUE(Shown("FormatPanel"));
    EXPECT_FALSE(Shown("CommonPanel"));
    In<Button>("FormatPanel", "closeBtn").Click();
    server.Update();
    // Leaving asks first. QUXIAOBtn goes back to the line-up, and QUEDINGBtn, pressed the second
    // time, leaves it.
    ASSERT_TRUE(Shown("CommonPanel"));
    In<Button>("CommonPanel", "QUXIAOBtn").Click();
    EXPECT_TRUE(Shown("FormatPanel"));
    In<Button>("FormatPanel", "closeBtn").Click();
    server.Update();
    In<Button>("CommonPanel", "QUEDINGBtn").Click();
    EXPECT_FALSE(Shown("FormatPanel"));
}

TEST_F(NoticesTest, ALostAnswerFreesThePlayerAfterTwentySecondsButNeverDuringALaterWait) {
    const auto masked = [] { return In<SceneObject>("WaitPanel", "LoadingMask").Active(); };
    Notify(OPEN_WAIT_PANEL, true);
    Run(15);
    Notify(OPEN_WAIT_PANEL, false);
    EXPECT_FALSE(masked());
    Notify(OPEN_WAIT_PANEL, true);
    // The second wait has lasted 15 seconds, but 30 have passed since the first began. A timer
    // left over from the first would have lifted the mask after 5 of these.
    Run(15);
    EXPECT_TRUE(masked());
    // Now the second wait is 21 seconds old, just past its own limit of twenty.
    Run(6);
    EXPECT_FALSE(masked());
}

TEST_F(NoticesTest, ItSparklesWhereThePlayerTappedAndNotBefore) {
    const auto* sparks = In<SceneObject>("EffectPanel", "MouseClick").GetInChildren<ParticleEffect>();
    EXPECT_EQ(sparks->Count(), 0);
    game.events.PointerDown(0, {100, 200});
    game.events.PointerUp(0, {100, 200});
    game.Step(0.01);
    EXPECT_GT(sparks->Count(), 0);
    // The anchored position counts from the middle of the screen and the tap from its corner,
    // hence the half size taken off.
    EXPECT_EQ(In<RectTransform>("EffectPanel", "MouseClick").AnchoredPosition(), Vec2(100, 200) - Screen::size * 0.5f);
}

TEST_F(NoticesTest, TheNewestLetterOpensFirstAndTheNextTakesADeletedOnesPlace) {
    const auto now = static_cast<int32_t>(EModel::TimeHelper::ClientNowSeconds());
    EModel::PlayerNews news;
    EModel::PlayerRecords player(preferences, news);
    // The older letter stands first in the list, so showing them in stored order would fail the
    // test.
    player.Change<EModel::PlayerMailInfo>().MailList = {{"旧信", "", "", now - 60, EModel::MailState::Unread},
                                                        {"新信", "", "", now, EModel::MailState::Unread}};
    player.Save();
    Notify(OPEN_MAIL_PANEL);
    Run(1);
    EXPECT_EQ(In<Label>("MailPanel", "maiTittle").Text(), "新信");
    In<Button>("MailPanel", "delBtn").Click();
    EXPECT_EQ(In<Label>("MailPanel", "maiTittle").Text(), "旧信");
    In<Button>("MailPanel", "delBtn").Click();
    EXPECT_TRUE(In<SceneObject>("MailPanel", "nothing").Active());
}

TEST_F(NoticesTest, AnAnswerMayAskTheNextQuestion) {
    int bought = 0;
    const NoticeAction second{.centent = "真的？", .yes = [&] { ++bought; }};
    // This question is replaced before it is answered. Were its answer still run, bought would end
    // at 101 or more instead of 1.
    Notify(OPEN_COMMON_PANEL, NoticeAction{.centent = "旧问题", .yes = [&] { bought += 100; }});
    Notify(OPEN_COMMON_PANEL, NoticeAction{.centent = "买吗？", .yes = [&] { Notify(OPEN_COMMON_PANEL, second); }});
    EXPECT_EQ(In<Label>("CommonPanel", "TittleText.label").Text(), "提示");
    // The answer opens the same panel from inside the click, so closing after the answer must not
    // take the new question away.
    In<Button>("CommonPanel", "QUEDINGBtn").Click();
    ASSERT_TRUE(Shown("CommonPanel"));
    EXPECT_EQ(In<Label>("CommonPanel", "ContentText").Text(), "真的？");
    In<Button>("CommonPanel", "QUEDINGBtn").Click();
    EXPECT_FALSE(Shown("CommonPanel"));
    EXPECT_EQ(bought, 1);

    // An empty quxiaotext takes the second button away. The next notice leaves the text at its
    // default, and the button must come back.
    Notify(OPEN_COMMON_PANEL, NoticeAction{.centent = "存档已恢复。", .quxiaotext = ""});
    EXPECT_FALSE(In<Button>("CommonPanel", "QUXIAOBtn").ActiveAndEnabled()) << "nothing to decide";
    Notify(OPEN_COMMON_PANEL, NoticeAction{.centent = "买吗？"});
    EXPECT_TRUE(In<Button>("CommonPanel", "QUXIAOBtn").ActiveAndEnabled());
}

TEST_F(NoticesTest, ABattleBeginsWhenTheLoadingScreenGoes) {
    // A lost battle that is begun again comes the same way.
    for (int battle = 0; battle < 2; ++battle) {
        SceneSystem::Instance().CurrentSceneName = "Field";
        Notify(OPEN_LOADING_PANEL);
        int frames = 0;
        for (; Shown("LoadingPanel"); ++frames) {
            game.Step(0.1);
            game.EndFrame();
            // The first frame is left out, since the new battle need not stand yet and the second
            // round may still find the old one. The check comes after the step, so even the frame
            // in which the loading screen goes must not tick.
            if (frames > 0) EXPECT_EQ(BattleScene::Instance().Ticks(), 0) << frames;
        }
        EXPECT_GT(frames, 4);
        Run(1);
        // One second is ten steps, or about three ticks to a step; 26 to 34 pass.
        EXPECT_NEAR(BattleScene::Instance().Ticks(), 30, 4);
    }
}

TEST_F(NoticesTest, AVictoryThatTheServerRefusesIsNoDefeat) {
    auto& battle = SceneObject::Create("battle").Add<Skirmish>();
    battle.stars = 2;
    // The failure is reported while the battle holds two stars, so the stars decide that the
    // winning window appears, and its text tells that the result wasn't saved.
    Notify(MIGONG_FIGHT_FAIL);
    const auto* won = battle.Hud().GetInChildren<WinUI>();
    ASSERT_TRUE(won && won->Owner().Active());
    const KeyList& keys = *won->Owner().Get<KeyList>();
    EXPECT_THAT(keys.Get<Label>("aboutStars")->Text(), testing::HasSubstr("没有存下来"));
    EXPECT_FALSE(keys.Get<SceneObject>("btnNext")->Active()) << "the next stage is still closed";
}

TEST_F(NoticesTest, WhereThereIsNoWayOnThePlayerComesHomeEvenWhileTimeStandsStill) {
    // With the time scale at zero, loading has to go by time that the scale doesn't touch, or its
    // panel would stay for good.
    game.world.clock.SetTimeScale(0);
    SceneSystem::Instance().CurrentSceneName = "MiGong";
    Notify(OPEN_LOADING_PANEL);
    EXPECT_TRUE(Shown("LoadingPanel"));
    Run(1);
    EXPECT_FALSE(Shown("LoadingPanel"));
    // MiGong's builder threw, so Castle can only come from the GameHall builder, to which the
    // loading fell back.
    EXPECT_TRUE(game.world.Find("Castle"));
    EXPECT_EQ(SceneSystem::Instance().CurrentSceneName, "GameHall");
}

TEST_F(NoticesTest, AWindowThatComesLateWaitsUntilHeIsBackFromTheBattle) {
    SceneSystem::Instance().CurrentSceneName = battleScene;
    Notify(OPEN_AWARD_PANEL, "1:12:5");
    // The award was asked for in the battle scene, and the loading screen's going must not release
    // it there. It shows only after the way back to GameHall.
    Notify(CLOSE_LOADING_PANEL);  // the battle begins
    EXPECT_FALSE(Shown("GetAwardPanel"));
    SceneSystem::Instance().CurrentSceneName = "GameHall";
    Notify(OPEN_LOADING_PANEL);
    Run(1);
    EXPECT_TRUE(Shown("GetAwardPanel"));
}

TEST_F(NoticesTest, RewardsThatCantBeReadAreLeftOut) {
    Notify(OPEN_AWARD_PANEL, "");
    EXPECT_FALSE(Shown("GetAwardPanel"));
    // Of five entries two remain: the first is empty, 1:12 lacks its third part, and 99999999 is
    // left out although its entry has all three.
    Notify(OPEN_AWARD_PANEL, "|1:12:5|1:12|1:99999999:1|1:11:20");
    ASSERT_TRUE(Shown("GetAwardPanel"));
    std::string counts;
    for (const Label* label : In<engine::RowList>("GetAwardPanel", "AwardList").Owner().GetAllInChildren<Label>())
        counts += label->Text() + ' ';
    // The third part is the count, so 1:12:5 and 1:11:20 give 5 and 20, in the order sent.
    EXPECT_EQ(counts, "5 20 ");
    // Something else brought nothing meanwhile.
    Notify(OPEN_AWARD_PANEL, "");
    EXPECT_TRUE(Shown("GetAwardPanel"));
    // Anywhere is where a tap closes it; so does the back key. A hasty one is none.
    game.PressBack();
    EXPECT_TRUE(Shown("GetAwardPanel"));
    Run(1);
    game.PressBack();
    EXPECT_FALSE(Shown("GetAwardPanel"));
}

}  // namespace
