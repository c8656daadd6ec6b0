// The leaderboard of those who held out longest.
#pragma once

#include <optional>

#include "framework/ETask.h"
#include "server/messages/Pvp.h"

namespace EModel::HighPlayerHelper {

ETask<std::optional<G2C_GetHighPlayerList>> OnGetHighPlayerListAsync();
ETask<bool> OnUpdateHighPlayerAsync(HighPlayerData own);

}  // namespace EModel::HighPlayerHelper
