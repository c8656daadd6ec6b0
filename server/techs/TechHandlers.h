// Techs for the maze, for soldiers and for the card battle: learning them, and what their milestones bring.
#pragma once

#include "server/session/Handlers.h"

namespace EModel {

void AddTechHandlers(Handlers& handlers);

}  // namespace EModel
