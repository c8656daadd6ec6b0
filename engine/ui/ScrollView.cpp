#include "engine/ui/ScrollView.h"

#include <algorithm>
#include <cmath>

#include "engine/scene/World.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Layout.h"

namespace engine {
namespace {

constexpr float kStill = 0.01f;

// In units a second: nobody could aim at a row that runs faster.
constexpr float kFast = 150;
// So many seconds a finger needs from when he sees something until it is there.
constexpr float kMoment = 0.2f;
// In units: so little a finger moves the wheel or a touchpad without meaning to.
constexpr float kTremble = 10;

// How far content follows a finger that pulls it this far past its end.
float Rubber(float pulled, float viewSize) {
    if (viewSize <= 0) return 0;
    return std::copysign((1 - 1 / (std::abs(pulled) * 0.55f / viewSize + 1)) * viewSize, pulled);
}

float OvershootAlong(float viewFrom, float viewTo, float from, float to, float pivot) {
    const float spare = (viewTo - viewFrom) - (to - from);
    if (spare > 0) {
        from -= spare * pivot;
        to = from + viewTo - viewFrom;
    }
    const float back = from > viewFrom ? viewFrom - from : to < viewTo ? viewTo - to : 0;
    return std::abs(back) < kStill ? 0 : back;
}

// One step of a spring without swing, back by `way`. Returns the movement.
float SpringStep(float way, float& speed, float seconds) {
    constexpr float kStiffness = 20;
    const float decay = std::exp(-kStiffness * seconds);
    const float change = -way;
    const float pull = (speed + kStiffness * change) * seconds;
    speed = (speed - kStiffness * pull) * decay;
    const float left = (change + pull) * decay;
    if (std::abs(left) < 0.1f) {
        speed = 0;
        return way;
    }
    return way + left;
}

}  // namespace

Vec2 ScrollView::Overshoot(Vec2 moved) const {
    const Rect view = Viewport().Area();
    const Rect area = ContentArea();
    const Vec2 pivot = content->Pivot();
    return {horizontal ? OvershootAlong(view.x, view.Right(), area.x + moved.x, area.Right() + moved.x, pivot.x) : 0,
            vertical ? OvershootAlong(view.y, view.Top(), area.y + moved.y, area.Top() + moved.y, pivot.y) : 0};
}

void ScrollView::Move(Vec2 by) {
    if (by != Vec2{}) content->SetAnchoredPosition(content->AnchoredPosition() + by);
}

Vec2 ScrollView::NormalizedPosition() const {
    if (!content) return {0, 1};
    const Rect view = Viewport().Area();
    const Rect area = ContentArea();
    const Vec2 hidden{area.width - view.width, area.height - view.height};
    return {hidden.x > kStill ? (view.x - area.x) / hidden.x : 0, hidden.y > kStill ? (view.y - area.y) / hidden.y : 1};
}

void ScrollView::SetNormalizedPosition(Vec2 position) {
    if (!content) return;
    UpdateLayouts();
    StopMovement();
    const Rect view = Viewport().Area();
    const Rect area = ContentArea();
    const Vec2 hidden{std::max(0.0f, area.width - view.width), std::max(0.0f, area.height - view.height)};
    Vec2 by{horizontal ? view.x - hidden.x * position.x - area.x : 0,
            vertical ? view.y - hidden.y * position.y - area.y : 0};
    Move(by + Overshoot(by));
}

void ScrollView::Wheel(float notches, float sideways) {
    if (!content) return;
    velocity_ = {};
    Vec2 by = vertical ? Vec2{0, -notches * wheelStep} : Vec2{(notches - sideways) * wheelStep, 0};
    by += Overshoot(by);
    if (by.Length() <= kStill) return;
    wheeled_ = (wheels_ > 0 ? wheeled_ : 0) + by.Length();
    wheels_ = kMoment;
    // He knows how far it turns, and may click sooner. A touchpad goes on for a while in steps too small to be seen.
    if (wheeled_ > kTremble && by.Length() > 1) rests_ = kMoment / 2;
    Move(by);
}

void ScrollView::RunTo(Vec2 place) {
    velocity_ = (content->AnchoredPosition() - place) * std::log(deceleration);
}

bool ScrollView::Catch() {
    velocity_ = {};
    return rests_ < kMoment;
}

Vec2 ScrollView::WayBack() const {
    // While a finger holds it, it stays there.
    return content && !dragging_ ? Viewport().LocalToScreen(Overshoot()) - Viewport().LocalToScreen({}) : Vec2{};
}

void ScrollView::StopMovement() {
    velocity_ = {};
    wheels_ = 0;
    rests_ = 1;
}

void ScrollView::OnEnable() {
    if (content) lastPosition_ = content->AnchoredPosition();
    if (scrollbar) {
        scrollbar->OnChange([self = Ref<ScrollView>(this)](float value) {
            if (self) self->SetNormalizedPosition(self->vertical ? Vec2{0, value} : Vec2{value, 0});
        });
    }
}

void ScrollView::OnDisable() {
    dragging_ = false;
    outer_ = nullptr;
    StopMovement();
}

void ScrollView::OnBeginDrag(PointerEvent& event) {
    // The newest finger leads, and what the one before it moved is let go: two would tear it back and forth.
    finger_ = event.pointer;
    dragging_ = false;
    if (const auto outer = std::exchange(outer_, nullptr)) outer->dragging_ = false;
    const Vec2 way = event.position - event.pressPosition;
    const bool across = std::abs(way.x) > std::abs(way.y);
    if (!(across ? horizontal : vertical)) {
        for (const SceneObject* above = Owner().Parent(); above && !outer_; above = above->Parent()) {
            auto* view = above->Get<ScrollView>();
            if (view && view->ActiveAndEnabled() && (across ? view->horizontal : view->vertical)) outer_ = view;
        }
    }
    if (outer_) return outer_->OnBeginDrag(event);
    if (!content) return;
    StopMovement();
    dragging_ = true;
    rests_ = 0;
    grabbedAt_ = Viewport().ScreenToLocal(event.position);
    slip_.Begin(grabbedAt_ - Viewport().ScreenToLocal(event.pressPosition));
    contentAtGrab_ = lastPosition_ = content->AnchoredPosition();
}

void ScrollView::OnDrag(PointerEvent& event) {
    if (event.pointer != finger_) return;
    if (outer_) return outer_->OnDrag(event);
    if (!dragging_ || !content) return;
    grabbedAt_ -= slip_.CatchUp(event.delta.Length());
    const Vec2 pulled = Viewport().ScreenToLocal(event.position) - grabbedAt_;
    const Vec2 target = contentAtGrab_ + Vec2{horizontal ? pulled.x : 0, vertical ? pulled.y : 0};
    Vec2 by = target - content->AnchoredPosition();
    const Vec2 back = Overshoot(by);
    by += back;
    if (elastic) by -= Vec2{Rubber(back.x, Viewport().Width()), Rubber(back.y, Viewport().Height())};
    Move(by);
}

void ScrollView::OnEndDrag(PointerEvent& event) {
    if (event.pointer != finger_) return;
    if (const auto outer = std::exchange(outer_, nullptr)) return outer->OnEndDrag(event);
    dragging_ = false;
    // Without a swing he has put it where he wants it; and at its end it can't run on.
    constexpr float toRest = 0.05f, swing = 300;
    if (!inertia || rests_ > toRest || velocity_.Length() < swing || Overshoot() != Vec2{}) StopMovement();
}

void ScrollView::LateUpdate() {
    if (!content) return;
    const float seconds = World::Current().clock.UnscaledDeltaTime();
    if (seconds <= 0) return;
    wheels_ -= seconds;
    // A list that was filled in this frame already has its length.
    UpdateLayouts();
    if (dragging_) {
        const Vec2 speed = (content->AnchoredPosition() - lastPosition_) * (1 / seconds);
        velocity_ = Lerp(velocity_, speed, std::min(1.0f, seconds * 10));
        rests_ = speed.Length() > kFast ? 0 : rests_ + seconds;
    } else {
        const Vec2 back = Overshoot();
        rests_ = velocity_.Length() > kFast && back == Vec2{} ? 0 : rests_ + seconds;
        const auto step = [&](float way, float& speed) {
            if (way != 0) {
                if (elastic) return SpringStep(way, speed, seconds);
                speed = 0;
                return way;
            }
            speed = inertia ? speed * std::pow(deceleration, seconds) : 0;
            if (std::abs(speed) < 1) speed = 0;
            return speed * seconds;
        };
        Vec2 by{step(back.x, velocity_.x), step(back.y, velocity_.y)};
        if (!elastic) by += Overshoot(by);
        Move(by);
    }
    const Vec2 now = NormalizedPosition();
    if (scrollbar) {
        const Rect area = ContentArea();
        const float seen = vertical ? Viewport().Height() / std::max(1.0f, area.height)
                                    : Viewport().Width() / std::max(1.0f, area.width);
        scrollbar->SetHandleShare(seen);
        // Where all can be seen there is nothing to scroll.
        scrollbar->Owner().GetOrAdd<CanvasGroup>().alpha = seen < 1 ? 1 : 0;
        scrollbar->SetSilently(vertical ? now.y : now.x);
    }
    if (content->AnchoredPosition() == lastPosition_) return;
    lastPosition_ = content->AnchoredPosition();
    scrolled(now);
}

}  // namespace engine
