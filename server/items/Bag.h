// What the player owns: items, equipment and currencies, each named by its id in the item table. A handler takes the
// price and gives the goods with
//
//     Pay(player, DecodeItem(row.Cost), "物品不足");
//     Grant(player, DecodeItem2(row.Reward));
//     Pay(player, {{Currency::Diamonds, price}}, "钻石不足");
//
// The client learns of all that changes here by itself.
#pragma once

#include <limits>
#include <string>

#include "config/rules/ItemTexts.h"
#include "server/player/Account.h"
#include "server/state/PlayerRecords.h"

namespace EModel {

using ConfigHelper::DecodeItem;   // costs: "id:count|..."
using ConfigHelper::DecodeItem2;  // rewards: "type:id:count|..."
using ConfigHelper::ItemCounts;

// Refuses a count from a request that is below 1 or, where only so many are done at once, above that.
void CheckCount(int32_t count, int32_t most = std::numeric_limits<int32_t>::max());

// A price or reward so many times over. Refuses what no player can own.
ItemCounts Times(ItemCounts items, int32_t times);

// How many he can pay with. Of equipment, which does not stack, that is one piece at a time.
int32_t CountOf(PlayerRecords& player, int32_t itemId);
bool CanPay(PlayerRecords& player, const ItemCounts& cost);

// Refuses with this text when there is not enough.
void Pay(PlayerRecords& player, const ItemCounts& cost, const std::string& refusal);
// Gold or diamonds, for prices that many screens share: these know a lack of them by its error.
void PayMoney(PlayerRecords& player, const ItemCounts& cost);
// So many from one entry of the bag. Taking twice from one entry needs enough for both.
void PayFrom(PlayerRecords& player, int64_t uniqueId, int32_t count, const std::string& refusal);

void Grant(PlayerRecords& player, const ItemCounts& reward);
// The entry of the bag that holds them now, of several pieces of equipment the last one; null for currencies.
ItemEntity* AddItem(PlayerRecords& player, int32_t itemId, int32_t count);
// The same with a piece that exists already and keeps its properties, unless it joins a stack.
ItemEntity* AddItem(PlayerRecords& player, ItemEntity item);

// An entry of the bag, to be changed; null when he has none.
ItemEntity* FindItem(PlayerRecords& player, int64_t uniqueId);
// The first entry of a kind.
ItemEntity* FindItemOfKind(PlayerRecords& player, int32_t itemId);

}  // namespace EModel
