// Troops of the mercenary camp and books of skills that a player has collected. Each list is the text of a one-event
// entry: "troop:level:cards|..." and "skill:level|...".
#pragma once

#include <string_view>
#include <vector>

#include "server/state/PlayerRecords.h"

namespace EModel {

// "4:troop:cards" or "3:skill:level", as tables write such rewards. Other texts bring nothing.
void GrantTroop(PlayerRecords& player, std::string_view reward);

std::vector<PlayerBuduiData> ReadTroops(std::string_view text);
std::vector<PlayerSkillData> ReadSkillBooks(std::string_view text);

// Takes gold and cards and raises the troop by one level.
void RaiseTroop(PlayerRecords& player, int32_t troopId);

}  // namespace EModel
