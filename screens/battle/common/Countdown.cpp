/*
 * Draws a bar with the seconds above it. Show keeps the latest count and lays the text out, and
 * Draw paints from what was kept, or nothing while there is no count.
 */
#include "screens/battle/common/Countdown.h"

#include <fmt/format.h>

#include "engine/render/Painter.h"
#include "engine/scene/SceneObject.h"
#include "screens/battle/common/Scale.h"

using namespace engine;

Countdown& Countdown::Create(SceneObject& parent) {
    auto& countdown = SceneObject::Create("countdown", &parent).Add<Countdown>();
    countdown.sortingOrder = field::kBars;
    countdown.style_.fontSize = 42;
    countdown.style_.bold = true;
    countdown.style_.align = TextAlign::Center;
    countdown.style_.outlineWidth = 3;
    countdown.style_.outlineColor = field::night;
    return countdown;
}

void Countdown::Show(const std::optional<battle::Countdown>& counts, Vec2 at) {
    counts_ = counts;
    if (!counts) return;
    transform().SetLocalPosition({at.x, at.y, 0});
    // Laying out text is needed only when the whole second changes; the bar moves on regardless,
    // since Draw reads its part from counts_.
    if (writtenSeconds_ == counts->secondsLeft) return;
    writtenSeconds_ = counts->secondsLeft;
    layout_ = LayOutText(fmt::format("{}s", writtenSeconds_), style_, {-60, -20, 120, 40});
}

void Countdown::Draw(Painter& painter, const Affine2& place, float alpha) {
    if (!counts_) return;
    constexpr float width = 2.6f, height = 0.34f, edge = 0.07f;
    // The dark plate reaches 0.07 beyond the bar on each side: 2.74 by 0.48 around 2.6 by 0.34.
    painter.Draw(place, {-width / 2 - edge, -edge, width + 2 * edge, height + 2 * edge}, *plain_,
                 {field::night.WithAlpha(0.9f * alpha)});
    // Fixed at the left end: a part of 0.5 fills 1.3 of 2.6.
    painter.Draw(place, {-width / 2, 0, width * counts_->part, height}, *plain_, {Color::Hex(0xffc93a, alpha)});
    constexpr float size = 1 / field::kArt;
    DrawText(painter, place * Affine2{{size, 0}, {0, size}, {0, height + 0.55f}}, layout_, style_, {{1, 1, 1, alpha}});
}
