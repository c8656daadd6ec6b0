// Prices that a screen has the player pay before it goes on by itself, such as recruiting and forging.
#pragma once

#include "server/messages/ConfigGetAward.h"
#include "server/state/PlayerRecords.h"

namespace EModel {

void PayRecruiting(PlayerRecords& player, int32_t tier, Payment payment);
void PayForging(PlayerRecords& player, int32_t setting, int32_t times);
void PaySetting(PlayerRecords& player, int32_t setting, Payment payment);

void BuyPortrait(PlayerRecords& player, int32_t portrait);
// He has seen the gain and the price before, and pays no other.
void BuyEnergy(PlayerRecords& player, int32_t gain, int32_t price);

}  // namespace EModel
