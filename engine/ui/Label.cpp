/*
 * Keeps a text's layout and draws from it, laying the text out again only when text, style or area
 * differ from those last used.
 */
#include "engine/ui/Label.h"

namespace engine {

void Label::SetText(std::string text) {
    if (text == text_) return;
    text_ = std::move(text);
    Rect().MarkLayout();
}

const TextLayout& Label::Laid() const {
    const engine::Rect area = Rect().Area();
    const bool sameStyle = laidStyle_ == *this;
    // The style's fields change without a setter, so the layouts around learn of it here.
    if (!sameStyle) Rect().MarkLayout();
    if (!sameStyle || laidArea_ != area || laidText_ != text_) {
        laid_ = LayOutText(text_, *this, area);
        laidText_ = text_;
        laidStyle_ = *this;
        laidArea_ = area;
    }
    return laid_;
}

void Label::Draw(Painter& painter, const Affine2& place, float alpha) {
    const Look look{DrawnColor(alpha), 0, 0, false};
    if (text_.empty() || look.tint.a <= 0) return;
    DrawText(painter, place, Laid(), *this, look, shown);
}

float Label::PreferredSize(Axis axis) const {
    if (axis == Axis::Horizontal) return PreferredTextSize(text_, *this).x;
    // Wrapped text gets its height from the current width, so the width must be settled first.
    return PreferredTextSize(text_, *this, wrap ? Rect().Width() : 1e9f).y;
}

}  // namespace engine
