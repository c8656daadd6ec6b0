// A value that the player pulls. One that is not interactable makes a progress bar.
#pragma once

#include <array>

#include "engine/ui/Control.h"

namespace engine {

enum class SliderDirection { Right, Left, Up, Down };
constexpr auto EnumNames(SliderDirection) {
    return std::array{"right", "left", "up", "down"};
}

class Slider : public Control {
public:
    Handler<float> changed;
    SliderDirection direction = SliderDirection::Right;
    float lowest = 0, highest = 1;
    bool wholeNumbers = false;
    // Covers the way up to the value: a picture is cut off there, one with borders and anything else is resized.
    Ref<RectTransform> fill;
    // Stands at the value, within its parent.
    Ref<RectTransform> handle;

    static void Fields(auto&& field) {
        Control::Fields(field);
        field("direction", &Slider::direction);
        field("lowest", &Slider::lowest);
        field("highest", &Slider::highest);
        field("wholeNumbers", &Slider::wholeNumbers);
        field("fill", &Slider::fill);
        field("handle", &Slider::handle);
        field("value", &Slider::value_);
    }

    float Value() const { return value_; }
    // The handler runs only when the value changes.
    void Set(float value) { Change(value, true); }
    void SetSilently(float value) { Change(value, false); }
    // Replaces the earlier handler.
    void OnChange(std::function<void(float)> handler) { changed.Set(std::move(handler)); }

    void OnFieldsSet() override;
    void OnEnable() override { Show(); }
    void OnPointerDown(PointerEvent& event) override;
    void OnDrag(PointerEvent& event) override;

protected:
    // Progress bars are no worse for being out of reach.
    bool Darkens() const override { return false; }
    virtual void Show();
    // 0..1 of the way.
    virtual float ShareAt(Vec2 screen) const;
    float Share() const;
    bool Vertical() const { return direction == SliderDirection::Up || direction == SliderDirection::Down; }
    bool Reversed() const { return direction == SliderDirection::Left || direction == SliderDirection::Down; }

private:
    void Change(float value, bool tell);

    float value_ = 0;
};

// Its handle is as long as the part of the content that can be seen.
class Scrollbar : public Slider {
public:
    float handleShare = 0.2f;

    static void Fields(auto&& field) {
        Slider::Fields(field);
        field("handleShare", &Scrollbar::handleShare);
    }
    void SetHandleShare(float share);

protected:
    void Show() override;
    float ShareAt(Vec2 screen) const override;
};

}  // namespace engine
