// Using, selling and improving what is in the bag.
#pragma once

#include "framework/ETask.h"

namespace EModel::PlayerItemHelper {

ETask<bool> OnGetItemListAsync();
// Shows what it brought.
ETask<bool> OnUseItemAsync(int64_t uid, int count);

}  // namespace EModel::PlayerItemHelper
