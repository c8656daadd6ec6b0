// Magic and enchantment cards: they don't stay on the board but change what stands there.
#pragma once

#include "battle/cards/Answer.h"
#include "battle/cards/board/Board.h"

namespace cards {

class GameManager;

Answer CanCast(const GameManager& run, const config::Card& card, const Tile& tile);
// The coins that an investment takes: all of its price, or what the player still has.
int InvestmentCost(const GameManager& run);
// Only what CanCast accepted.
void Cast(GameManager& run, const config::Card& card, Tile& tile);

}  // namespace cards
