#include "screens/loading/LoadingPanel.h"

#include <fmt/format.h>

#include <algorithm>
#include <iterator>

#include "client/core/Main.h"
#include "engine/assets/Assets.h"
#include "engine/base/Log.h"
#include "engine/render/Texture.h"
#include "engine/scene/World.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"

using namespace RQFramework;
using namespace engine;

namespace {

constexpr const char* home = "GameHall";
// At least so long, and until all can be seen; but nobody waits for ever.
constexpr float arrivalSeconds = 0.5f, longestSeconds = 15;

// Half a second is short: they are too, and each comes twice in a row.
constexpr const char* tips[] = {"体力躺着也会回", "棋子翻了，掸掸灰", "记得看看任务", "换装备，涨战力", "灰尘怕热闹"};

void GoTo(const std::string& scene) {
    SceneSystem::Instance().LoadScene(scene);
    log::Info("进入场景{}", scene);
    if (scene == battleScene) Notify(UINotifEnum::CLOSE_MAIN_PANEL);
}

}  // namespace

void LoadingPanel::OnInit() {
    // However long a battle was, the way home begins with the whole picture.
    for (const auto& page : Assets::Current().FindAtlas("Land")->pages) page->Stay();
}

void LoadingPanel::OnShow(const UINotification&) {
    if (loading_.Running()) return;
    Get<Label>("Tips_Text").SetText(tips[nextTip_++ / 2 % std::size(tips)]);
    ShowProgress(0);
    loading_ = StartRoutine(Load(this));
}

Routine LoadingPanel::Load(Ref<LoadingPanel> panel) {
    // The old place is covered before it goes.
    co_await EndOfFrame{};
    auto& scene = SceneSystem::Instance().CurrentSceneName;
    try {
        GoTo(scene);
    } catch (...) {
        log::CaughtException("loading the scene " + scene);
        Notify(UINotifEnum::OPEN_TIPS_PANEL, "前方的路断了，先回城堡吧");
        if (scene != home) {
            scene = home;
            GoTo(scene);
            Notify(UINotifEnum::OPEN_MAIN_PANEL);
        }
    }
    const auto arrived = [](float passed) {
        return passed >= longestSeconds || (passed >= arrivalSeconds && !Texture::AnyMissing());
    };
    for (float passed = 0; !arrived(passed); passed += World::Current().clock.UnscaledDeltaTime()) {
        panel->ShowProgress(std::min(passed / arrivalSeconds, 0.99f));
        co_await NextFrame{};
    }
    panel->ShowProgress(1);
    co_await NextFrame{};
    panel->Hide();
    Notify(UINotifEnum::CLOSE_LOADING_PANEL);  // a battle begins now
}

void LoadingPanel::ShowProgress(float share) const {
    Get<Slider>("SliderProcess").SetSilently(share);
    Get<Label>("textProcess").SetText(fmt::format("{}%", static_cast<int>(share * 100)));
    const auto& track = Get<RectTransform>("SliderProcess");
    Get<RectTransform>("Model").SetAnchoredPosition({track.Width() * share, 0});
}
