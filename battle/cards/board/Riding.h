// Boars carry a unit of a neighbouring tile into battle: both share their hit points, and the rider fights faster.
#pragma once

namespace cards {

class GameManager;

// When both sides stand in line.
void MountRiders(GameManager& run);
// Each tick: a pair lives and falls together.
void ShareHealth(GameManager& run);
void Dismount(GameManager& run);

}  // namespace cards
