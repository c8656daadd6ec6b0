// The leaderboard of those who held out longest.
#pragma once

#include "framework/ETask.h"
#include "server/messages/Pvp.h"

namespace EModel::HighPlayerHelper {

// It stands in Rankings then.
ETask<bool> OnGetHighPlayerListAsync();
ETask<bool> OnUpdateHighPlayerAsync(HighPlayerData own);

}  // namespace EModel::HighPlayerHelper
