// What the card battle keeps of a player: his kings, the card box, techs and sweeps.
#pragma once

#include <vector>

#include "config/rows/Kings.h"
#include "server/state/Records.h"

namespace EModel {

// The cards that come with a king; none with those who cannot be played.
std::vector<int32_t> FirstDeck(const config::King& king);

// To be changed. Made anew for an account that has none.
ZodiRuvuData& CardData(PlayerBaseInfo& account);

// Cards that the tables don't know, as out of a damaged save, give their places back to those of the first deck,
// and such a king to the first one.
void MendDecks(PlayerBaseInfo& account);

// When shop goods that are drawn now change again, in seconds since 1970.
int64_t NextShopRefresh();

// Null when there is no such king.
KingData* FindKingData(PlayerBaseInfo& account, int32_t kingType);

// Experience for the king he plays and for the card box. One level at most is gained at a time; the last one stays
// full.
void AddKingExp(PlayerBaseInfo& account, int32_t amount);
void AddBoxExp(PlayerBaseInfo& account, int32_t amount);

}  // namespace EModel
