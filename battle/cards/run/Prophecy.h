// What was foretold: in one year its tiles are named, ten years later it comes true on those where something new was
// placed in that year.
#pragma once

#include "battle/cards/Rows.h"

namespace cards {

// Whoever has so many coins when prosperity is foretold gets none later.
constexpr int kRichFrom = 20;

class GameManager;

struct Prophecy {
    // None before the first one. It is remembered when its time is over.
    const config::Predict* row = nullptr;
    int coins = 0;  // the player had then
    bool cameTrue = false;

    Omen What() const { return static_cast<Omen>(row->Id); }
};

// One to three free tiles, and what will come of them.
void Foretell(GameManager& run);
void Fulfil(GameManager& run);
// Whether it would do anything for this card on a tile of the prophecy.
bool Blesses(Omen omen, const config::Card& card);
// What prosperity brings whoever wasn't rich when it was foretold.
int PromisedCoins(const GameManager& run);
// Short runs end before anything that was foretold.
bool ComesInTime(const GameManager& run);

}  // namespace cards
