// The letters themselves, from the font files that the system's packages install. Lengths are shares of the font size.
#pragma once

#include <cstdint>
#include <vector>

#include "engine/text/TextLayout.h"

namespace engine {

struct FontGlyph {
    TextFont font;  // the other one when the wanted font lacks the character
    uint32_t index;
    float advance;
};

FontGlyph FindGlyph(TextFont font, char32_t character);

// How far letters reach above and below the line they stand on.
struct FontLine {
    float above, below;
    float Height() const { return above + below; }
};
FontLine LineOf(TextFont font);

// How much of each pixel a glyph covers, 0 to 255, rows from the top.
struct GlyphBitmap {
    int left = 0, top = 0;  // of the upper left corner, from where the glyph stands on its line; y up
    int width = 0, height = 0;
    std::vector<uint8_t> coverage;
};

GlyphBitmap RasterizeGlyph(TextFont font, uint32_t index, float pixelSize, bool bold);

}  // namespace engine
