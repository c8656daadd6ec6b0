// Tells the tasks of his first seven days and of the battle pass what the player has just done. What can be seen at any
// time, such as the number of his heroes, need not be told, and those of the task screen the server counts by itself.
#pragma once

#include "server/tasks/Deeds.h"

namespace EModel {

void CountForTasks(Deed deed, int count);
// For what only the battle pass asks for.
void CountForPass(Deed deed, int count);

}  // namespace EModel
