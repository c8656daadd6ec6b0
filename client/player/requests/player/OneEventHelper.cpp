#include "client/player/requests/player/OneEventHelper.h"

#include "client/player/requests/Ask.h"
#include "server/messages/Player.h"

namespace EModel::OneEventHelper {

ETask<bool> OnUpdateOneEventAsync(std::vector<PlayerOneEventDataServer> events) {
    return Ask(C2G_UpdateOneEvent{.OneEventList = std::move(events)}, [](const auto&) {});
}

}  // namespace EModel::OneEventHelper
