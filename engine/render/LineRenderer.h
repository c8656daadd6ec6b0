// A straight line between two points of the world, such as the way a hero is about to take.
#pragma once

#include "engine/render/Drawable.h"

namespace engine {

class LineRenderer : public Drawable {
public:
    // In the object's own plane.
    Vec2 from, to;
    float width = 0.1f;
    Color color;

    static void Fields(auto&& field) {
        Drawable::Fields(field);
        field("from", &LineRenderer::from);
        field("to", &LineRenderer::to);
        field("width", &LineRenderer::width);
        field("color", &LineRenderer::color);
    }

    void SetWorldPoints(Vec3 first, Vec3 second);
    void Draw(Painter& painter, const Affine2& place, float alpha) override;
};

}  // namespace engine
