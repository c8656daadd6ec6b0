#include "client/player/requests/rankings/HighPlayerHelper.h"

#include "client/player/requests/Ask.h"
#include "server/messages/Pvp.h"

namespace EModel::HighPlayerHelper {

ETask<bool> OnGetHighPlayerListAsync(std::function<void(const std::vector<HighPlayerData>&)> show) {
    return Ask(C2G_GetHighPlayerList(), [=](const G2C_GetHighPlayerList& answer) { show(answer.HighPlayerList); });
}

ETask<bool> OnUpdateHighPlayerAsync(HighPlayerData own) {
    return AskInBackground(C2G_UpHighPlayerData{.PlayerHighData = std::move(own)}, [](const auto&) {});
}

}  // namespace EModel::HighPlayerHelper
