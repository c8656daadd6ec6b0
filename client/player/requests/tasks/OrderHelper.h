// The battle pass: its tasks, levels and gift.
#pragma once

#include "config/rules/TaskKinds.h"
#include "framework/ETask.h"

namespace EModel::OrderHelper {

// Tells the server of something that he did. It has counted that already, so the game needn't.
ETask<bool> UpdateOrderTaskDetailsNum(Deed deed, int add);
// Claims a task's reward, with state 1.
ETask<bool> UpdateOrderTaskDetailsState(int id, int state);
// Claims what the levels of the pass (1) or of the monthly pass (2) bring.
ETask<bool> GetAwardOrder(int type);
ETask<bool> GetAwardOrderGift(int id);

}  // namespace EModel::OrderHelper
