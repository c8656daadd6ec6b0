// Looking at the shop, buying in it, and claiming what welcome packs bring day by day.
#pragma once

#include "server/session/Handlers.h"

namespace EModel {

void AddShopHandlers(Handlers& handlers);

}  // namespace EModel
