/*
 * Keeps a player's shop in step with the shop table. OpenShop builds the list anew from the rows
 * and takes over counts and drawn goods from the old one. RefreshGoods starts from that list,
 * clears counters, draws other goods and sets the time of the next refresh. Cells of the table are
 * texts with parts between colons, and a wrong number of parts throws.
 */
#include "server/shop/Shop.h"

#include <fmt/format.h>

#include <algorithm>
#include <stdexcept>

#include "config/server/GameCofigComponent.h"
#include "engine/base/Random.h"
#include "engine/base/Text.h"
#include "server/cards/CardData.h"
#include "server/items/Bag.h"

namespace EModel {
namespace {

using engine::Random;

std::vector<int> Numbers(const config::Shop& row, std::string_view cell, size_t count) {
    auto numbers = engine::ParseInts(cell, ':');
    // Callers index the result unchecked, so the number of parts must be exact: "5:10" passes for
    // a count of 2 and throws for 3.
    if (numbers.size() != count) throw std::runtime_error(fmt::format("商店配置错误 id:{} {}", row.Id, cell));
    return numbers;
}

// One of the row's "item:gold each:diamonds each", for gold or diamonds as luck has it.
void DrawGoods(const config::Shop& row, PlayerShopItem& entry) {
    const auto goods = Numbers(row, Random::Pick(engine::Split(row.Item, '|')), 3);
    const auto range = Numbers(row, row.Num, 2);
    const bool forGold = Random::Int(1, 100) >= 50;
    entry.RandomShopItemId = goods[0];
    entry.RandomShopItemNum = Random::Int(range[0], range[1]);
    entry.RandomCostItemId = forGold ? Currency::Gold : Currency::Diamonds;
    // The price is for the whole lot: with "7:20:3" and 5 pieces it is 100 gold or 15 diamonds.
    entry.RandomCostItemNum = entry.RandomShopItemNum * (forGold ? goods[1] : goods[2]);
}

PlayerShopItem NewEntry(const config::Shop& row) {
    PlayerShopItem entry{.ShopId = row.Id, .ShopType = row.ShopType};
    if (row.ShopType == freeShop) {
        // Here "2:3" means two buys a day and three more for adverts.
        const auto limit = Numbers(row, row.Limit, 2);
        entry.ResetType = static_cast<int32_t>(ShopReset::Daily);
        entry.BuyMaxCount = limit[0];
        entry.AdBuyMaxCount = limit[1];
    } else if (row.Limit != "0") {
        // Here the first part is a ShopReset: "2:5" gives a weekly reset and five buys.
        const auto limit = Numbers(row, row.Limit, 2);
        entry.ResetType = limit[0];
        entry.BuyMaxCount = limit[1];
    }
    // OpenShop fills in the goods of this kind, whose cells have another form than the code below
    // accepts.
    if (row.ShopType == randomShop) return entry;

    entry.RandomShopItemId = Numbers(row, row.Item, 1)[0];
    entry.RandomShopItemNum = Numbers(row, row.Num, 1)[0];
    if (row.ShopType == freeShop) return entry;

    const auto price = Numbers(row, row.Money, 2);
    entry.RandomCostItemId = price[0];
    entry.RandomCostItemNum = price[1];
    return entry;
}

}  // namespace

PlayerShopInfo& OpenShop(PlayerRecords& player) {
    auto& shop = player.Change<PlayerShopInfo>();
    std::vector<PlayerShopItem> entries;
    for (const config::Shop& row : GameCofigComponent::Inst->GetShopDatas()) {
        PlayerShopItem& entry = entries.emplace_back(NewEntry(row));
        const auto old = std::ranges::find(shop.ShopList, row.Id, &PlayerShopItem::ShopId);
        // A row that changed its kind counts as new, so that counts and goods of the old kind
        // don't carry over.
        const bool known = old != shop.ShopList.end() && old->ShopType == row.ShopType;
        if (known) {
            entry.BuyCount = old->BuyCount;
            entry.AdBuyCount = old->AdBuyCount;
        }
        if (row.ShopType != randomShop) continue;
        // Goods that the tables don't know any more would shut the shop.
        if (known && GameCofigComponent::Inst->ItemDict.Find(old->RandomShopItemId)) {
            entry.RandomShopItemId = old->RandomShopItemId;
            entry.RandomShopItemNum = old->RandomShopItemNum;
            entry.RandomCostItemId = old->RandomCostItemId;
            entry.RandomCostItemNum = old->RandomCostItemNum;
        } else {
            DrawGoods(row, entry);
        }
    }
    // Replaced only after the last row, since old points into the former list; if a row throws,
    // that list is still whole.
    shop.ShopList = std::move(entries);
    return shop;
}

void ResetBuyCount(PlayerShopInfo& shop, ShopReset reset) {
    for (PlayerShopItem& entry : shop.ShopList) {
        if (entry.ResetType == static_cast<int32_t>(reset)) entry.BuyCount = entry.AdBuyCount = 0;
    }
}

void RefreshGoods(PlayerRecords& player) {
    // Comes first, so that entries of removed rows are gone before ShopDict is asked for them.
    auto& shop = OpenShop(player);
    // Touches only entries with this ResetType; daily, weekly and monthly counts go on.
    ResetBuyCount(shop, ShopReset::WithTheGoods);
    for (PlayerShopItem& entry : shop.ShopList) {
        if (entry.ShopType == randomShop) DrawGoods(GameCofigComponent::Inst->ShopDict.At(entry.ShopId), entry);
    }
    CardData(player.Change<PlayerBaseInfo>()).ShopRefreshTime = NextShopRefresh();
}

}  // namespace EModel
