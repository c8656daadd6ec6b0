// Claiming rewards and paying fixed prices: one request serves many screens. Gift codes besides.
#pragma once

#include "server/session/Handlers.h"

namespace EModel {

void AddAwardHandlers(Handlers& handlers);

}  // namespace EModel
