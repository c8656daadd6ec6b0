// Fights against other players' teams in the arena.
#pragma once

#include "server/session/Handlers.h"

namespace EModel {

void AddArenaHandlers(Handlers& handlers);

}  // namespace EModel
