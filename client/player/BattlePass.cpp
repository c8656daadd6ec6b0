/*
 * Puts together what is known of one battle pass from the account and the tables. Both passes go
 * the same way and differ only in which account fields and which table they read.
 */
#include "client/player/BattlePass.h"

#include "client/player/NetworkPlayerManager.h"
#include "config/client/ConfigManager.h"
#include "framework/TimeHelper.h"

namespace RQFramework {

PassStanding GetPass(Pass pass) {
    const auto& account = player().PlayerBaseData;
    const auto& tables = ConfigManager::Instance();
    const bool monthly = pass == Pass::Monthly;
    PassStanding standing{
        .progress = config::PassProgress(monthly ? account.OrderDetailsMonth : account.OrderDetails),
        .secondsLeft =
            (monthly ? account.OrderOutTimeMonth : account.OrderOutTime) - EModel::TimeHelper::ClientNowSeconds(),
    };
    // An empty standing instead of the one half filled, so neither old progress nor a negative
    // time gets out.
    if (standing.secondsLeft <= 0) return {};
    standing.steps = monthly ? config::StepsOf(tables.ZhanlintowDict, standing.progress.track)
                             : config::StepsOf(tables.ZhanlinDict, standing.progress.track);
    // Needs the steps from above, since the rewards due are worked out from them and the progress.
    standing.due = config::DueRewards(standing.steps, standing.progress);
    return standing;
}

}  // namespace RQFramework
