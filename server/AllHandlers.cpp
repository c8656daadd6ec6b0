#include "server/AllHandlers.h"

#include "server/player/PlayerHandlers.h"

namespace EModel {

Handlers AllHandlers() {
    Handlers handlers;
    AddPlayerHandlers(handlers);
    return handlers;
}

}  // namespace EModel
