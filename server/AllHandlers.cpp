#include "server/AllHandlers.h"

#include "server/arena/ArenaHandlers.h"
#include "server/login/LoginHandlers.h"
#include "server/player/PlayerHandlers.h"
#include "server/shop/ShopHandlers.h"

namespace EModel {

Handlers AllHandlers() {
    Handlers handlers;
    AddLoginHandlers(handlers);
    AddPlayerHandlers(handlers);
    AddShopHandlers(handlers);
    AddArenaHandlers(handlers);
    return handlers;
}

}  // namespace EModel
