// Training soldiers.
#pragma once

#include "framework/ETask.h"

namespace EModel::PlayerSoldierTechHelper {

// Fills the player's whole list.
ETask<bool> OnGetSoldierTechDataAsync();
// Changes one entry of that list.
ETask<bool> SoldierTechUpLvAsync(int soldierTechId);

}  // namespace EModel::PlayerSoldierTechHelper
