// Raising, equipping and arming heroes.
#pragma once

#include "framework/ETask.h"

namespace EModel::PlayerHeroHelper {

ETask<bool> OnGetHeroListAsync();

}  // namespace EModel::PlayerHeroHelper
