// A chain of packs, free or for gems, that are taken one after the other. Each player gets it once, for a week.
#pragma once

#include "server/session/Handlers.h"
#include "server/state/PlayerRecords.h"

namespace EModel {

// Begins the chain when he is far enough, and counts its time down.
void PassSupportGifts(PlayerBaseInfo& account, int64_t now);

// When the clock was wrong and has been set right.
void MoveSupportGifts(PlayerBaseInfo& account, int64_t seconds);

void AddSupportGiftHandlers(Handlers& handlers);

}  // namespace EModel
