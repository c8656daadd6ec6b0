// Whom a unit attacks: somebody of the enemy's front rank, by his kind, and nobody whom enough others attack already.
#pragma once

#include "battle/cards/fight/Unit.h"

namespace cards {

class GameManager;

// None to let go. Keeps count of who attacks whom.
void SetTarget(Unit& unit, Unit* target);
// Looks around again when it is time, or when the target fell.
void ChooseTarget(GameManager& run, Unit& unit, float seconds);

}  // namespace cards
