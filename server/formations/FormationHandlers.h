// The saved line-ups of heroes.
#pragma once

#include "server/session/Handlers.h"

namespace EModel {

void AddFormationHandlers(Handlers& handlers);

}  // namespace EModel
