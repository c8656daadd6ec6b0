// Enchanting, locking and raising single pieces of equipment.
#pragma once

#include "server/session/Handlers.h"

namespace EModel {

void AddEquipmentHandlers(Handlers& handlers);

}  // namespace EModel
