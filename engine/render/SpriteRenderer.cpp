/*
 * Paints a sprite around its pivot and measures what it covers. Draw leaves flips and scale to the
 * placement, while LocalArea works them out itself and WorldBounds builds on it. SizeInArt reads
 * the sprite, so both ask for one first.
 */
#include "engine/render/SpriteRenderer.h"

#include "engine/scene/Transform.h"

namespace engine {

void SpriteRenderer::Draw(Painter& painter, const Affine2& place, float alpha) {
    if (!sprite) return;
    // Painted in the sprite's own units, in which its borders are given.
    const float unit = 1 / pixelsPerUnit;
    const Affine2 inner{place.x * (flipX ? -unit : unit), place.y * (flipY ? -unit : unit), place.origin};
    const Look look{color.WithAlpha(color.a * alpha), white, grey, additive};
    const Vec2 art = SizeInArt();
    const Rect area{-art.x * sprite->pivot.x, -art.y * sprite->pivot.y, art.x, art.y};
    painter.DrawFilled(inner, area, *sprite, look, fillFrom, fill);
}

Rect SpriteRenderer::LocalArea() const {
    if (!sprite) return {};
    const Vec2 covered = SizeInArt() * (1 / pixelsPerUnit);
    // Mirrored about the pivot: 10 wide with the pivot at 0.2, it reaches from -2 to 8, flipped
    // from -8 to 2.
    const Vec2 pivot{flipX ? 1 - sprite->pivot.x : sprite->pivot.x, flipY ? 1 - sprite->pivot.y : sprite->pivot.y};
    return {-covered.x * pivot.x, -covered.y * pivot.y, covered.x, covered.y};
}

Bounds SpriteRenderer::WorldBounds() const {
    const Rect area = LocalArea();
    const Placement& world = transform().World();
    const Vec3 center = world.Point({area.Center().x, area.Center().y, 0});
    const Vec3 x = world.x * (area.width / 2);
    const Vec3 y = world.y * (area.height / 2);
    // Both half sides add up on each axis, whichever way they point, so a turned picture fits too.
    const Vec3 reach{std::abs(x.x) + std::abs(y.x), std::abs(x.y) + std::abs(y.y), std::abs(x.z) + std::abs(y.z)};
    return {center - reach, center + reach};
}

}  // namespace engine
