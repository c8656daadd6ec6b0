// A chain of packs, free or for gems, that are taken one after the other. Each player gets it once, for a week.
#pragma once

#include "server/session/Handlers.h"
#include "server/state/PlayerRecords.h"

namespace EModel {

// Begins the chain when he is far enough, and counts its time down.
void PassSupportGifts(PlayerBaseInfo& account, int64_t now);

// In seconds since 1970; 0 until the chain has begun.
int64_t& SupportGiftsEnd(PlayerBaseInfo& account);

void AddSupportGiftHandlers(Handlers& handlers);

}  // namespace EModel
