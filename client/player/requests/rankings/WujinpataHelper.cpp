#include "client/player/requests/rankings/WujinpataHelper.h"

#include "client/player/requests/Ask.h"
#include "server/messages/Tower.h"

namespace EModel::WujinpataHelper {

ETask<bool> OnGetHighPlayerListAsync(std::function<void(const std::vector<HighPlayerData>&)> show) {
    return Ask(C2G_GetWujinptaList(), [=](const G2C_GetWujinptaList& answer) { show(answer.HighPlayerList); });
}

ETask<bool> OnUpdateHighPlayerAsync(HighPlayerData own) {
    if (player().CheckServerTime("4,0:0:0,5:59:59")) co_return false;
    co_return co_await AskInBackground(C2G_UpWujinptaData{.PlayerHighData = std::move(own)}, [](const auto&) {});
}

}  // namespace EModel::WujinpataHelper
