// What enchantments do in a fight. Damage calls these at their moments, and each asks the unit for what it carries.
#pragma once

#include "battle/cards/fight/Damage.h"

namespace cards {

// It bites once a second, the harder the more there is, until he falls.
void Poison(GameManager& run, Unit& unit, int stacks);

// The law of the sting: whoever strikes the player's units is poisoned, whatever comes of it.
void BeforeHit(GameManager& run, Unit& struck, const Hit& hit);
// Steel armour: the whole hit is lost.
bool Blocks(Unit& struck);
// He is about to lose so much: vampires heal.
void BeforeLoss(GameManager& run, Unit& struck, const Hit& hit);
// He was struck and may have fallen by it: lightning jumps on, poison bottles break.
void AfterHit(GameManager& run, Unit& struck, const Hit& hit);
// One single jump with the whole attack of who is charged.
void ProcessChainLightning(GameManager& run, const Unit& attacker, Unit& first, Unit& next);
// How much of his attack reaches those around him, with so many layers of burning. Without any it is all of it, for
// those who hit several at once with every blow.
float FireOf(int layers);
// By a unit that still stands: coins and fire.
void AfterKill(GameManager& run, Unit& killer);
// A unit of the player fell. The insurance hears of it first, then the demon altars, last the massacre that he carries
// himself.
void AfterFall(GameManager& run, Unit& fallen);

// He stands up after a battle, or was given armour just now: it has all its charges.
void RenewArmour(GameManager& run, Unit& unit);

}  // namespace cards
