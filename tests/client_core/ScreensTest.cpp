/*
 * Drives the screen, scene, sound and event systems through a real engine that has neither window
 * nor sound device. The fixture registers three small screens and two scenes, and the tests then
 * send notifications and look at what became visible or was heard. MailPanel and the listeners
 * write into one shared list, so the order of calls can be compared as a whole. Time passes only
 * where a test steps the game, which makes delays exact.
 */
#include <gmock/gmock.h>

#include <filesystem>

#include "client/core/Later.h"
#include "client/core/Main.h"
#include "engine/assets/Layouts.h"
#include "engine/base/Log.h"
#include "engine/store/Preferences.h"
#include "tests/HeardLog.h"

using namespace RQFramework;
using enum UINotifEnum;
using engine::Component;
using engine::SceneObject;
using testing::ElementsAre;

namespace {

// Shared by all tests of the fixture, whose constructor empties it after Main::Begin, so each test
// sees just its own calls.
std::vector<std::string> happened;

// A screen that reports each call it gets. Its statics let a test steer it without holding the
// instance, which the controller makes and destroys; they outlive a test, so the fixture resets
// them.
struct MailPanel : UIView {
    static inline bool broken = false;
    // The answer CountMails waits for. A test replaces it to tell the request of one showing from
    // that of the next.
    static inline EModel::ETaskCompletionSource<int> mails;

    void OnInit() override {
        happened.push_back("init");
        if (broken) Get<engine::Button>("missing");
    }
    // OPEN_MAIL_PANEL brings no text, so Get then yields an empty string and the entry is "show "
    // with nothing behind it.
    void OnShow(const UINotification& opened) override {
        happened.push_back("show " + opened.Get<OPEN_AWARD_PANEL>());
        CountMails();
    }
    void OnHide() override { happened.push_back("hide"); }
    void OnEvent(const UINotification& heard) override {
        happened.push_back(heard.name == UPDATE_MAIN_RES ? "gold" : "always");
    }
    // Runs up to the co_await within OnShow and goes on when the test sets the result. WhileShown
    // drops the rest if the screen was closed or opened anew in between, so no stale count is
    // reported.
    EModel::EVoid CountMails() {
        const int count = co_await WhileShown(mails.Task());
        happened.push_back(std::to_string(count) + " mails");
    }
};

struct ScreensTest : testing::Test {
    ScreensTest() {
        engine::log::ShowOnConsole(false);
        preferences.MakeCurrent();
        // Of the three layouts this one alone has a closeBtn, which the tests of the back key rely
        // on.
        game.assets.AllLayouts().AddLayoutText("MailPanel", "test",
                                               R"(<Object><CloseButton key="closeBtn"/></Object>)");
        game.assets.AllLayouts().AddLayoutText("BagPanel", "test", "<Object/>");
        game.assets.AllLayouts().AddLayoutText("WaitPanel", "test", R"(<Shade at="stretch"/>)");
        // The four lists behind a screen's maker are the events that open it, those that close it,
        // those it hears while shown, and those it hears even when hidden, once it has been made.
        Main::Begin(game,
                    {{"MailPanel",
                      UICanvasType::UI,
                      Make<MailPanel>,
                      {OPEN_MAIL_PANEL, OPEN_AWARD_PANEL},
                      {CLOSE_MAIL_PANEL},
                      {UPDATE_MAIN_RES},
                      {CHECK_ORDER}},
                     {"BagPanel", UICanvasType::UI, Make<UIView>, {OPEN_BAG_PANEL}, {CLOSE_BAG_PANEL}},
                     {"WaitPanel", UICanvasType::Notice, Make<UIView>, {OPEN_WAIT_PANEL}, {CLOSE_WAIT_PANEL}}},
                    {{"Hall", [] { SceneObject::Create("Castle"); }}, {"Maze", [] { SceneObject::Create("Wall"); }}});
        happened.clear();
        MailPanel::broken = false;
        MailPanel::mails = {};
    }
    ~ScreensTest() override { engine::log::ShowOnConsole(true); }

    void Frame() {
        game.Step(1.0 / 30);
        game.EndFrame();
    }

    // Sets the drivers SDL reads when it starts. It returns a value only so that it can initialise
    // a member.
    static bool noWindow() {
        setenv("SDL_VIDEODRIVER", "offscreen", 1);
        setenv("SDL_AUDIODRIVER", "dummy", 1);
        return true;
    }
    // Members are initialised in the order they are declared, so this has to stay above game: the
    // engine must find the variables already set.
    bool offscreen = noWindow();
    // Declared before game and therefore destroyed after it, so the engine never outlives the
    // preferences in use.
    engine::Preferences preferences{":memory:"};
    engine::Engine game{{}};
};

// The first two events find no MailPanel and are lost, as a screen is made when it is first
// opened. The second close does nothing, the hidden screen misses "gold" but hears "always", and
// opening it again shows it without another init.
TEST_F(ScreensTest, AScreenIsMadeOnceAndHearsWhatConcernsIt) {
    Notify(UPDATE_MAIN_RES);
    Notify(CHECK_ORDER);
    Notify(OPEN_AWARD_PANEL, "new");
    Notify(UPDATE_MAIN_RES);
    Notify(CLOSE_MAIL_PANEL);
    Notify(CLOSE_MAIL_PANEL);
    Notify(UPDATE_MAIN_RES);
    Notify(CHECK_ORDER);
    Notify(OPEN_MAIL_PANEL);
    EXPECT_THAT(happened, ElementsAre("init", "show new", "gold", "hide", "always", "show "));
}

TEST_F(ScreensTest, AnAnswerForAScreenThatWasClosedMeanwhileIsDropped) {
    Notify(OPEN_MAIL_PANEL);
    MailPanel::mails.SetResult(3);
    EXPECT_EQ(happened.back(), "3 mails");

    // Either event ends the showing that asked. The exchange keeps the old request in late and
    // leaves a fresh one for a reopened screen, so the answer 4 can reach none but the outdated
    // wait.
    for (const UINotifEnum meanwhile : {CLOSE_MAIL_PANEL, OPEN_MAIL_PANEL}) {
        MailPanel::mails = {};
        Notify(OPEN_MAIL_PANEL);
        auto late = std::exchange(MailPanel::mails, {});
        Notify(meanwhile);
        const auto before = happened;
        late.SetResult(4);
        EXPECT_EQ(happened, before);
    }
}

// A failed OnInit must not leave a half-made screen registered, or the second opening would show
// that one instead of making a new one.
TEST_F(ScreensTest, WhatCantBeMadeIsTriedAnewNextTime) {
    MailPanel::broken = true;
    Notify(OPEN_MAIL_PANEL);
    EXPECT_FALSE(UIModuleController::Instance().Find("MailPanel"));
    MailPanel::broken = false;
    Notify(OPEN_MAIL_PANEL);
    EXPECT_TRUE(UIModuleController::Instance().Find("MailPanel")->Shown());
}

TEST_F(ScreensTest, TheLatestLiesInFrontAndTheBackKeyClosesTheFirstThatCanBeClosed) {
    Notify(OPEN_BAG_PANEL);
    Notify(OPEN_MAIL_PANEL);
    // Opening a screen that is already shown brings it to the front. BagPanel now lies over
    // MailPanel, but has no closeBtn, so the back key passes it by and closes MailPanel.
    Notify(OPEN_BAG_PANEL);
    const auto& screens = UIModuleController::Instance();
    EXPECT_GT(screens.Find("BagPanel")->Owner().SiblingIndex(), screens.Find("MailPanel")->Owner().SiblingIndex());
    game.PressBack();
    EXPECT_FALSE(screens.Find("MailPanel")->Shown());
    EXPECT_TRUE(screens.Find("BagPanel")->Shown());
}

TEST_F(ScreensTest, TheBackKeyClosesNothingThatLiesBelowAQuestion) {
    Notify(OPEN_MAIL_PANEL);
    // WaitPanel can't be closed by the back key either, but unlike BagPanel it shields what lies
    // below it until it is gone.
    Notify(OPEN_WAIT_PANEL);
    game.PressBack();
    EXPECT_TRUE(UIModuleController::Instance().Find("MailPanel")->Shown());
    Notify(CLOSE_WAIT_PANEL);
    game.PressBack();
    EXPECT_FALSE(UIModuleController::Instance().Find("MailPanel")->Shown());
}

TEST_F(ScreensTest, TheHighestVersionThatRanIsRemembered) {
    // 1.0 is the version that runs. A lower or unreadable entry is replaced by it, a higher one
    // stays. "nonsense" would sort above "1.0" as plain text, so the numbers have to be compared.
    const std::pair<const char*, const char*> cases[] = {
        {"", "1.0"}, {"0.12", "1.0"}, {"nonsense", "1.0"}, {"1.0.3", "1.0.3"}, {"12.1", "12.1"}};
    for (const auto& [before, after] : cases) {
        preferences.SetText("versionStr", before);
        Main::Begin(game, {}, {});
        EXPECT_EQ(preferences.GetText("versionStr"), after) << before;
    }
}

TEST_F(ScreensTest, ScreensAndMusicOutliveTheSceneAndItsListeners) {
    SoundSystem::Instance().Play("denglubeijing", SoundLayer::BG);
    Notify(OPEN_BAG_PANEL);
    SceneSystem::Instance().LoadScene("Hall");
    auto& castle = game.world.Find("Castle")->Add<Component>();
    // The listener belongs to a component of the castle. When LoadScene replaces Hall by Maze the
    // castle goes and its listener with it, so the second UPDATE_GUIDE_DATA adds no entry.
    UIModuleSystem::Instance().RegisterEvent(UPDATE_GUIDE_DATA, castle,
                                             [](const auto&) { happened.push_back("castle"); });
    Notify(UPDATE_GUIDE_DATA);
    SceneSystem::Instance().LoadScene("Maze");
    Notify(UPDATE_GUIDE_DATA);
    EXPECT_THAT(happened, ElementsAre("castle"));
    EXPECT_FALSE(game.world.Find("Castle"));
    EXPECT_TRUE(game.world.Find("Wall"));
    EXPECT_TRUE(UIModuleController::Instance().Find("BagPanel")->Shown());
    EXPECT_EQ(engine::Audio::Current().PlayingCount(), 1);
}

TEST_F(ScreensTest, ScenesCanBeOpenBesideEachOther) {
    auto& scenes = SceneSystem::Instance();
    scenes.LoadScene("Hall");
    scenes.AddScene("Maze");
    EXPECT_TRUE(game.world.Find("Castle"));
    EXPECT_TRUE(scenes.ContainScene("Maze"));
    // Adding a scene that is already open changes nothing: Hall still has one root, and a single
    // unload removes it.
    scenes.AddScene("Hall");
    EXPECT_EQ(scenes.GetScene("Hall")->roots.size(), 1u);
    scenes.UnLoadScene("Hall");
    EXPECT_FALSE(game.world.Find("Castle"));
    EXPECT_TRUE(game.world.Find("Wall"));
    EXPECT_THROW(scenes.UnLoadScene("Hall"), std::invalid_argument);
    EXPECT_THROW(scenes.AddScene("Moon"), std::invalid_argument);
}

TEST_F(ScreensTest, AScreenThatWasGivenUpIsMadeAnew) {
    const HeardLog log;
    Notify(OPEN_MAIL_PANEL);
    auto& screens = UIModuleController::Instance();
    screens.Destroy("MailPanel");
    // BagPanel was never made, and giving it up must do no harm.
    screens.Destroy("BagPanel");
    // Even an event heard while hidden must no longer reach a screen that was given up, though no
    // frame has passed since.
    Notify(CHECK_ORDER);
    EXPECT_FALSE(screens.Find("MailPanel"));
    Frame();
    Frame();
    Notify(OPEN_MAIL_PANEL);
    EXPECT_THAT(happened, ElementsAre("init", "show ", "hide", "init", "show "));
    // The message is logged once for each time the screen is made, so two of them prove that the
    // second opening built a new one.
    EXPECT_EQ(std::ranges::count(log.messages, "go 加载完毕 MailPanel"), 2);
}

// Checked while compiling: the event's name decides the type of what it brings, so a wrong
// argument can't get as far as running.
static_assert(Carries<int>(OPEN_SHOP_PANEL) && !Carries<std::string>(OPEN_SHOP_PANEL) && !Carries<int>(BUY_ORDER));

TEST_F(ScreensTest, CallsGoToAllListenersInOrderWhateverOneOfThemDoes) {
    auto& events = UIModuleSystem::Instance();
    Main& main = Main::Instance();
    events.RegisterEvent(OPEN_SHOP_PANEL, main, [&](const UINotification& heard) {
        happened.push_back("1:" + std::to_string(heard.Get<OPEN_SHOP_PANEL>()));
        // A call from within a listener is delivered at once, so "2:0" comes before "3".
        // BUY_ORDER_GIFT brings no number and Get yields 0, not the 7 of the outer call.
        Notify(BUY_ORDER_GIFT);
    });
    events.RegisterEvent(OPEN_SHOP_PANEL, main, [](const auto&) { throw std::runtime_error("broken"); });
    events.RegisterEvent(OPEN_SHOP_PANEL, main, [](const auto&) { happened.push_back("3"); });
    events.RegisterEvent(BUY_ORDER_GIFT, main, [](const UINotification& heard) {
        happened.push_back("2:" + std::to_string(heard.Get<OPEN_SHOP_PANEL>()));
    });
    Notify(OPEN_SHOP_PANEL, 7);
    EXPECT_THAT(happened, ElementsAre("1:7", "2:0", "3"));
}

TEST_F(ScreensTest, MusicGoesOnWhenItIsAskedForAgainAndEachLayerHasItsVolume) {
    auto& sound = SoundSystem::Instance();
    sound.Play("denglubeijing", SoundLayer::BG);
    sound.Play("denglubeijing", SoundLayer::BG);
    sound.Play("yisell", SoundLayer::UI);
    // One piece of music and one sound: the second request for the same music starts nothing new.
    EXPECT_EQ(engine::Audio::Current().PlayingCount(), 2);
    sound.Stop(SoundLayer::BG | SoundLayer::Game);
    EXPECT_EQ(engine::Audio::Current().PlayingCount(), 1);

    sound.SetEffectVolume(0);
    sound.SetMusicVolume(29);
    sound.SaveVolumes();
    EXPECT_EQ(preferences.GetInt("Effectmusic", -1), 0);
    EXPECT_EQ(preferences.GetInt("music_on"), 29);
    // The volumes belong to the layers. Muting effects through the listener would silence the
    // music as well.
    EXPECT_EQ(engine::Audio::Current().ListenerVolume(), 1);
    EXPECT_THROW(sound.Play("yisell", SoundLayer::ALL), std::invalid_argument);
}

TEST_F(ScreensTest, ARequestIsAskedOnceAtATimeAndAgainAfterOneThatFailed) {
    struct Shop : KeyedView {
        using KeyedView::AskOnce;
    };
    auto& shop = SceneObject::Create("shop").Add<Shop>();
    EModel::ETaskCompletionSource<bool> answer;
    const auto buy = [&] {
        shop.AskOnce([&] { return answer.Task(); }, [] { happened.push_back("bought"); });
    };
    buy();
    buy();
    // The source is replaced before the failure is told, so the next buy waits for a fresh answer.
    // The failure also has to release the lock of AskOnce, or that buy would be ignored like the
    // second one.
    std::exchange(answer, {}).SetException(std::make_exception_ptr(std::runtime_error("no line")));
    EXPECT_THAT(happened, ElementsAre());
    buy();
    buy();
    answer.SetResult(true);
    EXPECT_THAT(happened, ElementsAre("bought"));
}

TEST_F(ScreensTest, LaterComesInAPauseTooUnlessItIsCalledOff) {
    game.world.clock.SetTimeScale(0);
    Later(0.1f, [] { happened.push_back("toast gone"); });
    Later(0.1f, [] { happened.push_back("never"); }).Stop();
    // Two frames of 1/30 s make 0.067 s, too early for 0.1 s; five make 0.167 s. The third frame,
    // just at the limit, is left unchecked because rounding decides it.
    for (int i = 0; i < 2; ++i) Frame();
    EXPECT_THAT(happened, ElementsAre());
    for (int i = 0; i < 3; ++i) Frame();
    EXPECT_THAT(happened, ElementsAre("toast gone"));
}

// The full second of a slow frame counts, so two frames reach the 2 seconds exactly and no third
// one is needed.
TEST_F(ScreensTest, LaterIsNoLaterWhenFramesAreSlow) {
    Later(2, [] { happened.push_back("due"); });
    game.Step(1);
    EXPECT_THAT(happened, ElementsAre());
    game.Step(1);
    EXPECT_THAT(happened, ElementsAre("due"));
}

}  // namespace
