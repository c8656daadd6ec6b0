/*
 * Sends remembered events to the server, leaving out those without text.
 */
#include "client/player/requests/player/OneEventHelper.h"

#include "client/player/requests/Ask.h"
#include "server/messages/Player.h"

namespace EModel::OneEventHelper {

ETask<bool> OnUpdateOneEventAsync(std::vector<PlayerOneEventDataServer> events) {
    std::erase_if(events, [](const auto& event) { return event.EventStr.empty(); });
    // With nothing left to send, this counts as success and no request goes out.
    if (events.empty()) co_return true;
    co_return co_await AskUnseen(C2G_UpdateOneEvent{.OneEventList = std::move(events)}, [](const auto&) {});
}

}  // namespace EModel::OneEventHelper
