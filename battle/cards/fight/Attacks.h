// What a unit does in a moment of the fight: walk, strike, shoot, or march on the castle when nobody is left to stop
// it.
#pragma once

#include "battle/cards/fight/Unit.h"

namespace cards {

class GameManager;

void Act(GameManager& run, Unit& unit, float seconds);
// A step of this length; true once he is there.
bool Walk(Unit& unit, Vec2 to, float step);

}  // namespace cards
