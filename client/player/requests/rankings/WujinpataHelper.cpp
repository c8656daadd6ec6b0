/*
 * Fetches the endless tower's leaderboard into Rankings, apart from the other leaderboard, and
 * sends the player's own entry unless the ranking is closed.
 */
#include "client/player/requests/rankings/WujinpataHelper.h"

#include "client/player/NetworkPlayerManager.h"
#include "client/player/Rankings.h"
#include "client/player/requests/Ask.h"

namespace EModel::WujinpataHelper {

using RQFramework::player;

ETask<bool> OnGetHighPlayerListAsync() {
    return Ask(C2G_GetWujinptaList(), [](const G2C_GetWujinptaList& answer) {
        RQFramework::Rankings::Instance().SetWujinpataHighPlayerDataListDict(answer.HighPlayerList);
    });
}

ETask<bool> OnUpdateHighPlayerAsync(HighPlayerData own) {
    // In the closed hours false comes back without a request having been sent.
    if (player().CheckServerTime("4,0:0:0,5:59:59")) co_return false;
    co_return co_await AskInBackground(C2G_UpWujinptaData{.PlayerHighData = std::move(own)}, [](const auto&) {});
}

}  // namespace EModel::WujinpataHelper
