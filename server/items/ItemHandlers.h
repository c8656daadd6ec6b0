// Opening and selling what is in the bag.
#pragma once

#include "server/session/Handlers.h"

namespace EModel {

void AddItemHandlers(Handlers& handlers);

}  // namespace EModel
