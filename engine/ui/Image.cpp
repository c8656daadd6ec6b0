/*
 * Draws a sprite, or a plain colour without one, into the object's rectangle, whole or in part,
 * and tells the layout what size it would like.
 */
#include "engine/ui/Image.h"

namespace engine {

void Image::SetSprite(SpritePtr picture) {
    // Setting the same picture again costs no new layout.
    if (picture == sprite) return;
    sprite = std::move(picture);
    Rect().MarkLayout();
}

void Image::SetNativeSize() {
    if (sprite) Rect().SetSize(sprite->size);
}

Rect Image::DrawnArea() const {
    engine::Rect area = Rect().Area();
    if (!preserveAspect || !sprite || sprite->size.x <= 0 || sprite->size.y <= 0) return area;
    const float scale = std::min(area.width / sprite->size.x, area.height / sprite->size.y);
    const Vec2 size = sprite->size * scale;
    const Vec2 pivot = Rect().Pivot();
    // An area of 200 by 100 and a sprite of 50 by 50 give a scale of 2 and a size of 100 by 100; a
    // pivot of 0.5 then shifts the picture by 50 across.
    return {area.x + (area.width - size.x) * pivot.x, area.y + (area.height - size.y) * pivot.y, size.x, size.y};
}

void Image::Draw(Painter& painter, const Affine2& place, float alpha) {
    const Look look{DrawnColor(alpha), white, grey ? 1.0f : 0.0f, false};
    if (look.tint.a <= 0 || fill <= 0) return;
    const engine::Rect area = DrawnArea();
    if (sprite) {
        if (fill < 1) {
            painter.DrawFilled(place, area, *sprite, look, fillFrom, fill);
        } else {
            painter.Draw(place, area, *sprite, look);
        }
    } else if (fill < 1) {
        Sprite plain;
        // Points at the painter's texture without owning it, so it isn't deleted along with this
        // sprite.
        plain.texture = std::shared_ptr<const Texture>(std::shared_ptr<void>(), &painter.White());
        plain.uv = {0, 0, 1, 1};
        plain.size = {area.width, area.height};
        painter.DrawFilled(place, area, plain, look, fillFrom, fill);
    } else {
        painter.Quad(place, area, painter.White(), {0, 0, 1, 1}, look);
    }
}

float Image::PreferredSize(Axis axis) const {
    if (!sprite) return -1;
    const Sprite::Border& border = sprite->border;
    const bool across = axis == Axis::Horizontal;
    // A frame adapts to what lies in it.
    if (border != Sprite::Border{}) return across ? border.left + border.right : border.bottom + border.top;
    return across ? sprite->size.x : sprite->size.y;
}

}  // namespace engine
