// How the map's own measures become pictures: sizes, and what lies over what.
#pragma once

#include "engine/base/Math.h"

namespace field {

// So many units of art are one unit of the map.
constexpr float kArt = 50;

// Pieces are larger beside castles and meadows than they were drawn: they are what he looks at.
constexpr float kPieces = 1.3f;

// From so far above, half the height of what is seen, nobody aims at single buildings any more, and the signs of areas
// lean out over their land.
constexpr float kFarAbove = 30;

// Drawn from the first to the last; who stands on the map has a place among others by where he stands.
enum Order { kSea, kLand, kGround, kRoads, kMarks, kStanding, kInFlight, kClouds, kBars, kBossBars, kNumbers };

// Bars, numbers and all else that is written over the map, which an open panel hides.
constexpr int kSignLayer = 1;

// Edges of letters and bars.
constexpr engine::Color night = engine::Color::Hex(0x1c2445);

// The colours of the sides, everywhere on the map.
constexpr engine::Color ours = engine::Color::Hex(0x3f9cf5), theirs = engine::Color::Hex(0xf0523f);
constexpr engine::Color nobodys = engine::Color::Hex(0xa9b1c2);

}  // namespace field
