// The heroes a player owns, who are the cards of the card battle too.
#pragma once

#include "server/state/PlayerRecords.h"

namespace EModel {

// To be changed, until the next hero is added; null when he does not own this one.
PlayerHeroData* FindHero(PlayerRecords& player, int32_t heroId);

// A hero who is there already comes as fragments instead; the answer is false then.
bool AddHero(PlayerRecords& player, int32_t heroId);
bool AddHero(PlayerRecords& player, PlayerHeroData hero);

// The heroes that are shown to him before he owns them; false, and nothing changes, for one who is among them.
const PlayerHeroData* FindHeroToCome(PlayerRecords& player, int32_t heroId);
bool AddHeroToCome(PlayerRecords& player, int32_t heroId);
bool AddHeroToCome(PlayerRecords& player, PlayerHeroData hero);

// The same hero of the same level, and nothing else of him.
PlayerHeroData CopyHeroData(const PlayerHeroData& hero);

// Whether any of his heroes wears this piece.
bool IsWorn(PlayerRecords& player, int64_t equipmentId);

// Gives heroes from older saves what every new hero starts with: a job, a star, and all slots.
void CompleteHeroes(PlayerRecords& player);

}  // namespace EModel
