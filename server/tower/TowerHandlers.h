// The endless tower: waves cleared, and the rewards for them.
#pragma once

#include "server/session/Handlers.h"

namespace EModel {

void AddTowerHandlers(Handlers& handlers);

}  // namespace EModel
