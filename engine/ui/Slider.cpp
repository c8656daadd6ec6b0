/*
 * Turns a value into the place of a fill and a handle, and a finger's place on the track back into
 * a value. Set and SetSilently both go through Change, which stores the value and calls Show;
 * Scrollbar replaces Show and ShareAt as a pair, so the two must stay each other's inverse.
 */
#include "engine/ui/Slider.h"

#include <algorithm>
#include <cmath>

#include "engine/ui/Image.h"

namespace engine {
namespace {

void SetAnchorsAlong(RectTransform& rect, bool vertical, float from, float to) {
    Vec2 min = rect.AnchorMin(), max = rect.AnchorMax();
    (vertical ? min.y : min.x) = from;
    (vertical ? max.y : max.x) = to;
    rect.SetAnchors(min, max);
}

}  // namespace

void Slider::OnFieldsSet() {
    Control::OnFieldsSet();
    // With lowest above highest the lowest wins, where std::clamp would be undefined.
    value_ = std::max(lowest, std::min(value_, highest));
    Show();
}

void Slider::Change(float value, bool tell) {
    // Rounded before it is limited, so a limit that is not whole can still be reached: with
    // highest 2.5, 2.6 becomes 3, then 2.5.
    if (wholeNumbers) value = std::round(value);
    value = std::max(lowest, std::min(value, highest));
    if (value == value_) return;
    value_ = value;
    Show();
    if (tell) changed(value_);
}

float Slider::Share() const {
    return highest > lowest ? (value_ - lowest) / (highest - lowest) : 0;
}

void Slider::Show() {
    const float share = Share();
    // Reversed, the fill grows from the far end: a share of 0.3 covers 0.7 to 1.
    const float from = Reversed() ? 1 - share : 0;
    if (fill) {
        auto* image = fill->Owner().Get<Image>();
        if (image && (!image->sprite || image->sprite->border == Sprite::Border{})) {
            constexpr FillFrom begins[] = {FillFrom::Left, FillFrom::Right, FillFrom::Bottom, FillFrom::Top};
            if (image->fillFrom < FillFrom::Clockwise) image->fillFrom = begins[static_cast<int>(direction)];
            image->fill = share;
        } else {
            SetAnchorsAlong(*fill, Vertical(), from, from + share);
        }
    }
    const float at = Reversed() ? 1 - share : share;
    if (handle) SetAnchorsAlong(*handle, Vertical(), at, at);
}

float Slider::ShareAt(Vec2 screen) const {
    const RectTransform* track = handle ? handle->Parent() : nullptr;
    if (!track) track = RectTransform::Of(Owner());
    if (!track) return Share();
    const Rect area = track->Area();
    const Vec2 at = track->ScreenToLocal(screen);
    const float length = Vertical() ? area.height : area.width;
    // A track without length would divide by zero; the value stays as it is.
    if (length <= 0) return Share();
    const float share = (Vertical() ? at.y - area.y : at.x - area.x) / length;
    return Reversed() ? 1 - share : share;
}

void Slider::OnPointerDown(PointerEvent& event) {
    if (Usable()) Set(Lerp(lowest, highest, std::clamp(ShareAt(event.position), 0.0f, 1.0f)));
}

void Slider::OnDrag(PointerEvent& event) {
    OnPointerDown(event);
}

void Scrollbar::SetHandleShare(float share) {
    share = std::clamp(share, 0.05f, 1.0f);
    if (share == handleShare) return;
    handleShare = share;
    Show();
}

void Scrollbar::Show() {
    if (!handle) return;
    const float at = Reversed() ? 1 - Share() : Share();
    // The handle's near edge has only what the handle leaves free: halfway, a handle of 0.2 covers
    // 0.4 to 0.6.
    const float from = at * (1 - handleShare);
    SetAnchorsAlong(*handle, Vertical(), from, from + handleShare);
}

float Scrollbar::ShareAt(Vec2 screen) const {
    if (handleShare >= 1) return Share();
    // Undoes Show for a finger on the handle's middle: with a handle of 0.2, 0.1 gives 0 and 0.9
    // gives 1. Nearer the ends it leaves 0..1, which OnPointerDown clamps.
    return (Slider::ShareAt(screen) - handleShare / 2) / (1 - handleShare);
}

}  // namespace engine
