/*
 * Draws waves on an endless grid, of which only the cells between the screen's corners are
 * visited. Nothing is stored: each wave's place and phase follow from its cell and the clock, so a
 * cell looks the same however the view moves.
 */
#include "screens/battle/field/Sea.h"

#include <cmath>

#include "engine/assets/Assets.h"
#include "engine/render/Painter.h"
#include "engine/render/Screen.h"
#include "engine/scene/World.h"

using namespace engine;

void Sea::Draw(Painter& painter, const Affine2& place, float alpha) {
    static const SpritePtr wave = Assets::Current().Sprite("Ground[wave]");
    constexpr Vec2 apart{9, 4.5f};
    const auto time = static_cast<float>(World::Current().clock.Time());
    const Affine2 toMap = place.Inverse();
    const Vec2 low = toMap.Point({0, 0}), high = toMap.Point(Screen::size);
    for (int row = static_cast<int>(std::floor(low.y / apart.y)); static_cast<float>(row) * apart.y < high.y; ++row) {
        for (int i = static_cast<int>(std::floor(low.x / apart.x)); static_cast<float>(i) * apart.x < high.x; ++i) {
            // Each has a place and a time of its own.
            const auto own = static_cast<float>((i * 73 + row * 151) & 63) / 64;
            // The share stays below 1 for negative cells too: i 1 in row 0 gives 73 & 63 = 9, so
            // 9/64 of a turn.
            const float swell = std::sin(time * 0.9f + own * 2 * kPi);
            if (swell <= 0) continue;
            const Vec2 at{(static_cast<float>(i) + own) * apart.x + swell * 0.6f,
                          (static_cast<float>(row) + own * 0.7f) * apart.y};
            painter.Draw(place, {at.x, at.y, 2.6f, 0.6f}, *wave, {{1, 1, 1, 0.3f * swell * alpha}});
        }
    }
}
