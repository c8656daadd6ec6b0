// With what a run begins: the stage, the king, and what he brings from home. The rules know nothing else of the player,
// so the same setup and the same orders always end the same.
#pragma once

#include <cstdint>
#include <map>

#include "battle/cards/Rows.h"

namespace cards {

// What the privileges chosen at home do, each as often as it counts: 2 beside one that doubles its neighbours.
class Privileges {
public:
    void Put(Perk perk, int times = 1) { times_[perk] = times; }
    // Some help only once.
    void Spend(Perk perk) { times_.erase(perk); }

    bool Has(Perk perk) const { return times_.contains(perk); }
    // 0 without the privilege, else the strength of its row.
    float Value(Perk perk) const;
    // The same as a whole number, for cards and refreshes given.
    int Count(Perk perk) const { return static_cast<int>(Value(perk)); }

    const std::map<Perk, int>& All() const { return times_; }

private:
    std::map<Perk, int> times_;
};

struct RunSetup {
    // The stage as the table of difficulties counts it, from 1, and the years to live through.
    int stage = 1, years = 6;
    // His people, 1 to 5.
    int king = 1;
    // The levels of the cards in the player's decks, by their kind. Cards that aren't there give no bonus.
    std::map<Kind, int> cardLevels;
    Privileges privileges;
    uint32_t seed = 1;
};

// A player who has the kings' starting decks, all cards at the same level, and no privileges.
RunSetup PlainSetup(int king, int stage, uint32_t seed, int cardLevel = 1);

}  // namespace cards
