// A picture that stands in the world: a hero's body, a tower, a coin that flies off.
#pragma once

#include "engine/render/Drawable.h"
#include "engine/render/Painter.h"
#include "engine/render/Sprite.h"

namespace engine {

// The smallest upright box around something.
struct Bounds {
    Vec3 low, high;
};

class SpriteRenderer : public Drawable {
public:
    SpritePtr sprite;
    Color color;
    bool flipX = false;
    bool flipY = false;
    // See Look.
    float white = 0;
    float grey = 0;
    bool additive = false;
    // How much of it is shown, 0 to 1.
    float fill = 1;
    FillFrom fillFrom = FillFrom::Bottom;
    // A sprite this many units large is one world unit large.
    float pixelsPerUnit = 100;
    // Stretches it to so many world units, while its borders keep their size; 0 leaves it as it is.
    Vec2 size;

    static void Fields(auto&& field) {
        Drawable::Fields(field);
        field("sprite", &SpriteRenderer::sprite);
        field("color", &SpriteRenderer::color);
        field("flipX", &SpriteRenderer::flipX);
        field("flipY", &SpriteRenderer::flipY);
        field("white", &SpriteRenderer::white);
        field("grey", &SpriteRenderer::grey);
        field("additive", &SpriteRenderer::additive);
        field("fill", &SpriteRenderer::fill);
        field("fillFrom", &SpriteRenderer::fillFrom);
        field("pixelsPerUnit", &SpriteRenderer::pixelsPerUnit);
        field("size", &SpriteRenderer::size);
    }

    void Draw(Painter& painter, const Affine2& place, float alpha) override;

    // What it covers in its own plane; the pivot is at the origin.
    Rect LocalArea() const;
    Bounds WorldBounds() const;

private:
    Vec2 SizeInArt() const { return size.x > 0 ? size * pixelsPerUnit : sprite->size; }
};

}  // namespace engine
