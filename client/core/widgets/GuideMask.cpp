/*
 * Draws a cover with a hole over the target and lets taps through there. Drawing and touch both
 * ask Hole anew, so they follow a moving target and agree with each other.
 */
#include "client/core/widgets/GuideMask.h"

#include <algorithm>

#include "engine/render/Painter.h"

using namespace engine;

void GuideMask::Play(RectTransform& widget) {
    target = widget;
    Owner().SetActive(true);
}

engine::Rect GuideMask::Hole() const {
    if (!target || !target->Owner().Active()) return {};
    // Clipped to the mask, so that no strip in Draw gets a negative width: with a mask from 0 to
    // 100 and a widget from 80 to 120, the hole ends at 100.
    const engine::Rect all = Rect().Area(), hole = Rect().BoundsOf(*target);
    const float left = std::max(all.x, hole.x), bottom = std::max(all.y, hole.y);
    const float width = std::min(all.x + all.width, hole.x + hole.width) - left;
    const float height = std::min(all.y + all.height, hole.y + hole.height) - bottom;
    return width > 0 && height > 0 ? engine::Rect{left, bottom, width, height} : engine::Rect{};
}

void GuideMask::Draw(Painter& painter, const Affine2& place, float alpha) {
    const engine::Rect all = Rect().Area(), hole = Hole();
    const float right = hole.x + hole.width, top = hole.y + hole.height;
    // Left and right strips take the full height, the lower and upper ones only the hole's width,
    // so none overlap and a translucent colour stays even.
    const engine::Rect around[] = {
        {all.x, all.y, hole.x - all.x, all.height},
        {right, all.y, all.x + all.width - right, all.height},
        {hole.x, all.y, hole.width, hole.y - all.y},
        {hole.x, top, hole.width, all.y + all.height - top},
    };
    for (const engine::Rect& part : around)
        painter.Quad(place, part, painter.White(), {0, 0, 1, 1}, {DrawnColor(alpha)});
}

bool GuideMask::Touches(Vec2 point) const {
    return Graphic::Touches(point) && !Hole().Contains(point);
}
