#include "server/AllHandlers.h"

#include "server/arena/ArenaHandlers.h"
#include "server/player/PlayerHandlers.h"

namespace EModel {

Handlers AllHandlers() {
    Handlers handlers;
    AddPlayerHandlers(handlers);
    AddArenaHandlers(handlers);
    return handlers;
}

}  // namespace EModel
