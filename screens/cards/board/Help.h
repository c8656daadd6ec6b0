// What neighbours on the board do for each other, in words, before a card is placed: a smithy for the squads beside it,
// or the smithies beside a tile for who would stand there.
#pragma once

#include <string>
#include <vector>

#include "battle/cards/GameManager.h"

struct Help {
    const cards::Tile* to;
    std::string words;  // "攻击+2%", for each year
};
// If the card was placed there.
std::vector<Help> HelpOf(const cards::GameManager& run, const config::Card& card, const cards::Tile& tile);
