// What a unit does in a moment of the fight: walk, strike, shoot, or march on the castle when nobody is left to stop
// it.
#pragma once

#include "battle/cards/fight/Unit.h"

namespace cards {

class GameManager;

void Act(GameManager& run, Unit& unit, float seconds);
// A step of this length; true once he is there.
bool Walk(Unit& unit, Vec2 to, float step);
// Seconds until his next blow, if nothing comes between; endless for who has nobody to strike.
float UntilBlow(const GameManager& run, const Unit& unit);
// Who has the weapon: a boar fights with that of its rider.
const Unit& Arms(const Unit& unit);

// One of the voices on its card; his own from blow to blow.
void SoundBlow(GameManager& run, const config::Card* card, const engine::Object& who);

// His attack hits everybody in his area, half as hard at its edge. Those who burn set the area on fire by it.
void Splash(GameManager& run, Unit& unit);
// He bursts, and everybody in his reach suffers it. He himself isn't touched.
void Explode(GameManager& run, Unit& unit, float damage);

}  // namespace cards
