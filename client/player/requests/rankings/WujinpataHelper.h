// The leaderboard of the endless tower.
#pragma once

#include "framework/ETask.h"
#include "server/messages/Tower.h"

namespace EModel::WujinpataHelper {

// It stands in Rankings then.
ETask<bool> OnGetHighPlayerListAsync();
// Nothing is told in the early hours of Thursday, while the week's ranking is closed.
ETask<bool> OnUpdateHighPlayerAsync(HighPlayerData own);

}  // namespace EModel::WujinpataHelper
