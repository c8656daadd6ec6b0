// The mercenary camp.
#pragma once

#include <vector>

#include "framework/ETask.h"

namespace EModel::TroopHelper {

// The welcome costs nothing, and brings troops only once.
enum class Payment { Gold = 1, Diamonds = 2, Welcome = 502 };

// The troops whose cards came, one by one; none when he was refused.
ETask<std::vector<int>> RecruitAsync(int tier, Payment payment);
// By one level.
ETask<bool> RaiseAsync(int troopId);

}  // namespace EModel::TroopHelper
