// Cards on tiles: which tile takes which card, and what stands there afterwards.
#pragma once

#include "battle/cards/Answer.h"
#include "battle/cards/board/Board.h"

namespace cards {

class GameManager;

// What a spell or enchantment does to who stands on its tile. Other cards have none.
enum class Instruction { None, Strengthen, Copy, Consume, Raise };
inline Instruction InstructionOf(const config::Card& card) {
    return static_cast<Instruction>(card.Instruction);
}

// Judges the tile alone; whether it is open was tested before.
Answer CanPlace(const GameManager& run, const config::Card& card, const Tile& tile);
// How the board shows a card where it may go: on free ground, on what it strengthens, on what it destroys, or where it
// would be wasted because nothing comes of it.
enum class Highlight { None, Free, Raised, Consumed, Wasted };
Highlight HighlightOf(const GameManager& run, const config::Card& card, const Tile& tile);
// Why nothing good would come of it there, as the player is told; none when something does.
const char* WhyWasted(const GameManager& run, const config::Card& card, const Tile& tile);
// Only what CanPlace accepted.
void Place(GameManager& run, const config::Card& card, Tile& tile);
// Of any card.
int SalePrice(const GameManager& run);
void CardSold(GameManager& run, const config::Card& card);

}  // namespace cards
