// Levels of what stands on the board: how high it may rise, and what comes with each.
#pragma once

#include "battle/cards/board/Board.h"

namespace cards {

class GameManager;

// 3, for a castle more with a privilege.
int HighestLevel(const GameManager& run, CardType type);
// Everything on it by one level.
void RaiseTile(GameManager& run, Tile& tile);
// The same, and a squad gets as many newcomers as its card brings.
void StackTile(GameManager& run, Tile& tile);

}  // namespace cards
