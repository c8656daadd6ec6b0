// The mercenary camp.
#pragma once

#include <vector>

#include "framework/ETask.h"
#include "server/messages/ConfigGetAward.h"

namespace EModel::TroopHelper {

// The troops whose cards came, one by one; none when he was refused.
ETask<std::vector<int>> RecruitAsync(int tier, Payment payment);
// By one level.
ETask<bool> RaiseAsync(int troopId);

}  // namespace EModel::TroopHelper
