// Puts flat pictures on the screen, in the order they are given: what comes later lies on top. Neighbours that share
// a texture go to the graphics card in one call.
#pragma once

#include <cstdint>
#include <span>
#include <vector>

#include "engine/base/Math.h"
#include "engine/render/Sprite.h"

namespace engine {

// How a picture is coloured. White 1 is a white silhouette, as of a unit that was just struck.
struct Look {
    Color tint;
    float white = 0;
    float grey = 0;
    bool additive = false;
};

struct PaintVertex {
    Vec2 at;
    Vec2 uv;
    Color color;
};

class Painter {
public:
    Painter();
    ~Painter();
    Painter(const Painter&) = delete;

    // The picture is `screen` units large, origin at the lower left, y up, and fills a viewport of these pixels.
    void Begin(Vec2 screen, int pixelWidth, int pixelHeight, Color background);
    void End();

    // `area` in the space that `place` puts on the screen. uv as in Sprite.
    void Quad(const Affine2& place, const Rect& area, const Texture& texture, const Rect& uv, const Look& look);
    // The whole sprite, stretched over the area; with borders their size is kept.
    void Draw(const Affine2& place, const Rect& area, const Sprite& sprite, const Look& look);
    void Triangles(const Affine2& place, std::span<const PaintVertex> vertices, std::span<const uint16_t> indices,
                   const Texture& texture, const Look& look);

    // Until PopMask only what lies inside is drawn; masks within masks narrow each other.
    void PushMask(const Affine2& place, const Rect& area);
    void PopMask();

    // A texture that is white everywhere, for plain colours.
    const Texture& White() const { return *white_; }

    // Of the last finished picture.
    int DrawCalls() const { return drawCalls_; }

private:
    struct Batch;
    struct Gpu;
    std::unique_ptr<Gpu> gpu_;
    std::unique_ptr<Texture> white_;
    int drawCalls_ = 0;
};

}  // namespace engine
