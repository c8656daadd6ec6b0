// The arena screen: opponents, fights and reports.
#pragma once

#include <functional>

#include "framework/ETask.h"
#include "server/messages/Arena.h"

namespace EModel::ArenaHelper {

// The player's standing, and the others.
ETask<bool> OnGetArenaDataAsync(
    std::function<void(const PlayerArenaInfoPB&, const std::vector<PlayerArenaInfoPB>&)> show);
// Reports how a fight against one of his opponents ended.
ETask<bool> OnArenaFightAsync(int64_t opponentId, int result, int index);
ETask<bool> OnBuyArenaCountAsync();
ETask<bool> OnDelArenaReportAsync(int createTime, std::function<void(const PlayerArenaInfoPB&)> show);

}  // namespace EModel::ArenaHelper
