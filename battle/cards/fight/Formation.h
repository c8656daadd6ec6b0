// Before a fight both sides line up, each in a block of its own, those who fight in front nearest to the enemy.
#pragma once

namespace cards {

class GameManager;

// Gives everybody his place.
void GoIntoLine(GameManager& run);
// A step on the way there; true once all stand.
bool WalkIntoLine(GameManager& run, float seconds);

}  // namespace cards
