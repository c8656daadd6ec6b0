// What was bought with money: monthly cards, funds and the gifts of a first purchase.
#pragma once

#include <vector>

#include "config/rows/Shop.h"
#include "framework/ETask.h"

namespace EModel::PlayerRechageHelper {

// A tap on a price in money. Nothing is sold for it: the player is told so.
void Pay(const config::Pay& pack);

// Today's diamonds of a monthly card.
ETask<bool> OnGetMonthCard(int payId);
ETask<bool> OnGetFundsReward(int type);
ETask<bool> OnGetPayFirstReward(int type, std::vector<int32_t> days);
// Hands over what was paid for since the last time.
ETask<bool> OnGetChangeListAsync();

}  // namespace EModel::PlayerRechageHelper
