/*
 * Fetches the leaderboard into Rankings and sends the player's own entry.
 */
#include "client/player/requests/rankings/HighPlayerHelper.h"

#include "client/player/Rankings.h"
#include "client/player/requests/Ask.h"

namespace EModel::HighPlayerHelper {

ETask<bool> OnGetHighPlayerListAsync() {
    return Ask(C2G_GetHighPlayerList(), [](const G2C_GetHighPlayerList& answer) {
        RQFramework::Rankings::Instance().SetHighPlayerDataListDict(answer.HighPlayerList);
    });
}

ETask<bool> OnUpdateHighPlayerAsync(HighPlayerData own) {
    // Asked in the background, unlike the list, and the answer changes nothing in Rankings.
    return AskInBackground(C2G_UpHighPlayerData{.PlayerHighData = std::move(own)}, [](const auto&) {});
}

}  // namespace EModel::HighPlayerHelper
