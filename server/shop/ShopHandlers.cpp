/*
 * Answers the client's requests about the shop and the welcome packs. The shop requests pass
 * through OpenShop, directly or by RefreshGoods, and so work on entries that match today's table.
 * Handlers change the player's records as they go and refuse when a rule is broken;
 * SessionComponent::Run then doesn't reach Save, so they undo nothing themselves.
 */
#include "server/shop/ShopHandlers.h"

#include <algorithm>
#include <tuple>

#include "config/server/GameCofigComponent.h"
#include "server/cards/CardData.h"
#include "server/items/Bag.h"
#include "server/messages/Recharge.h"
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
    // Has to come before the answer is put together, which carries the new refresh time and goods.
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
    // Seen is the offer as the client showed it. If 5 pieces for 100 gold have since become 5 for
    // 15 diamonds, the buyer is told before anything is paid. Without Seen nothing is compared.
    if (request.Seen && GoodsAndPrice(*request.Seen) != GoodsAndPrice(*entry)) Refuse("货架刚换过，请再看一眼");
    auto& cards = CardData(player.Change<PlayerBaseInfo>());

    if (entry->ShopType == freeShop) {
        // Plain buys are used up first: with limits 2 and 3, buys one and two raise BuyCount, the
        // next three raise AdBuyCount, and the sixth is refused. A BuyMaxCount of 0 rules out
        // advert buys too.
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
        // Without a limit above 0 he may buy on, and BuyCount stays as it is.
        if (entry->BuyMaxCount > 0) {
            if (entry->BuyCount >= entry->BuyMaxCount) Refuse("次数不足");
            entry->BuyCount += 1;
        }
    }
    AddItem(player, entry->RandomShopItemId, entry->RandomShopItemNum);
    // Free goods count as a purchase too.
    NoteDeed(player, Deed::Purchase);

    return {.Item = *entry, .TotalAdCount = cards.TotalAdCount};
}

// What a welcome pack brings on these of its three days.
G2C_GetPayFirstReward TakeWelcomeGifts(const C2G_GetPayFirstReward& request, PlayerRecords& player) {
    constexpr int64_t claimable = 1, claimed = 2;
    auto& account = player.Change<PlayerBaseInfo>();
    const auto packs = GameCofigComponent::Inst->GetPayFirstByType(request.PayFirstType);
    if (request.PayFirstType < 1 || request.PayFirstType > 3 || packs.empty()) Refuse("配置不存在");
    std::vector<int64_t>& states = request.PayFirstType == 1   ? account.PayFirst1
                                   : request.PayFirstType == 2 ? account.PayFirst2
                                                               : account.PayFirst3;
    // Needs the check above, since packs[0] must exist. Slot 0 is only there so that a day is its
    // own index.
    const std::string* const rewards[] = {nullptr, &packs[0]->Reward1, &packs[0]->Reward2, &packs[0]->Reward3};
    if (request.PayFirstDay.empty()) Refuse("奖励已领取");
    std::string award;
    for (const int32_t day : request.PayFirstDay) {
        // Slot 0 of the states opens the whole pack and slots 1 to 3 are the days: with {1, 2, 1,
        // 0} only day 2 can be taken. The size is tested before the slots are read.
        const bool open = day >= 1 && day <= 3 && states.size() > 3 && states[0] != 0 && states[day] == claimable;
        if (!open) Refuse("奖励已领取");
        // Marked at once, so that a day listed twice is refused, and the whole request with it.
        states[day] = claimed;
        // A reward of "0" is none, but its day still counts as claimed. Others are joined, "5:10"
        // and "7:1" to "5:10|7:1", and granted together after the loop.
        if (*rewards[day] != "0") award += (award.empty() ? "" : "|") + *rewards[day];
    }
    if (!award.empty()) Grant(player, DecodeItem2(award));
    return {
        .PayFirst1 = account.PayFirst1,
        .PayFirst2 = account.PayFirst2,
        .PayFirst3 = account.PayFirst3,
        .AwardStr = award,
    };
}

}  // namespace

void AddShopHandlers(Handlers& handlers) {
    handlers.Add(ListGoods);
    handlers.Add(ChangeGoods);
    handlers.Add(Buy);
    handlers.Add(TakeWelcomeGifts);
}

}  // namespace EModel
