// Something to tap. It gives way a little under the finger.
#pragma once

#include "engine/ui/Control.h"

namespace engine {

class Button : public Control {
public:
    Handler<> clicked;
    // How small it gets when it is pressed; 1 for not at all.
    float pressScale = 0.94f;
    // Also tapped by enter and space, wherever it can be reached: a tale goes on, a game begins.
    bool enter = false;

    // Buttons under the mouse swell. Not in scripted play, whose taps are like a finger's.
    static inline bool answersMouse = false;

    static void Fields(auto&& field) {
        Control::Fields(field);
        field("pressScale", &Button::pressScale);
        field("enter", &Button::enter);
    }

    // Replaces the earlier handler.
    void OnClick(std::function<void()> handler) { clicked.Set(std::move(handler)); }
    // As if the player had tapped it.
    void Click();

    void OnPointerDown(PointerEvent&) override;
    void OnPointerUp(PointerEvent&) override;
    void OnPointerEnter(PointerEvent& event) override;
    void OnPointerExit(PointerEvent&) override;
    void OnPointerClick(PointerEvent&) override;
    void OnDisable() override;

private:
    // Of the rest scale, while it isn't pressed.
    float Resting() const;
    // Large ones grow and shrink no further than small ones, or a click at their edge would miss.
    float GivesWay() const;
    void GoTo(float share);
    bool SetShare(float share);
    static Routine Resize(Ref<Button> button, float to);

    Vec3 restScale_;
    float share_ = 1;  // of the rest scale
    bool underMouse_ = false, pressed_ = false;
    bool brokenOff_ = false;  // It rested during the press, which was for what it did before.
    RoutineHandle resizing_;
};

}  // namespace engine
