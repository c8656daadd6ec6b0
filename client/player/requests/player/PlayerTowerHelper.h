// The towers that the player can build in a battle.
#pragma once

#include "framework/ETask.h"

namespace EModel::PlayerTowerHelper {

// Type 1 are the basic towers, all others the high ones.
ETask<bool> OnUpdateTowerAsync(int type, int place, int towerId);

}  // namespace EModel::PlayerTowerHelper
