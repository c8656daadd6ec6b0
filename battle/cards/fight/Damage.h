// The one road on which anybody loses hit points.
#pragma once

#include "battle/cards/buildings/Building.h"
#include "battle/cards/fight/Unit.h"

namespace cards {

class GameManager;

struct Hit {
    enum class Kind { Blow, Arrow, Stone, Lightning, Explosion, Poison, Vines, Grass };
    float amount = 0;
    Kind kind = Kind::Blow;
    // Who gets the credit for a kill, also when his arrow did it. Poison and small lightning are nobody's.
    Ref<Unit> by{};
    Ref<Building> byBuilding{};
};

// In this order: armour, vampire, the loss itself, what the hit sets off, death, and what the kill brings its owner.
void Damage(GameManager& run, Unit& struck, const Hit& hit);

// Never above his full health; a law makes it more for the player's units.
void Heal(GameManager& run, Unit& unit, float amount);

// He is out of this fight, and nothing follows on it.
void Drop(GameManager& run, Unit& unit);

// A fallen unit of the player fights on in the middle of a battle, with three tenths of his health.
void ResurrectUnit(Unit& unit);

// A blow that may be critical. It is, if the chance in percent reaches a number from the lowest to 99.
float Roll(GameManager& run, const Stats& stats, float damage, int lowest = 1);

}  // namespace cards
