// Buying in the shop.
#pragma once

#include "framework/ETask.h"

namespace EModel::PlayerShopHelper {

ETask<bool> OnGetShopItemListAsync();

}  // namespace EModel::PlayerShopHelper
