// Choosing the heroes that go into battle.
#pragma once

#include "framework/ETask.h"

namespace EModel::PlayerFormationHelper {

ETask<bool> OnGetFormationAsync();

}  // namespace EModel::PlayerFormationHelper
