// Puts flat pictures on the screen, in the order they are given: what comes later lies on top. Neighbours that share
// a texture go to the graphics card in one call.
#pragma once

#include <array>
#include <cstdint>
#include <memory>
#include <vector>

#include "engine/base/Math.h"
#include "engine/render/CrowdPage.h"
#include "engine/render/Sprite.h"

namespace engine {

// How a picture is coloured. White 1 is a white silhouette, as of a unit that was just struck.
struct Look {
    Color tint{};
    float white = 0;
    float grey = 0;
    bool additive = false;
};

// How a bar fills up or a cool-down runs out: which part of the picture is shown first.
enum class FillFrom { Left, Right, Bottom, Top, Clockwise, Counterclockwise };
constexpr auto EnumNames(FillFrom) {
    return std::array{"left", "right", "bottom", "top", "clockwise", "counterclockwise"};
}

struct PaintCorner;
class GlyphAtlas;

class Painter {
public:
    Painter();
    ~Painter();
    Painter(const Painter&) = delete;

    // The picture is `screen` units large, origin at the lower left, y up, and fills a viewport of these pixels, whose
    // lower left corner may lie inside the window.
    void Begin(Vec2 screen, int pixelWidth, int pixelHeight, Color background, int pixelX = 0, int pixelY = 0);
    void End();
    // Hides all that was painted so far.
    void Clear(Color background);

    // `area` in the space that `place` puts on the screen. uv as in Sprite.
    void Quad(const Affine2& place, const Rect& area, const Texture& texture, const Rect& uv, const Look& look);
    // The whole sprite, stretched over the area; with borders their size is kept.
    void Draw(const Affine2& place, const Rect& area, const Sprite& sprite, const Look& look);
    // Only a share of the sprite, 0 to 1, cut off rather than squeezed. Turning begins at the top.
    void DrawFilled(const Affine2& place, const Rect& area, const Sprite& sprite, const Look& look, FillFrom from,
                    float share);

    // Keeps what was painted so far as one picture. From then on PaintKept shows it, and answers false when there is
    // none, when the window has another size now, or once in a while: what it was painted with shall stay in memory.
    void Keep();
    bool PaintKept();
    void DropKept() { kept_.reset(); }

    // Until PopMask only what lies inside is drawn; masks within masks narrow each other.
    void PushMask(const Affine2& place, const Rect& area);
    void PopMask();

    // While it is on, small sprites are taken from one page, so that a crowd goes to the graphics card in few calls.
    void SetCrowd(bool on) { crowd_ = on; }
    // To the graphics card, for what was painted since Begin.
    size_t Calls() const;

    // A texture that is white everywhere, for plain colours.
    const Texture& White() const { return *white_; }

    // The letters that texts are painted with.
    GlyphAtlas& Glyphs() { return *glyphs_; }

    float PixelsPerUnit() const { return pixelsPerUnit_; }

private:
    struct Gpu;

    bool Visible(const Affine2& place, const Rect& area) const;
    CrowdPage::Picture PictureOf(const Sprite& sprite);
    // A convex polygon of up to four corners; three have the last one twice.
    void Add(const Texture& texture, const std::array<PaintCorner, 4>& corners);

    std::unique_ptr<Gpu> gpu_;
    std::unique_ptr<Texture> white_, kept_;
    double keptSince_ = 0;
    std::unique_ptr<GlyphAtlas> glyphs_;
    CrowdPage crowdPage_;
    bool crowd_ = false;
    float pixelsPerUnit_ = 1;
};

}  // namespace engine
