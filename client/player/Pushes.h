// What a server elsewhere tells the player's game without being asked. The server inside the game has a shorter way:
// NetworkPlayerManager::TakeNews.
#pragma once

#include "server/session/OuterMessageDispatcher.h"

namespace RQFramework {

void AddPushHandlers(EModel::OuterMessageDispatcher& dispatcher);

}  // namespace RQFramework
