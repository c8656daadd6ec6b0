// The leaderboard of those who held out longest.
#pragma once

#include <functional>

#include "framework/ETask.h"
#include "server/messages/PlayerData.h"

namespace EModel::HighPlayerHelper {

ETask<bool> OnGetHighPlayerListAsync(std::function<void(const std::vector<HighPlayerData>&)> show);
ETask<bool> OnUpdateHighPlayerAsync(HighPlayerData own);

}  // namespace EModel::HighPlayerHelper
