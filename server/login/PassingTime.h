// What time brings a player, whether he was away or the game runs on: energy, idle awards, new shop goods and, once a
// calendar day, everything that begins anew.
#pragma once

#include "server/state/PlayerRecords.h"

namespace EModel {

// Gives him all that came due since the last call. True when a new day has begun since.
bool PassTime(PlayerRecords& player);

}  // namespace EModel
