// A window onto something larger, moved by the finger: it runs on when it is let go, and springs back at its ends.
#pragma once

#include "engine/ui/Control.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Slip.h"

namespace engine {

class ScrollView : public Component {
public:
    // Where the content is on its way, 0..1 from the lower left; runs whenever it moved.
    Handler<Vec2> scrolled;

    Ref<RectTransform> content;
    // The part that is seen; without one the object's own rectangle. Give it a Mask.
    Ref<RectTransform> viewport;
    Ref<Scrollbar> scrollbar;
    bool horizontal = false, vertical = true;
    bool inertia = true;
    // How much of the speed is left after a second.
    float deceleration = 0.135f;
    // Off: it stops dead at its ends.
    bool elastic = true;
    float wheelStep = 80;

    static void Fields(auto&& field) {
        field("content", &ScrollView::content);
        field("viewport", &ScrollView::viewport);
        field("scrollbar", &ScrollView::scrollbar);
        field("horizontal", &ScrollView::horizontal);
        field("vertical", &ScrollView::vertical);
        field("inertia", &ScrollView::inertia);
        field("deceleration", &ScrollView::deceleration);
        field("elastic", &ScrollView::elastic);
        field("wheelStep", &ScrollView::wheelStep);
    }

    void OnScroll(std::function<void(Vec2)> handler) { scrolled.Set(std::move(handler)); }

    // What the content is seen through: the one above, or else the whole object.
    const RectTransform& Viewport() const { return viewport ? *viewport : *RectTransform::Of(Owner()); }

    // In units a second.
    Vec2 Velocity() const { return velocity_; }
    // Just as fast that it comes to rest by itself when its content is there.
    void RunTo(Vec2 place);
    void StopMovement();
    // A finger comes down on it. True where it ran a moment ago, by itself or under another finger: then he can only
    // want to stop it.
    bool Catch();
    // How far, on the screen, it still has to spring back from its end.
    Vec2 WayBack() const;
    // By a finger, the wheel, or two fingers on a touchpad, which tells of them in many small steps.
    bool Dragging() const { return dragging_ || wheels_ > 0; }

    // x 0 is the left end, y 1 the top.
    Vec2 NormalizedPosition() const;
    void SetNormalizedPosition(Vec2 position);
    void ScrollToTop() { SetNormalizedPosition({0, 1}); }
    // A row moves by either direction.
    void Wheel(float notches, float sideways = 0);

    void OnAttached() override { Owner().GetOrAdd<RectTransform>(); }
    void OnEnable() override;
    void OnDisable() override;
    void LateUpdate() override;
    void OnBeginDrag(PointerEvent& event) override;
    void OnDrag(PointerEvent& event) override;
    void OnEndDrag(PointerEvent& event) override;

private:
    // The content's rectangle in the viewport's space.
    Rect ContentArea() const { return Viewport().BoundsOf(*content); }
    // How far the content must move to leave no gap.
    Vec2 Overshoot(Vec2 moved = {}) const;
    void Move(Vec2 by);

    Vec2 velocity_;
    bool dragging_ = false;
    float wheels_ = 0;   // so many seconds more, unless it is turned again
    float wheeled_ = 0;  // so far in one go
    float rests_ = 1;    // So many seconds ago it ran, by itself or under a finger; 1 is long ago.
    int finger_ = 0;
    Vec2 grabbedAt_, contentAtGrab_;
    Slip slip_;
    Vec2 lastPosition_;
    // The view around this one, while it is dragged the way only that one moves.
    Ref<ScrollView> outer_;
};

}  // namespace engine
