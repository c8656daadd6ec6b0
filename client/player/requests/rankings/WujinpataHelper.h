// The leaderboard of the endless tower.
#pragma once

#include <functional>

#include "framework/ETask.h"
#include "server/messages/PlayerData.h"

namespace EModel::WujinpataHelper {

ETask<bool> OnGetHighPlayerListAsync(std::function<void(const std::vector<HighPlayerData>&)> show);
// Nothing is told in the early hours of Thursday, while the week's ranking is closed.
ETask<bool> OnUpdateHighPlayerAsync(HighPlayerData own);

}  // namespace EModel::WujinpataHelper
