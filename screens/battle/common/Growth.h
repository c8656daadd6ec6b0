// How much the player or his king has learnt by a battle, and the bar that shows it. The layout has an ExpGrowth.
#pragma once

#include "engine/assets/KeyList.h"

struct Growth {
    int gained = 0;  // below 0: there is nothing more to learn
    int had = 0, need = 1;
    bool levelled = false;
};

// The player's own, by the energy that a copy took.
Growth PlayerGrowth(int energySpent);
// The king's, by the stage whose end was reported last.
Growth KingGrowth();

void ShowGrowth(engine::KeyList& panel, const std::string& whose, const Growth& growth);
