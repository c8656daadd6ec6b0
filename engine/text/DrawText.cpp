#include <cmath>

#include "engine/text/GlyphAtlas.h"
#include "engine/text/TextLayout.h"

namespace engine {
namespace {

// Letters larger than this are enlarged pictures.
constexpr float kLargestPixelSize = 200;

// In how many pixels a text unit is drawn into the atlas. A text that grows or shrinks on the screen goes through few
// steps rather than need new pictures each frame; where it stays, it gets the very size.
float PixelsPerTextUnit(float exact, float perScreenUnit, bool steady) {
    const float zoom = exact / perScreenUnit;
    if (steady || std::abs(zoom - 1) < 0.001f) return exact;
    return perScreenUnit * std::exp2(std::ceil(std::log2(zoom) * 4 - 0.2f) / 4);
}

}  // namespace

void DrawText(Painter& painter, const Affine2& place, const TextLayout& layout, const TextStyle& style,
              const Look& look, int shown) {
    const float perScreenUnit = painter.PixelsPerUnit();
    const float exact = place.y.Length() * perScreenUnit;
    if (exact <= 0 || layout.glyphs.empty()) return;
    const float scale = PixelsPerTextUnit(exact, perScreenUnit, exact == layout.lastScale);
    layout.lastScale = exact;

    // From pixels of the atlas to the screen: on whole pixels where the text stands upright in its true size.
    Affine2 pixels{place.x * (1 / scale), place.y * (1 / scale), place.origin};
    const bool upright = place.x.y == 0 && place.y.x == 0 && place.x.x == place.y.y && place.x.x > 0;
    if (upright && scale == exact) {
        pixels = {{1 / perScreenUnit, 0},
                  {0, 1 / perScreenUnit},
                  Vec2{std::round(place.origin.x * perScreenUnit), std::round(place.origin.y * perScreenUnit)} *
                      (1 / perScreenUnit)};
    }

    // One colour for all of it, or with none each glyph's own.
    const auto paint = [&](const Color* color, float grow, int blur, Vec2 offset) {
        for (const TextLayout::Glyph& glyph : layout.glyphs) {
            if (glyph.character >= shown) break;
            const float wanted = glyph.size * scale;
            const float drawn = std::min(wanted, kLargestPixelSize);
            const float enlarged = wanted / drawn;
            const GlyphAtlas::Picture& picture =
                painter.Glyphs().Find(glyph.index, {glyph.font, glyph.bold, drawn, grow / enlarged, blur});
            if (!picture.texture) continue;
            const Rect area{std::round((glyph.at.x + offset.x) * scale) + picture.area.x * enlarged,
                            std::round((glyph.at.y + offset.y) * scale) + picture.area.y * enlarged,
                            picture.area.width * enlarged, picture.area.height * enlarged};
            Look own = look;
            own.tint = color ? *color : glyph.tinted ? glyph.color : look.tint;
            if (color || glyph.tinted) own.tint.a *= look.tint.a;
            painter.Quad(pixels, area, *picture.texture, picture.uv, own);
        }
    };
    const float outline = std::min(style.outlineWidth * scale, 32.0f);
    if (style.shadowOffset != Vec2{}) {
        const float softness = style.shadowOffset.Length() * scale / 2;
        paint(&style.shadowColor, outline, std::clamp(static_cast<int>(std::lround(softness)), 1, 16),
              style.shadowOffset);
    }
    if (outline > 0) paint(&style.outlineColor, outline, 0, {});
    paint(nullptr, 0, 0, {});
}

}  // namespace engine
