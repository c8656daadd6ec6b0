/*
 * Paints the flat marks of a battlefield: mushrooms, grass tufts and the rings where stones come
 * down. Positions from the rules go through map_ to the picture's ground and then through place,
 * so Show has to set map_ before there is something to draw. Draw reads mushrooms, grass and
 * flying stones afresh from the run, while landed_ keeps copies of the stones handed to Land,
 * whose rings fade on by themselves. Update ages these copies and drops the faded ones.
 */
#include "screens/cards/board/GroundMarks.h"

#include <algorithm>
#include <cmath>
#include <functional>

#include "engine/assets/Assets.h"
#include "engine/render/Painter.h"
#include "engine/scene/World.h"
#include "screens/battle/common/Scale.h"
#include "screens/cards/CardRun.h"

using namespace engine;

namespace {

constexpr float fades = 0.5f;  // seconds

// Many mushrooms land where their mother would hide them: they are seen left and right of her.
Vec2 Beside(Vec2 away) {
    // At least 0.95 stays between them sideways, on the side `away` points to: {0.5, 1} becomes
    // {0.95 + 0.15, 0.6 - 0.35} = {1.1, 0.25}.
    return {std::copysign(0.95f, away.x) + 0.3f * away.x, 0.6f * away.y - 0.35f};
}

}  // namespace

// A circle of the rules is none on the picture's ground: its line leads where the circle ends there.
void GroundMarks::DrawRing(Painter& painter, const Affine2& place, const cards::Stone& stone, float alpha) const {
    // The 240 short pieces make 20 dashes, each of 8 drawn pieces and a gap of 4.
    constexpr int dash = 12, parts = 20 * dash;
    const auto at = [&](int part) {
        const float turn = static_cast<float>(part) * 2 * kPi / parts;
        return map_->PlaceOf(stone.to + Vec2{std::cos(turn), std::sin(turn)} * stone.radius);
    };
    const struct {
        float width;
        Color color;
    } lines[] = {{0.24f, Color::Hex(0x5a1a10).WithAlpha(0.35f * alpha)},
                 {0.13f, Color::Hex(0xffd28a).WithAlpha(alpha)}};
    // The dark, broad line comes first so that the light one lies on it. Gaps are cut from the
    // light one alone; the dark one runs through them.
    for (const auto& [width, color] : lines) {
        for (int part = 0; part < parts; ++part) {
            const bool gap = part % dash >= dash * 2 / 3;
            if (gap && width < 0.2f) continue;
            const Vec2 from = at(part), along = at(part + 1) - from;
            if (!ground::IsLand(from) || !ground::IsLand(from + along)) continue;
            // Two neighbouring points may fall together on the picture; the lower bound then
            // prevents a division by zero.
            const Vec2 aside = Vec2{-along.y, along.x} * (width / std::max(along.Length(), 0.001f));
            painter.Quad(place * Affine2{along, aside, from}, {0, -0.5f, 1, 1}, painter.White(), {0, 0, 1, 1}, {color});
        }
    }
}

// Tufts all over the ground on which it grows.
void GroundMarks::DrawGrass(Painter& painter, const Affine2& place, const cards::Grass& grass, float alpha) const {
    constexpr int columns = 5, rows = 3;
    constexpr float size = 1.35f / field::kArt;
    const SpritePtr tuft = Assets::Current().Sprite("CardField[grass]");
    std::vector<Vec2> tufts;
    for (int i = 0; i < columns * rows; ++i) {
        const Vec2 share{(static_cast<float>(i % columns) + 0.5f) / columns - 0.5f,
                         (static_cast<float>(i / columns) + 0.5f) / rows - 0.5f};
        tufts.push_back(
            map_->PlaceOf(grass.at + Vec2{share.x * cards::Grass::kSize.x, share.y * cards::Grass::kSize.y}));
    }
    // Larger y goes first, so that tufts lower in the picture cover those behind them.
    std::ranges::sort(tufts, std::greater(), &Vec2::y);
    std::erase_if(tufts, std::not_fn(ground::IsLand));
    for (const Vec2 at : tufts)
        painter.Draw(place * Affine2{{size, 0}, {0, size}, at}, tuft->Area(), *tuft, {{1, 1, 1, alpha}});
}

void GroundMarks::Land(const cards::Stone& stone) {
    if (stone.radius > 0) landed_.push_back({stone});
}

void GroundMarks::Update() {
    for (Landed& ring : landed_) ring.age += World::Current().clock.DeltaTime();
    std::erase_if(landed_, [](const Landed& ring) { return ring.age >= fades; });
}

void GroundMarks::Draw(Painter& painter, const Affine2& place, float alpha) {
    const cards::GameManager& run = CardRun::Instance().Run();
    for (const cards::Building* building : run.board.Buildings(cards::Kind::Mycelium)) {
        const SpritePtr sprite = Assets::Current().Sprite("DanWei[2_xiaomogu.1]");
        constexpr float size = 0.62f / field::kArt;
        const Vec2 mother = map_->PlaceOf(building->tile.position);
        for (const auto& mushroom : building->mushrooms) {
            // This runs from 1 at the mother to 0 at the landing place. The bow below is highest
            // at 0.5, where 4 * 0.5 * 0.5 = 1, and flat at both ends.
            const float left = std::max(mushroom.jumps, 0.0f) / cards::Building::Mushroom::kJump;
            constexpr float highest = 1;
            const Vec2 ground = Lerp(mother + Beside(map_->PlaceOf(mushroom.position) - mother), mother, left);
            const Affine2 here{{size, 0}, {0, size}, ground + Vec2{0, 4 * highest * left * (1 - left)}};
            painter.Draw(place * here, sprite->Area(), *sprite, {{1, 1, 1, alpha}});
        }
    }
    if (!run.fight) return;
    for (const cards::Grass& grass : run.fight->grass) DrawGrass(painter, place, grass, alpha);
    // After the fight a stone hits nobody any more.
    const float fade = alpha * run.fight->Lingers();
    for (const cards::Stone& stone : run.fight->stones) {
        // The ring grows stronger as the stone comes closer: 0.4 at the start, 0.7 halfway, 1 at
        // the landing.
        const float share = std::min(stone.seconds / cards::Stone::kFlight, 1.0f);
        if (stone.radius > 0) DrawRing(painter, place, stone, fade * (0.4f + 0.6f * share));
    }
    // A landed ring starts at full strength and is half gone after 0.25 seconds.
    for (const Landed& ring : landed_) DrawRing(painter, place, ring.stone, alpha * (1 - ring.age / fades));
}
