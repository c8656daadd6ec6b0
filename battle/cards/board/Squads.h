// A squad is what one unit card brings to a tile: how many, where each stands, and how it grows.
#pragma once

#include "battle/cards/board/Board.h"

namespace cards {

class GameManager;

// Of a unit card's first level, on an empty tile.
void SpawnSquad(GameManager& run, const config::Card& card, Tile& tile);
// Newcomers are copies of the first unit, with all that he was given.
void GrowSquad(GameManager& run, Tile& tile, int more);
// The last one never leaves.
void ShrinkSquad(GameManager& run, Tile& tile, int fewer);
// Each on his place in the tile.
void LineUp(Tile& tile);
// Between battles those who changed sides stand beside the board.
void LineUpGuests(GameManager& run);
// How many come for the coins that the player has, or would have if he spent some.
int MercenariesKept(const GameManager& run, int spent = 0);
// At the start of a battle they are as many as that, and those whom the level of their card brings.
void CountMercenaries(GameManager& run);

}  // namespace cards
