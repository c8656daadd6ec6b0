// Techs for the maze, for soldiers and for the card battle: learning them, and what their milestones bring.
#pragma once

#include "server/session/Handlers.h"

namespace EModel {

void AddTechHandlers(Handlers& handlers);
// Levels that only an earlier version of the game had become points again.
void MendTechs(PlayerRecords& player);

}  // namespace EModel
