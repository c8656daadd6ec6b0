// Buying in the shop.
#pragma once

#include "framework/ETask.h"
#include "server/messages/PlayerData.h"

namespace EModel::PlayerShopHelper {

ETask<bool> OnGetShopItemListAsync();
// Refused when other goods lie there by now.
ETask<bool> OnShopBuyItemAsync(PlayerShopItem seen);
// Other goods, for having watched a video.
ETask<bool> OnRefreshNormalShopAsync();

}  // namespace EModel::PlayerShopHelper
