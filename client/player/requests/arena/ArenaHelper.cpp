/*
 * Sends the arena's requests while the player goes on playing. After a fight or a purchase the new
 * counts are copied from the answer into the player's base data; the list and the deleted report
 * are handed to the caller as they came.
 */
#include "client/player/requests/arena/ArenaHelper.h"

#include "client/player/NetworkPlayerManager.h"
#include "client/player/requests/Ask.h"

namespace EModel::ArenaHelper {

using RQFramework::player;

ETask<std::optional<G2C_GetArenaData>> OnGetArenaDataAsync() {
    return AskUnseen(C2G_GetArenaData());
}

ETask<bool> OnArenaFightAsync(int64_t opponentId, int result, int index) {
    // The count is taken from the server rather than lowered here, and stays as it was when the
    // request is refused.
    return AskUnseen(C2G_ArenaFight{.FightPlayerId = opponentId, .Result = result, .Index = index},
                     [](const G2C_ArenaFight& answer) { player().PlayerBaseData.ArenaCount = answer.ArenaCount; });
}

ETask<bool> OnBuyArenaCountAsync() {
    return AskUnseen(C2G_BuyArenaCount(), [](const G2C_BuyArenaCount& answer) {
        player().PlayerBaseData.ArenaCount = answer.ArenaCount;
        player().PlayerBaseData.ArenaBuyCount = answer.ArenaBuyCount;
    });
}

ETask<std::optional<G2C_DelArenaReport>> OnDelArenaReportAsync(int createTime) {
    return AskUnseen(C2G_DelArenaReport{.CreateTime = createTime});
}

}  // namespace EModel::ArenaHelper
