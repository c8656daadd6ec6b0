// The animals that follow the player's king, and how fond of him each of them is.
#pragma once

#include <string>
#include <vector>

#include "config/rows/Heroes.h"

namespace RQFramework {

// The steps from strangers to close friends, and what each takes.
struct Friendship {
    std::vector<int> steps;
    std::vector<std::string> names;
};
Friendship GetFriendship();

struct Affinity {
    int stage = 0;   // so many steps are behind them
    int points = 0;  // since the last one
    int next = 0;    // what the next one takes; 0 when there is none

    float Share() const { return next == 0 ? 1 : static_cast<float>(points) / static_cast<float>(next); }
};
// A step that takes more than is left is passed over.
Affinity AffinityFrom(const std::vector<int>& steps, int points);

// The one beside the king.
int CurrentCompanion();
bool HasCompanion(int companion);
Affinity AffinityOf(int companion);
// What it does for the heroes in the maze; more, the fonder it is. None for one that doesn't exist.
const config::Skills* GiftOf(int companion);
// False when it follows him already.
bool WelcomeCompanion(const config::Entourage& companion);

}  // namespace RQFramework
