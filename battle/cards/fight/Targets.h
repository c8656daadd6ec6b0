// Whom a unit attacks: somebody of the enemy's front rank, by his kind, and nobody whom enough others attack already.
#pragma once

#include <limits>
#include <vector>

#include "battle/cards/fight/Unit.h"

namespace cards {

class GameManager;

// Of those who stand on one side, the nearest to a place; the earlier one of two. None within the reach: nobody.
constexpr float kAnywhere = std::numeric_limits<float>::max();
Unit* Nearest(const GameManager& run, Side side, Vec2 to, float reach = kAnywhere,
              const std::vector<Unit*>& without = {});

// None to let go. Keeps count of who attacks whom.
void SetTarget(Unit& unit, Unit* target);
// Looks around again when it is time, or when the target fell.
void ChooseTarget(GameManager& run, Unit& unit, float seconds);

}  // namespace cards
