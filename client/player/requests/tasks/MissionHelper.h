// Collects what the tasks of the task screen bring, and shows it.
#pragma once

#include "config/rows/Tasks.h"
#include "framework/ETask.h"

namespace EModel::MissionHelper {

ETask<bool> ClaimMissionAsync(const config::Mission& mission);
// The reward of his chapter; the next one begins.
ETask<bool> ClaimChapterAsync();
ETask<bool> ClaimDailyChestAsync();

}  // namespace EModel::MissionHelper
