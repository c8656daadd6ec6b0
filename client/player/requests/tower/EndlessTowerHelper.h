// Climbing the endless tower.
#pragma once

#include "framework/ETask.h"

namespace EModel::EndlessTowerHelper {

// To be called when a fight in the tower ends, with the last level that was cleared.
ETask<bool> OnUpdateEndlessTowerAsync(int level);
// All rewards up to the player's level that he hasn't had yet.
ETask<bool> OnGetEndlessTowerAwardAsync();

}  // namespace EModel::EndlessTowerHelper
