// The kings of the card battle: who plays, with which cards, and of which level.
#pragma once

#include "server/session/Handlers.h"

namespace EModel {

void AddCardHandlers(Handlers& handlers);

}  // namespace EModel
