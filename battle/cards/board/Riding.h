// Boars carry a unit of a neighbouring tile into battle: both share their hit points, and the boar fights with its
// rider's attack. The battle's end takes them apart.
#pragma once

#include <vector>

#include "battle/cards/fight/Unit.h"

namespace cards {

class GameManager;
struct Tile;

// Who would ride whom if the battle began now.
struct Pair {
    Unit *boar, *rider;
};
std::vector<Pair> Pairs(const GameManager& run);
// Whether everybody on a tile is sure to be that half of a pair.
bool AllPaired(const GameManager& run, const Tile& tile, Unit* Pair::*half);

// When both sides stand in line.
void MountRiders(GameManager& run);
// Each tick: a pair stays together, lives and falls together.
void RideOn(GameManager& run);

}  // namespace cards
