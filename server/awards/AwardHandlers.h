// Claiming rewards and paying fixed prices: one request serves many screens. Gift codes and idle awards besides.
#pragma once

#include "server/session/Handlers.h"

namespace EModel {

void AddAwardHandlers(Handlers& handlers);

}  // namespace EModel
