// Towers fight by themselves as long as the battle lasts. Nobody attacks them.
#pragma once

#include "battle/cards/buildings/Building.h"

namespace cards {

class GameManager;

void TickTowers(GameManager& run, float seconds);
// Mushrooms that jump go on to their places, also when the last enemy has fallen.
void MoveMushrooms(GameManager& run, float seconds);
// Before the army comes: they eat units of the neighbouring tiles.
void FeedMeatGrinders(GameManager& run);
// Distribution towers fight faster from then on.
void CoinsGained(GameManager& run, int coins);

}  // namespace cards
