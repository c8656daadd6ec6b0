#include "screens/cards/board/GroundMarks.h"

#include <algorithm>
#include <cmath>

#include "engine/assets/Assets.h"
#include "engine/render/Painter.h"
#include "screens/battle/common/Scale.h"
#include "screens/cards/CardRun.h"

using namespace engine;

// A circle of the rules, as large as it is on the picture's ground, and seen as everything else there.
void GroundMarks::DrawRing(Painter& painter, const Affine2& place, Vec2 center, float radius, float alpha) const {
    const Vec2 at = map_->PlaceOf(center);
    const Vec2 right = map_->PlaceOf(center + Vec2{radius, 0}) - at, up = map_->PlaceOf(center + Vec2{0, radius}) - at;
    constexpr float depth = 0.65f;
    const float wide = std::sqrt(std::abs(right.x * up.y - right.y * up.x) / depth);
    const Affine2 flat{{wide, 0}, {0, wide * depth}, at};
    painter.Draw(place * flat, {-1, -1, 2, 2}, *Assets::Current().Sprite("CardField[aim]"), {{1, 1, 1, alpha}});
}

void GroundMarks::Draw(Painter& painter, const Affine2& place, float alpha) {
    const cards::GameManager& run = CardRun::Instance().Run();
    for (const cards::Building* building : run.board.Buildings(cards::Kind::Mycelium)) {
        const SpritePtr sprite = Assets::Current().Sprite("DanWei[2_xiaomogu.1]");
        constexpr float size = 0.62f / field::kArt;
        for (const auto& mushroom : building->mushrooms) {
            const float left = std::max(mushroom.jumps, 0.0f) / cards::Building::Mushroom::kJump;
            constexpr float highest = 1;
            const Vec2 ground = Lerp(map_->PlaceOf(mushroom.position), map_->PlaceOf(building->tile.position), left);
            const Affine2 here{{size, 0}, {0, size}, ground + Vec2{0, 4 * highest * left * (1 - left)}};
            painter.Draw(place * here, sprite->Area(), *sprite, {{1, 1, 1, alpha}});
        }
    }
    if (!run.fight) return;
    for (const cards::Grass& grass : run.fight->grass) {
        const Vec2 at = map_->PlaceOf(grass.at), half = cards::Grass::kSize * 0.5f;
        const Affine2 flat{map_->PlaceOf(grass.at + Vec2{half.x, 0}) - at, map_->PlaceOf(grass.at + Vec2{0, half.y}) - at,
                           at};
        painter.Draw(place * flat, {-1, -1, 2, 2}, *Assets::Current().Sprite("CardField[grass]"), {{1, 1, 1, alpha}});
    }
    for (const cards::Stone& stone : run.fight->stones) {
        const float share = std::min(stone.seconds / cards::Stone::kFlight, 1.0f);
        if (stone.radius > 0) DrawRing(painter, place, stone.to, stone.radius, alpha * (0.4f + 0.6f * share));
    }
}
