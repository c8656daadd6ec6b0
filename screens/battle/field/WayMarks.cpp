/*
 * Draws a row of evenly spaced marks that drift from one point to the other, placed anew from the
 * clock at each call.
 */
#include "screens/battle/field/WayMarks.h"

#include <cmath>

#include "engine/render/Painter.h"
#include "engine/scene/World.h"

using namespace engine;

void WayMarks::Draw(Painter& painter, const Affine2& place, float alpha) {
    constexpr float apart = 1.4f, pace = 3;
    const Vec2 way = to - from;
    const float length = way.Length();
    // This also keeps a length of 0 from the division below.
    if (length < apart) return;
    const Vec2 ahead = way * (1 / length);
    // When the shift wraps at 1.4, each mark takes its neighbour's place, so no jump shows.
    const float begin = std::fmod(static_cast<float>(World::Current().clock.UnscaledTime()) * pace, apart);
    for (float far = begin + 0.8f; far < length; far += apart) {
        constexpr float size = 0.022f;
        const Vec2 x = ahead * size, y{-x.y, x.x};
        const Affine2 here = place * Affine2{x, y, from + ahead * far};
        painter.Draw(here, step_->Area(), *step_, {Color::Hex(0xfff0a8, 0.9f * alpha)});
    }
}
