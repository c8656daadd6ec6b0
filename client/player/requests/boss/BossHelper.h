// The boss raid.
#pragma once

#include <optional>

#include "framework/ETask.h"
#include "server/messages/Boss.h"

namespace EModel::BossHelper {

ETask<std::optional<G2C_GetBossData>> OnGetBossDataAsync();
// Tells how the fight went; the answer is what it brought.
ETask<std::optional<G2C_BossFight>> OnBossFightAsync(int bossId, int hpChange, int costTime);
ETask<bool> OnGetBossAwardAsync();
ETask<std::optional<G2C_BossReset>> OnBossResetAsync(int bossId);

}  // namespace EModel::BossHelper
