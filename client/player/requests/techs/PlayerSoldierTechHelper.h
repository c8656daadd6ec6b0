// Training soldiers.
#pragma once

#include "framework/ETask.h"

namespace EModel::PlayerSoldierTechHelper {

ETask<bool> OnGetSoldierTechDataAsync();

}  // namespace EModel::PlayerSoldierTechHelper
