/*
 * Adds a strip of experience and a badge with the level to the life bar. ShowLevel stores the
 * experience and lays out the number, and Draw paints both over what LifeBar::Draw has painted.
 */
#include "screens/battle/common/HeroBar.h"

#include "engine/render/Painter.h"
#include "engine/scene/SceneObject.h"
#include "screens/battle/common/Scale.h"

using namespace engine;

HeroBar& HeroBar::Create(SceneObject& parent) {
    auto& bar = SceneObject::Create("heroBar", &parent).Add<HeroBar>();
    bar.sortingOrder = field::kBars;
    bar.width = 2.4f;
    bar.height = 0.34f;
    bar.style_.fontSize = 28;
    bar.style_.bold = true;
    bar.style_.align = TextAlign::Center;
    return bar;
}

void HeroBar::ShowLevel(int level, float experience) {
    experience_ = experience;
    // A gain of experience alone does not lay out the number again. A new bar holds level 0, so
    // showing 0 lays out nothing.
    if (level == level_) return;
    level_ = level;
    layout_ = LayOutText(std::to_string(level), style_, {-30, -20, 60, 40});
}

void HeroBar::Draw(Painter& painter, const Affine2& place, float alpha) {
    if (!shown) return;
    LifeBar::Draw(painter, place, alpha);
    const float left = offset.x - width / 2;
    constexpr float thin = 0.12f, side = 0.95f;
    const float under = offset.y - thin - 0.06f;
    painter.Draw(place, {left, under, width, thin}, *plain_, {field::night.WithAlpha(0.85f * alpha)});
    painter.Draw(place, {left, under, width * experience_, thin}, *plain_, {Color::Hex(0xffd45a, alpha)});
    const Vec2 middle{left - side * 0.3f, offset.y + height / 2 - 0.04f};
    painter.Draw(place, {middle.x - side / 2, middle.y - side / 2, side, side}, *badge_, {{1, 1, 1, alpha}});
    // The number's box is centred on the origin in units of art; this shrinks it by 50 and moves
    // it to the badge's middle.
    constexpr float size = 1 / field::kArt;
    DrawText(painter, place * Affine2{{size, 0}, {0, size}, middle}, layout_, style_, {{1, 1, 1, alpha}});
}
