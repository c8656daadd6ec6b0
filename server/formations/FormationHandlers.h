// The saved line-ups of heroes, and the companies of mercenaries.
#pragma once

#include "server/session/Handlers.h"

namespace EModel {

void AddFormationHandlers(Handlers& handlers);

}  // namespace EModel
