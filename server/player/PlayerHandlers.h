// Small changes to the player's account: gold and diamonds he earned, energy he spent.
#pragma once

#include "server/session/Handlers.h"

namespace EModel {

void AddPlayerHandlers(Handlers& handlers);

}  // namespace EModel
