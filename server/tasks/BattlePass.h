// The battle passes: when each begins and ends, what its tasks count, and its rewards. Everybody has both; when one is
// over, the next begins.
#pragma once

#include "server/session/Handlers.h"
#include "server/tasks/Deeds.h"

namespace EModel {

// Begins what has to begin. The tasks are those of a day. What he has not claimed of a pass that is over comes by mail.
void KeepPasses(PlayerRecords& player, bool newDay);
void CountPassTasks(PlayerRecords& player, Deed deed, int32_t times);

void AddBattlePassHandlers(Handlers& handlers);

}  // namespace EModel
