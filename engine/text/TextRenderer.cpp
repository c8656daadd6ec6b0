/*
 * Draws a world text centred on its object's origin, remaking the kept layout only when text,
 * style or area differs; colour, alpha and pixelsPerUnit can change without a new layout.
 */
#include "engine/text/TextRenderer.h"

namespace engine {

void TextRenderer::Draw(Painter& painter, const Affine2& place, float alpha) {
    const TextStyle& style = *this;
    if (text != laidOutText_ || style != laidOutStyle_ || area != laidOutArea_) {
        layout_ = LayOutText(text, style, {-area.x / 2, -area.y / 2, area.x, area.y});
        laidOutText_ = text;
        laidOutStyle_ = style;
        laidOutArea_ = area;
    }
    const float unit = 1 / pixelsPerUnit;
    DrawText(painter, {place.x * unit, place.y * unit, place.origin}, layout_, style,
             {.tint = color.WithAlpha(color.a * alpha)});
}

}  // namespace engine
