#include "client/player/requests/arena/ArenaHelper.h"

#include "client/player/requests/Ask.h"

namespace EModel::ArenaHelper {

ETask<bool> OnGetArenaDataAsync(
    std::function<void(const PlayerArenaInfoPB&, const std::vector<PlayerArenaInfoPB>&)> show) {
    return AskUnseen(C2G_GetArenaData(), [=](const G2C_GetArenaData& answer) {
        if (answer.Arena) show(*answer.Arena, answer.ArenaList);
    });
}

ETask<bool> OnArenaFightAsync(int64_t opponentId, int result, int index) {
    return AskUnseen(C2G_ArenaFight{.FightPlayerId = opponentId, .Result = result, .Index = index},
                     [](const G2C_ArenaFight& answer) { player().PlayerBaseData.ArenaCount = answer.ArenaCount; });
}

ETask<bool> OnBuyArenaCountAsync() {
    return AskUnseen(C2G_BuyArenaCount(), [](const G2C_BuyArenaCount& answer) {
        player().PlayerBaseData.ArenaCount = answer.ArenaCount;
        player().PlayerBaseData.ArenaBuyCount = answer.ArenaBuyCount;
    });
}

ETask<bool> OnDelArenaReportAsync(int createTime, std::function<void(const PlayerArenaInfoPB&)> show) {
    return AskUnseen(C2G_DelArenaReport{.CreateTime = createTime}, [=](const G2C_DelArenaReport& answer) {
        if (answer.Arena) show(*answer.Arena);
    });
}

}  // namespace EModel::ArenaHelper
