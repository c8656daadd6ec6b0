// What scripts do with a battle. Each kind has a file that says how.
#pragma once

#include "tests/playtest/Player.h"

namespace playtest {

struct BattleVerbs {
    // "battle 12": straight into this stage.
    void (*enter)(Player& player, const Words& words);
    // Somebody with simple sense plays the one that is on, to its end or for so long.
    void (*fight)(Player& player, double longest);
    // So many more fighters a side meet at once.
    void (*crowd)(int count);
    // It ends well, with three stars.
    void (*win)();
};
extern const BattleVerbs mazeVerbs, cardVerbs;

// In a card run: plays on until this is to be seen; sells every card and so loses; or is dealt so many more of his
// people's cards.
void HoldUntil(Player& player, const Words& words);
void SellAll(Player& player, const Words& words);
void DealCards(Player& player, const Words& words);

// In the maze: it has to be won in so long, a wave of so many comes, or his heroes have fallen so many times.
void SetTimeLimit(Player& player, const Words& words);
void SendWave(Player& player, const Words& words);
void SetFalls(Player& player, const Words& words);

// Of the battle that is on.
const BattleVerbs& CurrentBattle();

}  // namespace playtest
