/*
 * Paints what lies around a battle's lands without storing where any wave or rock is. Show picks
 * colours and pictures by the map's model and has to run before Draw, which uses the sprites it
 * loads. Draw works out which part of the map is on screen, and EachCell walks a grid over it,
 * handing on the numbers from OwnOf. These depend on the cell alone, so things keep their place
 * from frame to frame.
 */
#include "screens/battle/common/Sea.h"

#include <algorithm>
#include <cmath>

#include "engine/assets/Assets.h"
#include "engine/base/Log.h"
#include "engine/render/Camera.h"
#include "engine/render/Painter.h"
#include "engine/render/Screen.h"
#include "engine/scene/World.h"
#include "screens/battle/common/Scale.h"

using namespace engine;

namespace {

struct Surroundings {
    const char* model;
    Color ground, waves;
    std::array<const char*, 2> things;  // pictures of the atlas Ground
};
const Surroundings all[] = {
    {"MapGrass", Color::Hex(0x35a0bf), Color::Hex(0xffffff, 0.3f), {"rock", "log"}},
    {"MapForest", Color::Hex(0x2b7f78), Color::Hex(0xbff5d0, 0.3f), {"log", "pine"}},
    {"MapSand", Color::Hex(0xd9a865), Color::Hex(0xfff0c4, 0.6f), {"cactus", "bones"}},
    {"MapSnow", Color::Hex(0x8fc3e2), Color::Hex(0xffffff, 0.6f), {"ice", "pine"}},
    {"MapSwamp", Color::Hex(0x3b3760), Color::Hex(0xa79be0, 0.4f), {"log", "mushroom"}},
    {"MapLava", Color::Hex(0xb9401f), Color::Hex(0xffc04a, 0.7f), {"volcano", "rock"}},
    {"MapStone", Color::Hex(0x56698f), Color::Hex(0xd5e2ff, 0.35f), {"rock", "temple"}},
    {"MapFog", Color::Hex(0x454b68), Color::Hex(0xc8cfe6, 0.3f), {"grave", "bones"}},
};

// Two numbers from 0 to 1 that only this cell has. They hide the grid: nothing stands in rows.
Vec2 OwnOf(int column, int row) {
    // Negative cells wrap around in the cast, which is well defined for unsigned numbers.
    auto mixed = static_cast<uint32_t>(column) * 0x9e3779b1u ^ static_cast<uint32_t>(row) * 0x85ebca6bu;
    for (const int shift : {15, 13, 16}) mixed = (mixed ^ mixed >> shift) * 0x2c1b3c6du;
    // The top twelve bits and the twelve from bit 8 on give 0 to 4095 each, so 1 itself is not
    // reached.
    return Vec2{static_cast<float>(mixed >> 20), static_cast<float>(mixed >> 8 & 0xfff)} * (1 / 4096.0f);
}

// Calls for all cells of a grid that can be seen, with their own numbers.
void EachCell(Rect seen, Vec2 apart, auto&& call) {
    // It takes floor and not a mere cast: from -5, with cells 9 wide, the first is -1, where a
    // cast would give 0 and leave the edge bare.
    for (int row = static_cast<int>(std::floor(seen.y / apart.y)); static_cast<float>(row) * apart.y < seen.Top();
         ++row) {
        for (int i = static_cast<int>(std::floor(seen.x / apart.x)); static_cast<float>(i) * apart.x < seen.Right();
             ++i) {
            call(Vec2{static_cast<float>(i) * apart.x, static_cast<float>(row) * apart.y}, OwnOf(i, row));
        }
    }
}

}  // namespace

void Sea::Show(const std::string& model, Rect map) {
    const Surroundings* here = std::ranges::find(all, model, &Surroundings::model);
    if (here == std::end(all)) {
        log::Error("there is no map model \"{}\"", model);
        here = all;
    }
    map_ = map;
    waves_ = here->waves;
    Camera::Main()->background = here->ground;
    wave_ = Assets::Current().Sprite("Ground[wave]");
    for (size_t i = 0; i < things_.size(); ++i)
        things_[i] = Assets::Current().Sprite(std::string("Ground[") + here->things[i] + "]");
}

void Sea::Draw(Painter& painter, const Affine2& place, float alpha) {
    const auto time = static_cast<float>(World::Current().clock.Time());
    const Affine2 toMap = place.Inverse();
    // Two corners are enough as long as `place` does not turn the map.
    const Vec2 low = toMap.Point({0, 0}), high = toMap.Point(Screen::size);
    const Rect seen{low.x, low.y, high.x - low.x, high.y - low.y};
    constexpr Vec2 apart{9, 4.5f};
    EachCell(seen, apart, [&](Vec2 at, Vec2 own) {
        // Each has a place and a time of its own.
        const float swell = std::sin(time * 0.9f + own.x * 2 * kPi);
        // A wave is hidden for half of its round of about seven seconds. In the other half `swell`
        // fades it in and out and pushes it sideways by up to 0.6.
        if (swell <= 0) return;
        at += Vec2{own.x * apart.x + swell * 0.6f, own.y * apart.y};
        painter.Draw(place, {at.x, at.y, 2.6f, 0.6f}, *wave_, {waves_.WithAlpha(waves_.a * swell * alpha)});
    });
    DrawThings(painter, place, seen, alpha);
}

void Sea::DrawThings(Painter& painter, const Affine2& place, Rect seen, float alpha) const {
    constexpr Vec2 apart{16, 9};
    constexpr float room = 4;  // around the lands, so that nothing lies half under them
    const Rect lands{map_.x - room, map_.y - room, map_.width + 2 * room, map_.height + room};
    // A thing is moved right and up from its cell's corner by up to a whole cell, so cells just
    // left of and below the view can still reach into it.
    const Rect near{seen.x - apart.x, seen.y - apart.y, seen.width + apart.x, seen.height + apart.y};
    EachCell(near, apart, [&](Vec2 at, Vec2 own) {
        at += Vec2{own.x * apart.x, own.y * apart.y};
        // The part of own.x below a sixteenth picks the kind, so that it hardly depends on the
        // place: 0.24 gives 3.84, hence 0.84. Below 0.55 the cell stays empty, below 0.8 it gets
        // the second picture, and from there on the first.
        const float kind = std::fmod(own.x * 16, 1.0f);
        if (kind < 0.55f || lands.Contains(at)) return;
        const Sprite& thing = *things_[kind < 0.8f];
        const float size = (0.6f + kind * 0.7f) / field::kArt;
        const Affine2 here = place * Affine2{{size, 0}, {0, size}, at};
        painter.Draw(here, thing.Area(), thing, {{1, 1, 1, alpha}});
    });
}
