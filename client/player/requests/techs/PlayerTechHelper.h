// Researching techs for the maze and for the card battle.
#pragma once

#include "framework/ETask.h"

namespace EModel::PlayerTechHelper {

// The maze's techs, learnt with tech points.
ETask<bool> OnGetTechAsync();
ETask<bool> OnUpdateTechAsync(int techId);
// Forgets all, and gives every point back.
ETask<bool> OnResetTechAsync();

// The card battle's techs, whose levels together bring rewards.
ETask<bool> OnTechLvlupAsync(int type);
ETask<bool> OnTechGetAwardAsync();

}  // namespace EModel::PlayerTechHelper
