// Tasks and packs of a player's first seven days.
#pragma once

#include "server/session/Handlers.h"

namespace EModel {

void AddSevenDayHandlers(Handlers& handlers);

}  // namespace EModel
