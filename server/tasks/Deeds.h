// What the player does that tasks count as it happens, such as battles and summons. The rule that lets him do it notes
// it here, and a task that asks for it pays only for what was noted.
#pragma once

#include "config/rules/TaskKinds.h"
#include "server/state/PlayerRecords.h"

namespace EModel {

void NoteDeed(PlayerRecords& player, Deed deed, int32_t count = 1);

// Of a kind that the server does not note, none.
int32_t TimesDone(PlayerRecords& player, int32_t kind);

}  // namespace EModel
