// Buying in the shop.
#pragma once

#include "framework/ETask.h"

namespace EModel::PlayerShopHelper {

ETask<bool> OnGetShopItemListAsync();
ETask<bool> OnShopBuyItemAsync(int shopId);
// Other goods, for having watched a video.
ETask<bool> OnRefreshNormalShopAsync();

}  // namespace EModel::PlayerShopHelper
