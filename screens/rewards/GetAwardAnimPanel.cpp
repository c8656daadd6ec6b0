#include "screens/rewards/GetAwardAnimPanel.h"

#include <algorithm>
#include <cmath>

#include "client/core/SoundSystem.h"
#include "client/player/AccountCounter.h"
#include "client/player/Dialogs.h"
#include "engine/render/Screen.h"
#include "engine/scene/World.h"
#include "engine/time/Tween.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/RectTransform.h"

using namespace RQFramework;
using namespace engine;

namespace {

constexpr int picturesEach = 16;

// 10 to 120 to either side. Without the game's dice: a coin on its way must not change what a player draws next.
float Scatter(float seed) {
    const float share = std::fmod(seed * 0.618f, 1.0f) * 2 - 1;
    return share * 110 + std::copysign(10.0f, share);
}

// Through a shade it can still be seen.
bool LiesUnderWindow(const SceneObject& counter, Vec3 place) {
    constexpr std::string_view window = "window";
    const SceneObject* own = &counter;
    while (own && own->Name() != window) own = own->Parent();
    const auto hits = EventSystem::Current().HitsAt(place.XY());
    const auto top = std::ranges::find(hits, window, &SceneObject::Name);
    return top != hits.end() && *top != own;
}

// Beside the number of gold or gems. What is found last lies over the others.
Vec3 CounterOf(std::string_view money) {
    Vec3 place{Screen::size.x - 300, Screen::size.y - 60, 0};
    for (const AccountCounter* counter : World::Current().FindComponents<AccountCounter>()) {
        if (counter->of != money) continue;
        const SceneObject& icon = *counter->Owner().Parent()->Find("Icon");
        const Vec3 at = RectTransform::Of(icon)->WorldCenter();
        if (!LiesUnderWindow(icon, at)) place = at;
    }
    return place;
}

void Fly(SceneObject& picture, std::string_view money) {
    auto flight = tween::Move(picture, CounterOf(money), 0.4f);
    flight.SetEase(Ease::InQuad).SetUnscaled().OnComplete([&picture] {
        SoundSystem::Instance().Play("GOLD", SoundLayer::UI);
        picture.DestroyAfter(0);  // it is seen to arrive
    });
}

void Burst(SceneObject& picture, Vec3 from, int i, std::string_view money) {
    picture.SetActive(true);
    picture.transform().SetPosition(from);
    const Vec3 scattered = from + Vec3{Scatter(static_cast<float>(i)), Scatter(static_cast<float>(i * i) * 0.37f), 0};
    auto burst = tween::Line();
    burst.Append(tween::Move(picture, scattered, 0.3f)).Wait(0.35f + static_cast<float>(i) * 0.03f);
    // Where to is only known then: windows come and go meanwhile.
    burst.SetUnscaled().SetTarget(picture).OnComplete([&picture, money] { Fly(picture, money); });
}

}  // namespace

void GetAwardAnimPanel::OnEvent(const UINotification& notification) {
    const auto flight = notification.Get<UINotifEnum::REFRESH_GET_AWARD_ANIM_PANEL>();
    const std::string_view money = flight.resType == 2 ? "gem" : "gold";
    const auto& picture = Get<SceneObject>(flight.resType == 2 ? "gemImg" : "goldImg");
    for (const Vec3 from : flight.spawnPosList) {
        for (int i = 0; i < picturesEach; ++i) Burst(picture.Clone(&Owner()), from, i, money);
    }
}
