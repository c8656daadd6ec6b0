// The army of a year: how many come, of whom, and how strong.
#pragma once

#include "battle/cards/Rows.h"

namespace cards {

class GameManager;

struct Army {
    // 10 for the rainbow monsters.
    int people;
    config::Rows<config::Role> soldiers;
};
// Who comes this year. Known from its beginning on: the player sees them before he plays his cards, so that he can
// choose what answers them.
Army ArmyOfYear(const GameManager& run);
void CallArmy(GameManager& run);
// How much stronger each of them is than his row says, at this run's stage. None beyond the last stage.
const config::Difficulty* DifficultyOf(const GameManager& run);

}  // namespace cards
