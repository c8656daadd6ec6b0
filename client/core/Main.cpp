/*
 * Creates the object that outlives the scenes, sets up the server, sound, scenes and screens on
 * it, and drives the server in each frame. Begin sets current early, so that whatever goes through
 * Instance finds the object, and sends the first notifications only after the screens have
 * registered for them. Update steps the server, then its late updates, and after that deals with
 * storage problems and released touches. Delayed calls made with Later run as routines of this
 * object.
 */
#include "client/core/Main.h"

#include <stdexcept>

#include "client/core/Later.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/render/Screen.h"
#include "engine/store/Preferences.h"
#include "framework/LateUpdates.h"
#include "framework/TimerComponent.h"
#include "server/AllHandlers.h"
#include "server/session/PlayerComponent.h"
#include "server/session/SessionComponent.h"

namespace RQFramework {
namespace {

using namespace engine;

Main* current = nullptr;

// None when it can't be read: older than any other.
std::vector<int> Numbers(std::string_view version) try {
    return ParseInts(version, '.');
} catch (const std::exception&) {
    return {};
}

// The highest version of the game that ever ran here.
void RememberVersion() {
    auto& settings = Preferences::Current();
    // The parts are compared as numbers: 1.10 is higher than 1.9, though as text it would come
    // first.
    if (Numbers(settings.GetText("versionStr")) < Numbers(Main::kVersion))
        settings.SetText("versionStr", Main::kVersion);
}

// Both parameters are taken by value, so the coroutine keeps its own copies through the wait; a
// reference could be dangling by the time it resumes.
Routine WaitAndCall(float seconds, std::function<void()> call) {
    co_await RealSeconds(seconds);
    call();
}

}  // namespace

RoutineHandle Later(float seconds, std::function<void()> call) {
    return Main::Instance().StartRoutine(WaitAndCall(seconds, std::move(call)));
}

void Main::Begin(Engine& engine, std::vector<UIModule> screens, std::vector<GameScene> scenes) {
    SceneObject& object = SceneObject::Create("Main");
    object.SurviveScenes();
    Main& main = object.Add<Main>();
    current = &main;
    main.engine_ = &engine;
    engine.window.SetFrameCap(main.HighFrameRate() ? 60 : 30);
    engine.back.Set([] { UIModuleController::Instance().GoBack(); });

    main.server_.AddComponent<EModel::TimerComponent>();
    main.server_.AddComponent<EModel::PlayerComponent>();
    main.server_.AddComponent<EModel::SessionComponent>(Preferences::Current(), EModel::AllHandlers());
    main.sound.Init();
    main.scenes.Init(std::move(scenes));
    main.screens.Init(std::move(screens), main);

    RememberVersion();
    log::Info("GameStart {}, after {:.2f} s", kVersion, SecondsSinceStart());
    Notify(UINotifEnum::OPEN_LOGIN_PANEL);
    Notify(UINotifEnum::OPEN_EFFECT_PANEL);
    Notify(UINotifEnum::OPEN_PLAYERGUIDE_PANEL);
}

Main& Main::Instance() {
    if (!current) throw std::logic_error("The game has not begun");
    return *current;
}

Main::~Main() {
    // The click handler reaches the sound system through Instance, which throws once current is
    // null.
    Control::onAnyClick = nullptr;
    if (current == this) current = nullptr;
}

void Main::EnterGame(bool tutorialBattle) {
    // The name comes before the notifications, because the loading screen goes to the scene named
    // here and the screen controller holds windows back while it names the battle.
    scenes.CurrentSceneName = tutorialBattle ? battleScene : "GameHall";
    Notify(UINotifEnum::OPEN_GUIDE_PANEL);
    Notify(UINotifEnum::OPEN_LOADING_PANEL);
    Notify(UINotifEnum::CLOSE_LOGIN_PANEL);
    if (!tutorialBattle) Notify(UINotifEnum::OPEN_MAIN_PANEL);
    Notify(UINotifEnum::OPEN_GET_AWARD_ANIM_PANEL);
}

void Main::SetHighFrameRate(bool high) {
    // The low rate is stored as 0 and not as 30, since HighFrameRate takes any other number as
    // high.
    Preferences::Current().SetInt("Zhenlv", high ? 60 : 0);
    engine_->window.SetFrameCap(high ? 60 : 30);
}

bool Main::HighFrameRate() const {
    return Preferences::Current().GetInt("Zhenlv") != 0;
}

void Main::Update() {
    server_.Update();
    EModel::RunLateUpdates(server_);
    // Behind the loading screen he wouldn't read it.
    if (const UIView* loading = screens.Find("LoadingPanel"); !loading || !loading->Shown()) {
        if (const std::string problem = Preferences::Current().TakeProblem(); !problem.empty())
            Notify(UINotifEnum::OPEN_TIPS_PANEL, problem);
    }
    for (const auto& [finger, touch] : EventSystem::Current().Touches()) {
        // Moves the origin to the middle of the screen: on 1920 by 1080, a touch at (960, 540)
        // becomes (0, 0).
        if (touch.released) Notify(UINotifEnum::UPDATE_CLICK_EFFECT, touch.position - Screen::size * 0.5f);
    }
}

}  // namespace RQFramework
