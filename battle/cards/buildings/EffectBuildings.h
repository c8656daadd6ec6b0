// Farms, smithies and their like: once a year, before the battle, each does something for the four tiles beside it.
#pragma once

namespace cards {

class GameManager;

// All of them, in their order, and the library if its luck is in; once more for each law of overdrive.
void ActBuildings(GameManager& run);
// That the libraries open this year, in percent.
int LibraryChance(const GameManager& run);

}  // namespace cards
