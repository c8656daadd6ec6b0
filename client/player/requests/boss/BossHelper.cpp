/*
 * Sends the boss raid's requests while the player goes on. A fight and an award also update the
 * player's base data from the answer; fetching and resetting only hand the answer on.
 */
#include "client/player/requests/boss/BossHelper.h"

#include "client/player/NetworkPlayerManager.h"
#include "client/player/requests/Ask.h"

namespace EModel::BossHelper {

using RQFramework::player;

ETask<std::optional<G2C_GetBossData>> OnGetBossDataAsync() {
    return AskUnseen(C2G_GetBossData());
}

ETask<std::optional<G2C_BossFight>> OnBossFightAsync(int bossId, int hpChange, int costTime) {
    // Awaited without a function to call, because the caller needs the whole answer and not just a
    // bool. BossCount changes only when there is one.
    auto answer = co_await AskUnseen(C2G_BossFight{.BossId = bossId, .HpChange = hpChange, .CostTime = costTime});
    if (answer) player().PlayerBaseData.BossCount = answer->BossCount;
    co_return answer;
}

ETask<bool> OnGetBossAwardAsync() {
    return AskUnseen(C2G_GetBossAward(), [](const G2C_GetBossAward& answer) {
        // The level is stored before the screens are notified, so that they already see the award
        // as taken.
        player().PlayerBaseData.BossGetAwardLevel = answer.GetAwardLevel;
        Notify(UINotifEnum::OPEN_AWARD_PANEL, answer.AwardStr);
        Notify(UINotifEnum::GET_BOSS_AWARD);
    });
}

ETask<std::optional<G2C_BossReset>> OnBossResetAsync(int bossId) {
    return AskUnseen(C2G_BossReset{.BossId = bossId});
}

}  // namespace EModel::BossHelper
