// Thieves don't walk to their enemies: once in a fight they vanish and stand behind one of them.
#pragma once

#include "battle/cards/fight/Unit.h"

namespace cards {

class GameManager;

// Vanishing, and with appearing again.
constexpr float kVanishSeconds = 0.15f, kLeapSeconds = 0.5f;

// At the beginning of a fight: it comes soon.
void PrepareLeap(GameManager& run, Unit& thief);
// True while he leaps and does nothing else.
bool Leap(GameManager& run, Unit& unit, float seconds);
// He stays on his feet in this fight.
void ForgetLeap(Unit& thief);

}  // namespace cards
