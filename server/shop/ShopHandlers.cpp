#include "server/shop/ShopHandlers.h"

#include <algorithm>
#include <tuple>

#include "config/server/GameCofigComponent.h"
#include "server/cards/CardData.h"
#include "server/items/Bag.h"
#include "server/messages/Shop.h"
#include "server/shop/Shop.h"
#include "server/tasks/Deeds.h"

namespace EModel {
namespace {

G2C_GetShopItemList ListGoods(const C2G_GetShopItemList&, PlayerRecords& player) {
    return {.PlayerShopList = OpenShop(player).ShopList};
}

// The client asks for this once an advert was watched.
G2C_RefreshNormalShop ChangeGoods(const C2G_RefreshNormalShop&, PlayerRecords& player) {
    RefreshGoods(player);
    return {
        .Data = CardData(player.Change<PlayerBaseInfo>()),
        .PlayerShopList = player.Get<PlayerShopInfo>().ShopList,
    };
}

auto GoodsAndPrice(const PlayerShopItem& entry) {
    return std::tuple(entry.RandomShopItemId, entry.RandomShopItemNum, entry.RandomCostItemId, entry.RandomCostItemNum);
}

G2C_ShopBuyItem Buy(const C2G_ShopBuyItem& request, PlayerRecords& player) {
    auto& entries = OpenShop(player).ShopList;
    const auto entry = std::ranges::find(entries, request.ShopId, &PlayerShopItem::ShopId);
    if (entry == entries.end()) Refuse("物品配置不存在");
    if (request.Seen && GoodsAndPrice(*request.Seen) != GoodsAndPrice(*entry)) Refuse("货架刚换过，请再看一眼");
    auto& cards = CardData(player.Change<PlayerBaseInfo>());

    if (entry->ShopType == freeShop) {
        if (entry->BuyCount < entry->BuyMaxCount) {
            entry->BuyCount += 1;
        } else if (entry->BuyMaxCount > 0 && entry->AdBuyCount < entry->AdBuyMaxCount) {
            entry->AdBuyCount += 1;
            cards.TotalAdCount += 1;
        } else {
            Refuse("次数不足");
        }
    } else {
        Pay(player, {{entry->RandomCostItemId, entry->RandomCostItemNum}}, "货币不足");
        if (entry->BuyMaxCount > 0) {
            if (entry->BuyCount >= entry->BuyMaxCount) Refuse("次数不足");
            entry->BuyCount += 1;
        }
    }
    AddItem(player, entry->RandomShopItemId, entry->RandomShopItemNum);
    NoteDeed(player, Deed::Purchase);

    return {.Item = *entry, .TotalAdCount = cards.TotalAdCount};
}

}  // namespace

void AddShopHandlers(Handlers& handlers) {
    handlers.Add(ListGoods);
    handlers.Add(ChangeGoods);
    handlers.Add(Buy);
}

}  // namespace EModel
