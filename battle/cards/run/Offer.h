// What the player may choose from now, and what things cost. Screens draw it, orders take from it.
#pragma once

#include <vector>

#include "battle/cards/Rows.h"

namespace cards {

// Of the phase that runs; empty in the others.
struct Offer {
    // Three as a reward, nine in the store.
    struct Goods {
        const config::Card* card;
        bool sold = false;
    };
    std::vector<Goods> cards;
    std::vector<const config::Decree*> laws;
    // How many more laws may be chosen in this phase.
    int lawsLeft = 0;
    // Peoples to make peace with, or to declare war on.
    std::vector<int> kings;
    bool peace = false;
    // Tiles that may still be opened.
    int tiles = 0;
};

// They rise for the whole run. What they come to now is said by CardPrice and RefreshPrice.
struct Prices {
    int card = 0;
    // Of a new offer in each phase.
    int store = 0, laws = 0, reward = 0, kings = 0;
    // One purse for store, laws and rewards.
    int freeRefreshes = 0;
    // Whoever refreshed his rewards for nothing may once more, also with an empty purse.
    bool oneMoreReward = false;
    // The law of pay: the next refresh of laws or rewards brings coins.
    bool payDay = false;
};

}  // namespace cards
