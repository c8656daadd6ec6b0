#include "client/player/requests/boss/BossHelper.h"

#include "client/player/requests/Ask.h"

namespace EModel::BossHelper {

ETask<bool> OnGetBossDataAsync(std::function<void(const G2C_GetBossData&)> show) {
    return AskUnseen(C2G_GetBossData(), [=](const G2C_GetBossData& answer) {
        if (answer.Info) show(answer);
    });
}

ETask<bool> OnBossFightAsync(int bossId, int hpChange, int costTime,
                             std::function<void(int score, const std::string& award)> show) {
    return AskUnseen(C2G_BossFight{.BossId = bossId, .HpChange = hpChange, .CostTime = costTime},
                     [=](const G2C_BossFight& answer) {
                         player().PlayerBaseData.BossCount = answer.BossCount;
                         if (show) show(answer.Score, answer.AwardStr);
                     });
}

ETask<bool> OnGetBossAwardAsync() {
    return AskUnseen(C2G_GetBossAward(), [](const G2C_GetBossAward& answer) {
        player().PlayerBaseData.BossGetAwardLevel = answer.GetAwardLevel;
        Notify(UINotifEnum::OPEN_AWARD_PANEL, answer.AwardStr);
        Notify(UINotifEnum::GET_BOSS_AWARD);
    });
}

ETask<bool> OnBossResetAsync(int bossId, std::function<void(const PlayerBossInfoPB&)> show) {
    return AskUnseen(C2G_BossReset{.BossId = bossId}, [=](const G2C_BossReset& answer) {
        if (answer.Info) show(*answer.Info);
    });
}

}  // namespace EModel::BossHelper
