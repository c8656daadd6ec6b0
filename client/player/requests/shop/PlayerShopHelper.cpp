/*
 * Loads the shop's goods into the player's data, buys from it and asks for new goods. Only loading
 * changes the local data here.
 */
#include "client/player/requests/shop/PlayerShopHelper.h"

#include "client/player/NetworkPlayerManager.h"
#include "client/player/requests/Ask.h"
#include "server/messages/Shop.h"

namespace EModel::PlayerShopHelper {

using RQFramework::player;

ETask<bool> OnGetShopItemListAsync() {
    return AskUnseen(C2G_GetShopItemList(), [](const G2C_GetShopItemList& answer) {
        player().UpdatePlayerAllShopData(answer.PlayerShopList);
    });
}

ETask<bool> OnShopBuyItemAsync(PlayerShopItem seen) {
    // The goods as the player saw them go along, so that the server can compare.
    return Ask(C2G_ShopBuyItem{.ShopId = seen.ShopId, .Seen = seen}, [](const auto&) {});
}

ETask<bool> OnRefreshNormalShopAsync() {
    return Ask(C2G_RefreshNormalShop(), [](const auto&) {});
}

}  // namespace EModel::PlayerShopHelper
