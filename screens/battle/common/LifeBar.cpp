/*
 * Draws a life bar whose lost part shrinks after a pause: Show takes new values at once, Update
 * lets the white remainder sink towards them, and Draw paints the parts over a dark frame.
 */
#include "screens/battle/common/LifeBar.h"

#include <algorithm>

#include "engine/render/Painter.h"
#include "engine/scene/World.h"
#include "screens/battle/common/Scale.h"

using namespace engine;

namespace {
constexpr float lingers = 0.2f, drains = 1.3f;
}

void LifeBar::Show(float life, float shield) {
    // A second blow while white is left does not start the pause anew, so quick blows drain as
    // one.
    if (life < left_ && delayed_ <= left_) wait_ = lingers;
    left_ = life;
    shield_ = shield;
    delayed_ = std::max(delayed_, life);
}

void LifeBar::Update() {
    const float seconds = World::Current().clock.DeltaTime();
    if (delayed_ <= left_ || (wait_ -= seconds) > 0) return;
    delayed_ = std::max(delayed_ - drains * seconds, left_);
}

void LifeBar::Draw(Painter& painter, const Affine2& place, float alpha) {
    if (!shown) return;
    const float edge = height * 0.2f;
    const auto part = [&](float from, float to, Color tint) {
        if (to <= from) return;
        const Rect area{offset.x - width / 2 + width * from, offset.y, width * (to - from), height};
        painter.Draw(place, area, *plain_, {tint.WithAlpha(tint.a * alpha)});
    };
    painter.Draw(place, {offset.x - width / 2 - edge, offset.y - edge, width + 2 * edge, height + 2 * edge}, *plain_,
                 {field::night.WithAlpha(0.85f * alpha)});
    part(0, left_, color);
    part(left_, delayed_, {1, 1, 1, 0.9f});
    // This covers the white: with life 0.6, white up to 0.8 and a shield of 0.1, white shows from
    // 0.7 on.
    part(left_, left_ + shield_, Color::Hex(0xf2f5fa));
}
