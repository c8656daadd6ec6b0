// Rewards as tables and mails write them, "type:id:count|...", and which of them a player has had.
#pragma once

#include <string>
#include <string_view>

#include "server/items/Bag.h"

namespace EModel {

// The items and currencies of a reward text. Entries of other types are left out.
ItemCounts ItemsIn(std::string_view award);
void GrantAward(PlayerRecords& player, std::string_view award);

enum class Again { Never, Tomorrow };
// Refuses what he has taken already. The name says what it is, such as "task 1101"; it is kept in every save.
void TakeOnce(PlayerRecords& player, const std::string& name, Again again = Again::Never);

// The record of gifts for spending, a 1 for each that was taken and a 0 for the others, by their ids from 1 on, with
// one 0 more at its end.
std::string WithGiftTaken(std::string_view gifts, int32_t id);

}  // namespace EModel
