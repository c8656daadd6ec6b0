/*
 * Makes a picture of a glyph the first time a style asks for it, and finds it by a packed key from
 * then on. On a miss the glyph is rasterized, padded, grown and blurred in main memory, and only
 * then given a place on a texture page. Pictures point to their pages, so when the pages run out
 * both are dropped together.
 */
#include "engine/text/GlyphAtlas.h"

#include <algorithm>
#include <cmath>

namespace engine {
namespace {

constexpr int kPageSize = 1024;
// Texts that were shown in many sizes leave much behind; then all begins anew.
constexpr size_t kMostPages = 8;

// With so many clear pixels added on every side.
GlyphBitmap Padded(const GlyphBitmap& glyph, int pad) {
    // Since y points up, the corner moves left by subtracting and up by adding. A glyph of 10 by
    // 12 with a pad of 3 becomes 16 by 18.
    GlyphBitmap larger{glyph.left - pad, glyph.top + pad, glyph.width + 2 * pad, glyph.height + 2 * pad, {}};
    larger.coverage.resize(static_cast<size_t>(larger.width) * static_cast<size_t>(larger.height));
    for (int row = 0; row < glyph.height; ++row) {
        std::copy_n(glyph.coverage.begin() + row * glyph.width, glyph.width,
                    larger.coverage.begin() + (row + pad) * larger.width + pad);
    }
    return larger;
}

// Every covered pixel becomes a disc of this radius.
void Grow(GlyphBitmap& glyph, float radius) {
    // Read from a copy, or pixels that have just grown would grow again.
    const std::vector<uint8_t> from = glyph.coverage;
    const int reach = static_cast<int>(std::ceil(radius));
    for (int dy = -reach; dy <= reach; ++dy) {
        for (int dx = -reach; dx <= reach; ++dx) {
            const float distance = std::hypot(static_cast<float>(dx), static_cast<float>(dy));
            // The disc's edge is soft. With radius 1.5, a distance of 1 weighs the full 256, a
            // diagonal step 149, and a distance of 2 nothing.
            const int weight = static_cast<int>(std::clamp(radius + 0.5f - distance, 0.0f, 1.0f) * 256);
            if (weight == 0) continue;
            // Limits the source so that x + dx stays within the row; what would grow past the edge
            // is lost, which is why Make pads first.
            const int begin = std::max(0, -dx), end = glyph.width - std::max(0, dx);
            for (int y = std::max(0, -dy); y < glyph.height - std::max(0, dy); ++y) {
                const uint8_t* source = &from[static_cast<size_t>(y * glyph.width)];
                uint8_t* target = &glyph.coverage[static_cast<size_t>((y + dy) * glyph.width)];
                for (int x = begin; x < end; ++x) {
                    // The strongest disc wins. Adding them up would overflow a byte where they
                    // overlap.
                    target[x + dx] = std::max(target[x + dx], static_cast<uint8_t>(source[x] * weight >> 8));
                }
            }
        }
    }
}

// The average of the pixels along one direction; twice in both looks round.
void Blur(GlyphBitmap& glyph, int radius, int step, int length, int lineStep, int lines) {
    // Entry i holds the sum of the first i pixels, so an average costs one subtraction at any
    // radius, and the pixels can be overwritten in place.
    std::vector<int> sums(static_cast<size_t>(length) + 1);
    for (int line = 0; line < lines; ++line) {
        uint8_t* pixels = glyph.coverage.data() + line * lineStep;
        for (int i = 0; i < length; ++i)
            sums[static_cast<size_t>(i) + 1] = sums[static_cast<size_t>(i)] + pixels[i * step];
        for (int i = 0; i < length; ++i) {
            const auto begin = static_cast<size_t>(std::max(0, i - radius));
            const auto end = static_cast<size_t>(std::min(length, i + radius + 1));
            // Always divides by the full width, so what lies beyond the edge counts as clear: 0,
            // 255, 0 with radius 1 gives 85 three times.
            pixels[i * step] = static_cast<uint8_t>((sums[end] - sums[begin]) / (2 * radius + 1));
        }
    }
}

// The fields must fit their bits or they run into each other: 20 for the glyph, 14 for the size
// and 10 for the growth, both in quarters of a pixel, 10 for the blur. Sizes 16 and 16.1 both give
// 64 and share the picture that was made first.
uint64_t KeyOf(uint32_t glyph, const GlyphAtlas::Style& style) {
    const auto quarters = [](float pixels) { return static_cast<uint64_t>(std::lround(pixels * 4)); };
    return uint64_t{glyph} | quarters(style.pixelSize) << 20 | quarters(style.grow) << 34 |
           static_cast<uint64_t>(style.blur) << 44 | uint64_t{style.bold} << 54 |
           uint64_t{style.font == TextFont::Title} << 55;
}

}  // namespace

const GlyphAtlas::Picture& GlyphAtlas::Find(uint32_t glyph, const Style& style) {
    const uint64_t key = KeyOf(glyph, style);
    const auto known = pictures_.find(key);
    if (known != pictures_.end()) return known->second;
    // Make may empty pictures_ on its way, so the entry is added only afterwards.
    const Picture made = Make(glyph, style);
    return pictures_[key] = made;
}

GlyphAtlas::Picture GlyphAtlas::Make(uint32_t glyph, const Style& style) {
    GlyphBitmap bitmap = RasterizeGlyph(style.font, glyph, style.pixelSize, style.bold);
    // Find keeps this empty picture too, so a blank is not rasterized again.
    if (bitmap.width == 0 || bitmap.height == 0) return {};
    // Each of the two blur passes reaches style.blur pixels further, and one clear pixel remains
    // at the rim. Growth 2.5 and blur 3 give 1 + 3 + 6 = 10.
    bitmap = Padded(bitmap, 1 + static_cast<int>(std::ceil(style.grow)) + 2 * style.blur);
    if (style.grow > 0) Grow(bitmap, style.grow);
    for (int pass = 0; style.blur > 0 && pass < 2; ++pass) {
        // First along the rows, then along the columns, where neighbours lie a whole width apart.
        Blur(bitmap, style.blur, 1, bitmap.width, bitmap.width, bitmap.height);
        Blur(bitmap, style.blur, bitmap.width, bitmap.height, 1, bitmap.width);
    }

    const auto [page, place] = RoomFor(bitmap.width, bitmap.height);
    page.Replace(place.x, place.y, bitmap.width, bitmap.height, bitmap.coverage.data());

    const auto rect = [](int x, int y, int width, int height, float scale) {
        return Rect{static_cast<float>(x) * scale, static_cast<float>(y) * scale, static_cast<float>(width) * scale,
                    static_cast<float>(height) * scale};
    };
    // The area starts at its lower edge: a top of 12 and a height of 15 put it at -3.
    const Picture picture{&page, rect(place.x, place.y, bitmap.width, bitmap.height, 1.0f / kPageSize),
                          rect(bitmap.left, bitmap.top - bitmap.height, bitmap.width, bitmap.height, 1)};
    return picture;
}

GlyphAtlas::Room GlyphAtlas::RoomFor(int width, int height) {
    height = std::min(height, kPageSize);
    for (Page& page : pages_) {
        if (const auto place = page.shelves.Add(width, height)) return {*page.texture, *place};
    }
    if (pages_.size() == kMostPages) {
        // The picture being painted may still show the old pages.
        oldPages_ = std::move(pages_);
        pages_.clear();
        // Ends the references that Find has given out, while the textures live on in oldPages_.
        pictures_.clear();
    }
    // The texture is held by pointer, so its address stays the same when pages_ grows or is moved
    // away.
    pages_.push_back({std::make_unique<Texture>(kPageSize, kPageSize), Shelves(kPageSize)});
    const auto place = pages_.back().shelves.Add(width, height);
    return {*pages_.back().texture, place.value_or(Shelves::Place{})};
}

}  // namespace engine
