// Tasks and packs of the player's first seven days.
#pragma once

#include "client/player/requests/tasks/TaskCounting.h"
#include "framework/ETask.h"

namespace EModel::SevenTaskHelper {

// CountForTasks calls it.
ETask<bool> UpdateSevenTaskDetailsNum(Deed deed, int add);
// Claims a task's reward, with state 1.
ETask<bool> UpdateSevenTaskDetailsState(int id, int state);
ETask<bool> UpdateSevenTaskGifts(int id, int add);

}  // namespace EModel::SevenTaskHelper
