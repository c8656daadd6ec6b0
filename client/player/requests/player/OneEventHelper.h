// Keeps on the server the small things that are remembered about the player.
#pragma once

#include <vector>

#include "framework/ETask.h"
#include "server/messages/PlayerData.h"

namespace EModel::OneEventHelper {

// NetworkPlayerManager::SingerUpDatePlayerOneEventServerDict keeps them on both sides.
ETask<bool> OnUpdateOneEventAsync(std::vector<PlayerOneEventDataServer> events);

}  // namespace EModel::OneEventHelper
