#include "screens/guide/GuidePanel.h"

#include <algorithm>

#include "client/player/GuideCtrl.h"
#include "engine/render/Screen.h"
#include "engine/scene/World.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/Label.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/WorldFollower.h"
#include "screens/guide/FirstErrands.h"

using namespace engine;
using namespace RQFramework;

namespace {

bool Holds(const SceneObject& above, const SceneObject* below) {
    while (below && below != &above) below = below->Parent();
    return below;
}

Vec2 MiddleOf(const RectTransform& area) {
    return area.LocalToScreen(area.Area().Center());
}

// Something that lies over it would take the tap. What marks a place on the map takes none itself.
bool CanBeTapped(const SceneObject& target) {
    const RectTransform* area = target.Active() ? RectTransform::Of(target) : nullptr;
    if (!area) return false;
    const auto hits = EventSystem::Current().HitsAt(MiddleOf(*area));
    if (hits.empty() || Holds(target, hits.front()) || Holds(*hits.front(), &target)) return true;
    // A way leads over his own screen: it begins on a hero's picture.
    return GuideCtrl::HintPlace && Holds(*target.Parent(), hits.front());
}

}  // namespace

void GuidePanel::OnInit() {
    Get<SceneObject>("GuideBaseView").SetActive(false);
}

void GuidePanel::LateUpdate() {
    auto& finger = Get<SceneObject>("GuideBaseView");
    const SceneObject* target = GuideCtrl::Target.Get();
    // The ring around a slot may not have found its place on the map yet.
    if (auto* ring = target ? target->GetInParents<WorldFollower>() : nullptr) ring->LateUpdate();
    const bool lesson = target && CanBeTapped(*target);
    if (!lesson) target = Errand();
    finger.SetActive(target);
    if (!target) return Say("", {}, 0);

    // It points up from below, and down to what stands at the lower edge. A mark on the map has no size: it moves with
    // the map, and the finger shall not turn meanwhile. A large target can be seen beside it, and of a hero's card the
    // name, too.
    const RectTransform& area = *RectTransform::Of(*target);
    const Vec2 place = MiddleOf(area);
    constexpr float margin = 60;
    const float side = place.y < Screen::size.y * 0.35f && area.Height() > 0 ? 1 : -1;
    const float off = std::max(area.Height() / 4, area.Height() / 2 - 30);
    const Vec2 at{std::clamp(place.x, margin, Screen::size.x - margin),
                  std::clamp(place.y + side * off, margin, Screen::size.y - margin)};
    finger.transform().SetPosition({at.x, at.y, 0});
    Get<SceneObject>("fingerObj").transform().SetLocalEuler({0, 0, side > 0 ? 180.0f : 0.0f});
    Say(lesson ? GuideCtrl::Hint : "", at, side);
}

// Looking through the screens takes a while; nobody needs it in every frame.
const SceneObject* GuidePanel::Errand() {
    const double now = World::Current().clock.UnscaledTime();
    if (now >= nextLook_) {
        nextLook_ = now + 0.2;
        errand_ = FirstErrands::NextTap();
    }
    return errand_ && errand_->Active() ? errand_.Get() : nullptr;
}

// It stands still while the finger moves: moving words are hard to read.
void GuidePanel::Say(const std::string& hint, Vec2 at, float side) {
    if (hint == hint_) return;
    hint_ = hint;
    constexpr float distance = 230;
    auto& bubble = Get<RectTransform>("qipaoObj");
    bubble.Owner().SetActive(!hint.empty());
    Get<Label>("DescTxt").SetText(hint);
    const float half = bubble.Width() / 2 + 20;
    const Vec2 place = GuideCtrl::HintPlace.value_or(at + Vec2{0, side * distance});
    bubble.Owner().transform().SetPosition({std::clamp(place.x, half, Screen::size.x - half), place.y, 0});
}
