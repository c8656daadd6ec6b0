// The boss raid.
#pragma once

#include <functional>

#include "framework/ETask.h"
#include "server/messages/Boss.h"

namespace EModel::BossHelper {

ETask<bool> OnGetBossDataAsync(std::function<void(const G2C_GetBossData&)> show);
// Tells how the fight went; `show` gets what it brought.
ETask<bool> OnBossFightAsync(int bossId, int hpChange, int costTime,
                             std::function<void(int score, const std::string& award)> show);
ETask<bool> OnGetBossAwardAsync();
ETask<bool> OnBossResetAsync(int bossId, std::function<void(const PlayerBossInfoPB&)> show);

}  // namespace EModel::BossHelper
