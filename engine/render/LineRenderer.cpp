/*
 * Draws a line as one tinted quad laid along the way between two points in the object's own plane.
 */
#include "engine/render/LineRenderer.h"

#include "engine/render/Painter.h"
#include "engine/scene/Transform.h"

namespace engine {

void LineRenderer::SetWorldPoints(Vec3 first, Vec3 second) {
    from = transform().PointToLocal(first).XY();
    to = transform().PointToLocal(second).XY();
}

void LineRenderer::Draw(Painter& painter, const Affine2& place, float alpha) {
    const Vec2 way = to - from;
    const float length = way.Length();
    // Without a length there is no direction, and the division below would be by zero.
    if (length == 0) return;
    const Vec2 along = way * (1 / length);
    const Affine2 line = place * Affine2{along, {-along.y, along.x}, from};
    painter.Quad(line, {0, -width / 2, length, width}, painter.White(), {0, 0, 1, 1},
                 {.tint = color.WithAlpha(color.a * alpha)});
}

}  // namespace engine
