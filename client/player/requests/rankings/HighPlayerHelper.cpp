#include "client/player/requests/rankings/HighPlayerHelper.h"

#include "client/player/requests/Ask.h"

namespace EModel::HighPlayerHelper {

ETask<std::optional<G2C_GetHighPlayerList>> OnGetHighPlayerListAsync() {
    return Ask(C2G_GetHighPlayerList());
}

ETask<bool> OnUpdateHighPlayerAsync(HighPlayerData own) {
    return AskInBackground(C2G_UpHighPlayerData{.PlayerHighData = std::move(own)}, [](const auto&) {});
}

}  // namespace EModel::HighPlayerHelper
