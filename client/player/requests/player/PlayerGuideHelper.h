// How far the player is in the tutorial.
#pragma once

#include "framework/ETask.h"

namespace EModel::PlayerGuideHelper {

ETask<bool> OnUpdateGuideAsync(int step);

}  // namespace EModel::PlayerGuideHelper
