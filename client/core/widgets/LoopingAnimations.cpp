/*
 * Moves, turns or fades a widget a little each frame by the unscaled clock. The scaling and
 * turning ones first centre the pivot in Start, so that they move about the middle.
 */
#include "client/core/widgets/LoopingAnimations.h"

#include <algorithm>
#include <cmath>

#include "engine/scene/World.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/RectTransform.h"

using namespace engine;

namespace {

// A widget that keeps to an edge is placed by that edge, but moves about its middle.
void CenterPivot(const SceneObject& object) {
    RectTransform* const rect = RectTransform::Of(object);
    if (!rect) return;
    const Vec2 way = Vec2{0.5f, 0.5f} - rect->Pivot();
    // Shifts the position by as much as the pivot moves, so the widget stays where it was: from
    // pivot x 0 at width 100, it goes 50 to the right.
    const Vec2 place = rect->AnchoredPosition() + way * rect->Size();
    rect->SetPivot({0.5f, 0.5f});
    rect->SetAnchoredPosition(place);
}

}  // namespace

void UI_AnimateScale::Start() {
    CenterPivot(Owner());
    defaultScale_ = transform().LocalScale();
}

void UI_AnimateScale::Update() {
    const double time = World::Current().clock.UnscaledTime();
    // Brings the sine from -1..1 to 0..1, so the widget never gets smaller than its own scale.
    const float more = magnitude * (0.5f * static_cast<float>(std::sin(10 * time)) + 0.5f);
    transform().SetLocalScale(defaultScale_ + Vec3{more, more, more});
}

void UI_Animatexuanzhuan::Start() {
    CenterPivot(Owner());
}

void UI_Animatexuanzhuan::Update() {
    const float degrees = magnitude * 60 * World::Current().clock.UnscaledDeltaTime();
    transform().SetLocalRotation(transform().LocalRotation() * Quat::AngleAxis(degrees, {0, 0, 1}));
}

void UI_Flashing::Update() {
    if (frequency <= 0) return;
    // The remainder is kept at each wrap, so the rhythm does not drift with the frame rate.
    counter_ = std::fmod(counter_ + World::Current().clock.UnscaledDeltaTime(), 1 / frequency);
    Owner().GetOrAdd<CanvasGroup>().alpha = Lerp(max, min, std::min(counter_, 1.0f));
}
