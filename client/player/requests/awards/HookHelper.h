// What gathers while the player is away.
#pragma once

#include "framework/ETask.h"

namespace EModel::HookHelper {

ETask<bool> OnGetHookAwardAsync();

}  // namespace EModel::HookHelper
