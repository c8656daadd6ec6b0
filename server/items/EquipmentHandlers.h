// Enchanting, locking and raising single pieces of equipment.
#pragma once

#include "server/session/Handlers.h"

namespace EModel {

// The smithy has him pay before it goes on by itself; a reforged property is paid for each time.
void PayForging(PlayerRecords& player, int32_t setting, int32_t times);

void AddEquipmentHandlers(Handlers& handlers);

}  // namespace EModel
