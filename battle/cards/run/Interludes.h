// What happens between a battle and the next cards: reward, laws, store, diplomacy, new tiles. Each begins with an
// offer and ends with the player's choice.
#pragma once

#include "battle/cards/Answer.h"
#include "battle/cards/board/Board.h"

namespace cards {

class GameManager;

void OfferReward(GameManager& run);
void OfferLaws(GameManager& run);
void OpenStore(GameManager& run);
void OfferKings(GameManager& run);
void OfferTiles(GameManager& run);

// The orders; their phase was tested before.
Answer TakeReward(GameManager& run, size_t place);
Answer TakeLaw(GameManager& run, size_t place);
Answer BuyCard(GameManager& run, size_t place);
Answer LeaveStore(GameManager& run);
Answer TakeKing(GameManager& run, size_t place);
Answer OpenTile(GameManager& run, Tile& tile);

int CardPrice(const GameManager& run);
// Of a new offer in the phase that runs; below 0 when it brings coins.
int RefreshPrice(const GameManager& run);
Answer RefreshOffer(GameManager& run);
// Another offer that costs nothing.
Answer DrawAnew(GameManager& run);

}  // namespace cards
