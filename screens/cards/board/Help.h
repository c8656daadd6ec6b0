// What neighbours on the board do for each other, in words, before a card is placed: a smithy for the squads beside it,
// or the smithies beside a tile for who would stand there.
#pragma once

#include <string>
#include <vector>

#include "battle/cards/GameManager.h"

struct Help {
    const cards::Tile* to;
    // "攻击+2%" comes each year, "升1级" once; either may be missing.
    std::string yearly{}, once{};
    // Somebody is eaten.
    bool harms = false;
    // "用不上农场，人数只看金币": others would gain something there, but not he.
    std::string useless{};

    // None when he has nothing from it.
    std::string Words() const { return once + (once.empty() || yearly.empty() ? "" : " ") + yearly; }
    bool Says() const { return !Words().empty() || !useless.empty(); }
};
// If the card was placed there.
std::vector<Help> HelpOf(const cards::GameManager& run, const config::Card& card, const cards::Tile& tile);
