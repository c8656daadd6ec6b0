// Prices that a screen has the player pay before it goes on by itself, such as recruiting and forging.
#pragma once

#include "server/state/PlayerRecords.h"

namespace EModel {

constexpr int32_t inGold = 1;
constexpr int32_t inDiamonds = 2;
constexpr int32_t inSkillPoints = 3;  // only for skill books
constexpr int32_t asAWelcome = 502;   // only for the first troops, who cost nothing

void PayRecruiting(PlayerRecords& player, int32_t tier, int32_t currency);
void PayForging(PlayerRecords& player, int32_t setting, int32_t times);
void PaySetting(PlayerRecords& player, int32_t setting, int32_t currency);

void BuyPortrait(PlayerRecords& player, int32_t portrait);
// He has seen the gain and the price before, and pays no other.
void BuyEnergy(PlayerRecords& player, int32_t gain, int32_t price);

}  // namespace EModel
