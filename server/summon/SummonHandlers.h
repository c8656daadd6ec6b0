// Drawing heroes and cards from the card boxes, for tickets, diamonds or watched adverts.
#pragma once

#include "server/session/Handlers.h"

namespace EModel {

void AddSummonHandlers(Handlers& handlers);

}  // namespace EModel
