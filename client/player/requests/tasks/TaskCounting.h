// Tells the tasks what the player has just done: those of the task screen, of his first seven days and of the battle
// pass. What can be seen at any time, such as the number of his heroes, need not be told.
#pragma once

#include <initializer_list>

#include "client/player/Missions.h"
#include "server/tasks/Deeds.h"

namespace EModel {

// Only these kinds of missions count it; the other tasks always do.
void CountForTasks(Deed deed, int count, std::initializer_list<RQFramework::TaskKind> missions = {});
// For what only the battle pass asks for.
void CountForPass(Deed deed, int count);

}  // namespace EModel
