// Boars carry a unit of a neighbouring tile into battle: both share their hit points, and the boar fights with its
// rider's attack. The battle's end takes them apart.
#pragma once

namespace cards {

class GameManager;

// When both sides stand in line.
void MountRiders(GameManager& run);
// Each tick: a pair stays together, lives and falls together.
void RideOn(GameManager& run);

}  // namespace cards
