// Farms, smithies and their like: once a year, before the battle, each does something for the four tiles beside it.
#pragma once

namespace cards {

class GameManager;

// All of them, in their order, and the library if its luck is in; once more for each law of overdrive.
void ActBuildings(GameManager& run);
// That a library opens this year, in percent. Nobody learns the same there twice, so where levels and luck let other
// buildings act more often, it has more tries.
int LibraryChance(const GameManager& run, int tries);

}  // namespace cards
