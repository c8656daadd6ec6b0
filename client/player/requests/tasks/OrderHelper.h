// The battle pass: its tasks, levels and gift.
#pragma once

#include "client/player/requests/tasks/TaskCounting.h"
#include "framework/ETask.h"

namespace EModel::OrderHelper {

// CountForTasks calls it. Without a pass nothing is counted.
ETask<bool> UpdateOrderTaskDetailsNum(Deed deed, int add);
// Claims a task's reward, with state 1.
ETask<bool> UpdateOrderTaskDetailsState(int id, int state);
// Claims what the levels of the pass (1) or of the monthly pass (2) bring.
ETask<bool> GetAwardOrder(int type);
ETask<bool> GetAwardOrderGift(int id);

}  // namespace EModel::OrderHelper
