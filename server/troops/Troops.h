// Troops of the mercenary camp and books of skills that a player has collected. Each list is the text of a one-event
// entry: "troop:level:cards|..." and "skill:level|...".
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "server/messages/ConfigGetAward.h"
#include "server/state/PlayerRecords.h"

namespace EModel {

// "4:troop:cards" or "3:skill:level", as tables write such rewards. Other texts bring nothing.
void GrantTroop(PlayerRecords& player, std::string_view reward);

// Five cards of a tier of the mercenary camp, 1 to 3. Few are rare; the first one always is when surelyRare. Answers
// what came as a reward text.
std::string RecruitTroops(PlayerRecords& player, int32_t tier, bool surelyRare);

// Those who come for nothing when a newcomer first sees the camp. Who has troops already gets nobody.
std::string WelcomeTroops(PlayerRecords& player);

std::vector<PlayerBuduiData> ReadTroops(std::string_view text);
std::vector<PlayerSkillData> ReadSkillBooks(std::string_view text);

// Takes gold and cards and raises the troop by one level.
void RaiseTroop(PlayerRecords& player, int32_t troopId);

// Prices that the camp and the school have him pay before they go on by themselves. Recruiting costs by tier.
void PayRecruiting(PlayerRecords& player, int32_t tier, Payment payment);
void PaySetting(PlayerRecords& player, int32_t setting, Payment payment);

}  // namespace EModel
