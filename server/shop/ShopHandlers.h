// Looking at the shop and buying in it.
#pragma once

#include "server/session/Handlers.h"

namespace EModel {

void AddShopHandlers(Handlers& handlers);

}  // namespace EModel
