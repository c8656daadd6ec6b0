// The word of advice beside the hand: what to do next, and what a card would do on the tile under the finger.
#pragma once

#include <string>

#include "battle/cards/GameManager.h"

struct Advice {
    std::string title, text;
};

// While new land is opened, and while cards are played.
Advice AdviceOnLand(const cards::GameManager& run);
Advice AdviceOnHand(const cards::GameManager& run);
// On a card that he has taken up; `over` is the tile that it is over, if any.
Advice AdviceOnCard(const cards::GameManager& run, const config::Card& card, const cards::Tile* over);
