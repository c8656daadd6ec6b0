// The arena screen: opponents, fights and reports.
#pragma once

#include <optional>

#include "framework/ETask.h"
#include "server/messages/Arena.h"

namespace EModel::ArenaHelper {

// The player's standing, and the others.
ETask<std::optional<G2C_GetArenaData>> OnGetArenaDataAsync();
// Reports how a fight against one of his opponents ended.
ETask<bool> OnArenaFightAsync(int64_t opponentId, int result, int index);
ETask<bool> OnBuyArenaCountAsync();
ETask<std::optional<G2C_DelArenaReport>> OnDelArenaReportAsync(int createTime);

}  // namespace EModel::ArenaHelper
