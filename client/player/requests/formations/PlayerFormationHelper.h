// Choosing the heroes that go into battle.
#pragma once

#include <vector>

#include "client/player/NetworkPlayerManager.h"
#include "framework/ETask.h"

namespace EModel::PlayerFormationHelper {

ETask<bool> OnGetFormationAsync();
ETask<bool> OnUpdateFormationAsync(FormationType type, std::vector<int> heroIds);

}  // namespace EModel::PlayerFormationHelper
