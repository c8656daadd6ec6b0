// Imps and demons that a building calls into a battle. They fight for the king's people and leave with the battle.
#pragma once

#include <memory>

#include "battle/cards/buildings/Building.h"
#include "battle/cards/fight/Unit.h"

namespace cards {

class GameManager;

// By a castle or an altar, with all that makes the summoned stronger. Who crawls out of a grave has none of it.
Unit& Summon(GameManager& run, const config::Role& role, Vec2 at);

// An altar calls one for each of its levels, as strong as it is itself.
void SummonDemons(GameManager& run, Building& altar);
// As the next one will be, for whoever looks at the altar.
std::unique_ptr<Unit> DemonOf(const GameManager& run, const Building& altar);
// A unit of the player fell: every altar's demons hit harder, for the whole run.
void FeedDemons(GameManager& run);

// Once for each unit that fell and had stood beside a graveyard; those who burst by themselves are no exception.
void OpenGraves(GameManager& run);

}  // namespace cards
