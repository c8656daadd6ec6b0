// Entering the game, making a new player, and the regular request that lets time pass while the game runs.
#pragma once

#include "server/session/Handlers.h"

namespace EModel {

void AddLoginHandlers(Handlers& handlers);

}  // namespace EModel
