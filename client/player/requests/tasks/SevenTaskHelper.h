// Tasks and packs of the player's first seven days.
#pragma once

#include "config/rules/TaskKinds.h"
#include "framework/ETask.h"

namespace EModel::SevenTaskHelper {

// Tells the server of something that he did. It has counted that already, so the game needn't.
ETask<bool> UpdateSevenTaskDetailsNum(Deed deed, int add);
// Claims a task's reward, with state 1.
ETask<bool> UpdateSevenTaskDetailsState(int id, int state);
ETask<bool> UpdateSevenTaskGifts(int id, int add);

}  // namespace EModel::SevenTaskHelper
