// Farms, smithies and their like: once a year each does something for the four tiles beside it.
#pragma once

#include "battle/cards/board/Board.h"

namespace cards {

class GameManager;

// All of them, in their order, and the library if its luck is in.
void ActBuildings(GameManager& run);
// What the skill `Card::Effect1` does to everything on one tile. False when nothing there was fit for it.
bool Affect(GameManager& run, const config::Card& card, Tile& tile);

}  // namespace cards
