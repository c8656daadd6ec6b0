// Sets texts: breaks them into lines, places every character, and paints the result. Labels, input fields and texts
// in the world all use this.
//
// A text may hold <color=#RRGGBB>, <color=#RRGGBBAA>, <size=30> and <b>, each ended by its </...>, one within another.
#pragma once

#include <array>
#include <cstdint>
#include <string_view>
#include <vector>

#include "engine/base/Math.h"
#include "engine/render/Painter.h"

namespace engine {

enum class TextFont { Plain, Title };
constexpr auto EnumNames(TextFont) {
    return std::array{"plain", "title"};
}
enum class TextAlign { Left, Center, Right };
constexpr auto EnumNames(TextAlign) {
    return std::array{"left", "center", "right"};
}
enum class TextAnchor { Top, Middle, Bottom };
constexpr auto EnumNames(TextAnchor) {
    return std::array{"top", "middle", "bottom"};
}

// How a text is set. A component that shows one derives from this, and its own Fields begin with TextStyle::Fields.
// The colour is not here: it comes with the Look when the text is painted.
struct TextStyle {
    TextFont font = TextFont::Plain;
    float fontSize = 28;
    bool bold = false;
    TextAlign align = TextAlign::Left;
    TextAnchor anchor = TextAnchor::Middle;
    bool wrap = true;
    // Makes the letters smaller, down to smallestSize, until the text fits its area.
    bool shrink = false;
    float smallestSize = 14;
    // From one line to the next, as a share of the font's own line height.
    float lineSpacing = 1;
    // Off for what a player typed: tags are then shown as they are.
    bool tags = true;
    float outlineWidth = 0;
    Color outlineColor{0, 0, 0, 1};
    // A soft shadow at this distance; none at 0, 0.
    Vec2 shadowOffset;
    Color shadowColor{0, 0, 0, 0.5f};

    bool operator==(const TextStyle&) const = default;

    static void Fields(auto&& field) {
        field("font", &TextStyle::font);
        field("fontSize", &TextStyle::fontSize);
        field("bold", &TextStyle::bold);
        field("align", &TextStyle::align);
        field("anchor", &TextStyle::anchor);
        field("wrap", &TextStyle::wrap);
        field("shrink", &TextStyle::shrink);
        field("smallestSize", &TextStyle::smallestSize);
        field("lineSpacing", &TextStyle::lineSpacing);
        field("tags", &TextStyle::tags);
        field("outlineWidth", &TextStyle::outlineWidth);
        field("outlineColor", &TextStyle::outlineColor);
        field("shadowOffset", &TextStyle::shadowOffset);
        field("shadowColor", &TextStyle::shadowColor);
    }
};

struct TextLayout {
    struct Glyph {
        TextFont font;
        uint32_t index;  // in the font
        Vec2 at;         // where it begins on its line
        float size;
        bool bold;
        bool tinted;  // by a tag; others take the colour of the Look
        Color color;
        int character;
    };
    std::vector<Glyph> glyphs;
    // The cursor's place before each character, tags not counted, and one after the last: a line of no width, as high
    // as the text line.
    std::vector<Rect> carets;
    // What the text takes up, which may be more than its area.
    Vec2 size;

    // How large it was last drawn, in pixels a unit: one that keeps its size is drawn sharpest.
    mutable float lastScale = 0;
};

// The places are in the same space as the area.
TextLayout LayOutText(std::string_view text, const TextStyle& style, const Rect& area);

// The size the text would like, in lines no longer than this.
Vec2 PreferredTextSize(std::string_view text, const TextStyle& style, float longestLine = 1e9f);

// Which entry of `carets` is nearest: where a tap puts the cursor.
int CaretAt(const TextLayout& layout, Vec2 point);

// The look's tint is the text's colour; its alpha fades tags, outline and shadow too. Only the first `shown`
// characters appear, for texts that are typed out.
void DrawText(Painter& painter, const Affine2& place, const TextLayout& layout, const TextStyle& style,
              const Look& look, int shown = INT32_MAX);

}  // namespace engine
