// Tasks and packs of a player's first seven days.
#pragma once

#include "server/session/Handlers.h"

namespace EModel {

void AddTaskHandlers(Handlers& handlers);

}  // namespace EModel
