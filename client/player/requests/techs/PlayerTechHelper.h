// Researching techs for the maze and for the card battle.
#pragma once

#include "framework/ETask.h"

namespace EModel::PlayerTechHelper {

ETask<bool> OnGetTechAsync();

}  // namespace EModel::PlayerTechHelper
