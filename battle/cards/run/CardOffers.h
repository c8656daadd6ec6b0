// Which cards the player is offered: of his own people at first, later also of those he is at war with.
#pragma once

#include <vector>

#include "battle/cards/Rows.h"

namespace cards {

class GameManager;

// After the castle was placed, with what privileges add.
std::vector<const config::Card*> FirstCards(GameManager& run);
// For a place of the reward, 0 to 2; none when no card qualifies.
const config::Card* OfferCard(GameManager& run, int slot);
// Different ones without a castle, and those of `last` only when there aren't enough others. People 0 is
// all of them.
std::vector<const config::Card*> DrawOthers(GameManager& run, int people, const std::vector<const config::Card*>& last,
                                            int count);
// Another way to a reward: three such cards of his own people. No phase offers it yet.
std::vector<const config::Card*> RandomCard(GameManager& run, const std::vector<const config::Card*>& last);
// One of the first three peoples, seldom that of the castle.
int RandomRace(GameManager& run);
// The gambler's two cards a year.
void AddGambledCards(GameManager& run);

}  // namespace cards
