// Awards, and what the player changes about himself.
#pragma once

#include "framework/ETask.h"

namespace EModel::PlayerBaseHelper {

ETask<bool> OnGetServerConfigAsync();
// Collects an award of the table that `type` stands for, or buys something for it, and shows what it brought.
ETask<bool> OnGetAwardByConfigAsync(int type, int awardId, int otherId);

}  // namespace EModel::PlayerBaseHelper
