/*
 * Turns pointer events into clicks and into a small change of scale. Press, release, enter and
 * exit pick a goal as a share of the rest scale; GoTo then replaces the running Resize routine,
 * which nears that goal frame by frame. SetShare does all the writing of the scale and gives up
 * once something else has changed it.
 */
#include "engine/ui/Button.h"

#include <algorithm>
#include <utility>

#include "engine/scene/World.h"

namespace engine {

void Button::Click() {
    if (!Usable()) return;
    Clicked();
    clicked();
}

void Button::OnPointerDown(PointerEvent&) {
    brokenOff_ = false;
    if (!Usable()) return;
    pressed_ = true;
    ShowState(true);
    // 200 units wide gives 1 - 10/200 = 0.95; at 100 wide 0.9 is too small, so pressScale 0.94
    // holds.
    GoTo(std::max(pressScale, 1 - GivesWay()));
}

void Button::OnPointerUp(PointerEvent&) {
    pressed_ = false;
    ShowState(false);
    GoTo(Resting());
}

void Button::OnPointerClick(PointerEvent&) {
    if (!std::exchange(brokenOff_, false)) Click();
}

void Button::OnPointerEnter(PointerEvent& event) {
    underMouse_ = answersMouse && event.pointer == 0;
    if (underMouse_ && !pressed_) GoTo(Resting());
}

void Button::OnPointerExit(PointerEvent&) {
    if (std::exchange(underMouse_, false) && !pressed_) GoTo(1);
}

float Button::Resting() const {
    // What fills the screen, and gives no way, only closes or goes on.
    if (!underMouse_ || pressScale == 1 || !Usable()) return 1;
    constexpr float kMost = 0.04f;
    return 1 + std::min(kMost, GivesWay());
}

float Button::GivesWay() const {
    constexpr float kUnits = 10;
    const auto* const area = RectTransform::Of(Owner());  // none for what stands in the world
    return kUnits / std::max(1.0f, area ? area->Width() : 0);
}

void Button::OnDisable() {
    Control::OnDisable();
    // A press cut short here must not count as a click when the pointer comes up; the next press
    // clears the mark.
    brokenOff_ |= pressed_;
    pressed_ = underMouse_ = false;
    SetShare(1);
}

void Button::GoTo(float share) {
    resizing_.Stop();
    if (share != share_) resizing_ = StartRoutine(Resize(this, share));
}

bool Button::SetShare(float share) {
    // The scale is ours only while nobody else changes it.
    const Vec3 now = transform().LocalScale();
    if (share_ == 1) {
        // At share 1 whatever scale is found becomes the rest scale, so changes made by others are
        // taken over.
        restScale_ = now;
    } else if (now != restScale_ * share_) {
        share_ = 1;
        return false;
    }
    if (share != share_) transform().SetLocalScale(restScale_ * share);
    share_ = share;
    return true;
}

Routine Button::Resize(Ref<Button> button, float to) {
    constexpr float kSeconds = 0.08f;
    const float from = button->share_;
    for (float passed = 0; passed < kSeconds;) {
        co_await NextFrame();
        // The button may have gone while the routine waited for the frame.
        if (!button) co_return;
        passed += World::Current().clock.UnscaledDeltaTime();
        const float share = passed < kSeconds ? Lerp(from, to, passed / kSeconds) : to;
        if (!button->SetShare(share)) co_return;
    }
}

}  // namespace engine
