// Boars carry a unit of a neighbouring tile into battle: both share their hit points, and the boar fights with its
// rider's attack. The battle's end takes them apart.
#pragma once

#include <vector>

#include "battle/cards/fight/Unit.h"

namespace cards {

class GameManager;

// Who would ride whom if the battle began now.
struct Pair {
    Unit *boar, *rider;
};
std::vector<Pair> Pairs(const GameManager& run);

// When both sides stand in line.
void MountRiders(GameManager& run);
// Each tick: a pair stays together, lives and falls together.
void RideOn(GameManager& run);

}  // namespace cards
