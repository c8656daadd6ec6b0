#include "screens/rewards/GetAwardAnimPanel.h"

#include <cmath>

#include "client/core/SoundSystem.h"
#include "client/player/Dialogs.h"
#include "engine/render/Screen.h"
#include "engine/scene/World.h"
#include "engine/time/Tween.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/Image.h"

using namespace RQFramework;
using namespace engine;

namespace {

constexpr int picturesEach = 16;

// 10 to 120 to either side. Without the game's dice: a coin on its way must not change what a player draws next.
float Scatter(float seed) {
    const float share = std::fmod(seed * 0.618f, 1.0f) * 2 - 1;
    return share * 110 + std::copysign(10.0f, share);
}

bool IsBelow(const SceneObject& object, const SceneObject& root) {
    const SceneObject* above = &object;
    while (above && above != &root) above = above->Parent();
    return above;
}

void Fly(SceneObject& picture, Vec3 from, Vec3 to, int i) {
    picture.SetActive(true);
    picture.transform().SetPosition(from);
    const Vec3 scattered = from + Vec3{Scatter(static_cast<float>(i)), Scatter(static_cast<float>(i * i) * 0.37f), 0};
    auto flight = tween::Line();
    flight.Append(tween::Move(picture, scattered, 0.3f))
        .Wait(0.35f + static_cast<float>(i) * 0.03f)
        .Append(tween::Move(picture, to, 0.4f).SetEase(Ease::InQuad));
    flight.SetUnscaled().SetTarget(picture).OnComplete([picture = Ref(picture)] {
        SoundSystem::Instance().Play("GOLD", SoundLayer::UI);
        picture->Destroy();
    });
}

// Rewards and the loading screen are about to go; a window stays.
bool LiesUnderWindow(const Image& picture) {
    const Vec2 at = picture.Rect().LocalToScreen(picture.Rect().Area().Center());
    for (const SceneObject* hit : EventSystem::Current().HitsAt(at)) {
        if (hit->Name() == "window") return !IsBelow(picture.Owner(), *hit);
    }
    return false;
}

}  // namespace

void GetAwardAnimPanel::OnEvent(const UINotification& notification) {
    const auto flight = notification.Get<UINotifEnum::REFRESH_GET_AWARD_ANIM_PANEL>();
    const Image& picture = Get<Image>(flight.resType == 2 ? "gemImg" : "goldImg");
    const Vec3 counter = CounterOf(picture.sprite);
    for (const Vec3 from : flight.spawnPosList) {
        for (int i = 0; i < picturesEach; ++i) Fly(picture.Owner().Clone(&Owner()), from, counter, i);
    }
}

// Each counter has the same picture beside its number, in the upper half of the screen; prices stand lower. The screen
// that lies over the others is the one that is seen.
Vec3 GetAwardAnimPanel::CounterOf(const SpritePtr& picture) const {
    Vec3 place{Screen::size.x - 300, Screen::size.y - 60, 0};
    std::pair<int, int> topmost{-1, -1};
    float highest = 0;
    for (const Image* image : World::Current().FindComponents<Image>()) {
        if (image->sprite != picture || !image->ActiveAndEnabled() || image->Owner().Parent() == &Owner()) continue;
        const Vec3 center = image->Rect().WorldCenter();
        if (center.y <= Screen::size.y / 2 || center.y > Screen::size.y) continue;
        if (LiesUnderWindow(*image)) continue;
        const Canvas& layer = *Canvas::Of(image->Owner());
        const SceneObject* screen = &image->Owner();
        while (screen->Parent() && screen->Parent() != &layer.Owner()) screen = screen->Parent();
        const std::pair depth{layer.order, screen->SiblingIndex()};
        if (depth < topmost || (depth == topmost && center.y <= highest)) continue;
        topmost = depth;
        highest = center.y;
        place = center;
    }
    return place;
}
