/*
 * Loads each font with FreeType when it is first asked for, and gives glyph numbers, measures and
 * pictures from it. A glyph's index counts only in the font named beside it, so RasterizeGlyph
 * needs both from the same FontGlyph. All calls share one face per font, with its size, its glyph
 * slot and its table of known glyphs, so they must not run on several threads at once.
 */
#include "engine/text/Font.h"

#include <fmt/format.h>
#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_ADVANCES_H
#include FT_OUTLINE_H

#include <array>
#include <stdexcept>
#include <unordered_map>

namespace engine {
namespace {

struct FontFile {
    const char* path;
    const char* package;
};
// FaceOf picks by position: the plain font first, then the title font.
constexpr std::array<FontFile, 2> kFiles{{
    {"/usr/share/fonts/truetype/wqy/wqy-microhei.ttc", "fonts-wqy-microhei"},
    {"/usr/share/fonts/truetype/lxgw-wenkai/LXGWWenKai-Bold.ttf", "fonts-lxgw-wenkai"},
}};

class Face {
public:
    explicit Face(const FontFile& file) {
        // One for both faces, and never released, so it is still there when the static faces are
        // destroyed at exit.
        static const FT_Library library = [] {
            FT_Library made = nullptr;
            if (FT_Init_FreeType(&made) != 0) throw std::runtime_error("FreeType does not start");
            return made;
        }();
        if (FT_New_Face(library, file.path, 0, &face_) != 0) {
            throw std::runtime_error(fmt::format(
                "The font \"{}\" is missing: install the package {} (scripts/setup.sh does)", file.path, file.package));
        }
    }
    ~Face() { FT_Done_Face(face_); }
    Face(const Face&) = delete;

    FT_Face operator->() const { return face_; }
    FT_Face Get() const { return face_; }
    float Share(long fontUnits) const {
        return static_cast<float>(fontUnits) / static_cast<float>(face_->units_per_EM);
    }

    // By the character asked of this face, even where the glyph came from the other one.
    std::unordered_map<char32_t, FontGlyph> glyphs;

private:
    FT_Face face_ = nullptr;
};

Face& FaceOf(TextFont font) {
    if (font == TextFont::Title) {
        static Face title(kFiles[1]);
        return title;
    }
    static Face plain(kFiles[0]);
    return plain;
}

}  // namespace

FontGlyph FindGlyph(TextFont font, char32_t character) {
    Face& face = FaceOf(font);
    const auto known = face.glyphs.find(character);
    if (known != face.glyphs.end()) return known->second;

    FontGlyph glyph{font, FT_Get_Char_Index(face.Get(), character), 0};
    const TextFont other = font == TextFont::Plain ? TextFont::Title : TextFont::Plain;
    // Index 0 means that the font lacks the character. When both do, it stays 0 and shows the
    // wanted font's own sign for that.
    if (glyph.index == 0) {
        if (const FT_UInt index = FT_Get_Char_Index(FaceOf(other).Get(), character)) glyph = {other, index, 0};
    }
    FT_Fixed advance = 0;
    // In font units, so the size that RasterizeGlyph last set on the face has no influence.
    FT_Get_Advance(FaceOf(glyph.font).Get(), glyph.index, FT_LOAD_NO_SCALE, &advance);
    glyph.advance = FaceOf(glyph.font).Share(advance);
    return face.glyphs[character] = glyph;
}

FontLine LineOf(TextFont font) {
    const Face& face = FaceOf(font);
    // FreeType counts the descender as negative: with 1000 units per em, 900 and -200 become 0.9
    // and 0.2.
    return {face.Share(face->ascender), face.Share(-face->descender)};
}

GlyphBitmap RasterizeGlyph(TextFont font, uint32_t index, float pixelSize, bool bold) {
    const FT_Face face = FaceOf(font).Get();
    // FreeType takes 64ths of a point, and at 72 dpi a point is a pixel: 12.5 becomes 800.
    FT_Set_Char_Size(face, 0, std::lround(pixelSize * 64), 72, 72);
    GlyphBitmap bitmap;
    // Embedded bitmaps are refused because only an outline can be emboldened below. On failure the
    // empty bitmap has width 0, which GlyphAtlas treats as a blank.
    if (FT_Load_Glyph(face, index, FT_LOAD_TARGET_LIGHT | FT_LOAD_NO_BITMAP) != 0) return bitmap;
    const FT_GlyphSlot slot = face->glyph;
    // A 24th of the size: at 24 pixels that is 64, one whole pixel.
    if (bold) FT_Outline_Embolden(&slot->outline, std::lround(pixelSize * 64 / 24));
    if (FT_Render_Glyph(slot, FT_RENDER_MODE_NORMAL) != 0) return bitmap;

    bitmap.left = slot->bitmap_left;
    bitmap.top = slot->bitmap_top;
    bitmap.width = static_cast<int>(slot->bitmap.width);
    bitmap.height = static_cast<int>(slot->bitmap.rows);
    bitmap.coverage.reserve(slot->bitmap.width * slot->bitmap.rows);
    for (int row = 0; row < bitmap.height; ++row) {
        // Rows in FreeType's buffer lie a pitch apart, which may differ from the width, so they
        // are copied singly.
        const uint8_t* pixels = slot->bitmap.buffer + row * slot->bitmap.pitch;
        bitmap.coverage.insert(bitmap.coverage.end(), pixels, pixels + bitmap.width);
    }
    return bitmap;
}

}  // namespace engine
