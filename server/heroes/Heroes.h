// The heroes a player owns, who are the cards of the card battle too.
#pragma once

#include "server/state/PlayerRecords.h"

namespace EModel {

// To be changed, until the next hero is added; null when he does not own this one.
PlayerHeroData* FindHero(PlayerRecords& player, int32_t heroId);

// A hero who is there already comes as fragments instead; the answer is false then.
bool AddHero(PlayerRecords& player, int32_t heroId);

// Whether any of his heroes wears this piece.
bool IsWorn(PlayerRecords& player, int64_t equipmentId);

// Gives heroes from older saves what every new hero starts with: a job, a star, and all slots.
void CompleteHeroes(PlayerRecords& player);

}  // namespace EModel
