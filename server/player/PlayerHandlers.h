// Small changes to the player's account: gold and diamonds he earned, energy he spent or bought, his portraits.
#pragma once

#include "server/session/Handlers.h"

namespace EModel {

void BuyPortrait(PlayerRecords& player, int32_t portrait);
// He has seen the gain and the price before, and pays no other.
void BuyEnergy(PlayerRecords& player, int32_t gain, int32_t price);

void AddPlayerHandlers(Handlers& handlers);

}  // namespace EModel
