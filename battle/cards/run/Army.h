// The army of a year: how many come, of whom, and how strong.
#pragma once

namespace cards {

class GameManager;

void CallArmy(GameManager& run);

}  // namespace cards
