/*
 * Lists the bag, opens packs and sells items. A request names an entry of the bag by its unique
 * id, and the entry leads to the row in the item table that decides what may be done with it.
 * Using and selling both check first, then take the items with PayFrom, and then give what they
 * bring with Grant. What a pack holds is worked out by Contents, which leaves the player's own
 * choices to Picked.
 */
#include "server/items/ItemHandlers.h"

#include <algorithm>

#include "config/rules/SalePrice.h"
#include "config/server/GameCofigComponent.h"
#include "server/heroes/Heroes.h"
#include "server/items/Bag.h"
#include "server/messages/Item.h"

namespace EModel {
namespace {

// What happens when an item is used (Item.Used).
enum class Use { None, Pack, RandomItem, Choice, RandomGroup };

// So many picks from the pack's own goods, one for each pack that is opened.
ItemCounts Picked(const ItemCounts& goods, const std::vector<NormalItem>& picks, int32_t packs) {
    ItemCounts picked;
    for (const NormalItem& pick : picks) {
        // The packs still without a pick are the limit, so the rest can't fall below 0. Of 5
        // packs, picks of 2 and 3 leave none; 2 and 2 leave one, which is refused below.
        CheckCount(pick.ItemNum, packs);
        packs -= pick.ItemNum;
        const auto offered = std::ranges::find(goods, pick.ItemId, &ItemCounts::value_type::first);
        if (offered == goods.end()) Refuse("所选物品不在礼包中");
        ConfigHelper::AddTo(picked, Times({*offered}, pick.ItemNum));
    }
    if (packs != 0) Refuse("请选择与数量相符的物品");
    return picked;
}

ItemCounts Contents(const config::Item& row, const C2G_UseItem& request) {
    ItemCounts contents;
    switch (static_cast<Use>(row.Used)) {
        case Use::Pack:
            // A pack's goods are written like a cost, without the type that the goods to choose
            // from carry.
            return Times(DecodeItem(row.Ids), request.ItemNum);
        case Use::Choice:
            return Picked(DecodeItem2(row.Ids), request.SelectItems, request.ItemNum);
        case Use::RandomItem:
            // Each pack gets a roll of its own, and one without a drop adds nothing.
            for (int32_t i = 0; i < request.ItemNum; ++i) {
                if (const auto drop = GameCofigComponent::GetDropItem(row.Ids))
                    ConfigHelper::AddTo(contents, {{drop->ItemId, drop->ItemNum}});
            }
            break;
        case Use::RandomGroup:
            for (int32_t i = 0; i < request.ItemNum; ++i) {
                const auto group = GameCofigComponent::GetDropItem2(row.Ids);
                for (const DropItem& drop : group.value_or(DropItems()).Items)
                    ConfigHelper::AddTo(contents, {{drop.ItemId, drop.ItemNum}});
            }
            break;
        default:
            break;
    }
    // Reached with a use that isn't known, or when no roll brought anything.
    if (contents.empty()) Refuse("物品无法使用");
    return contents;
}

G2C_UseItem UseItem(const C2G_UseItem& request, PlayerRecords& player) {
    CheckCount(request.ItemNum);
    const ItemEntity* item = FindItem(player, request.ItemId);
    if (!item) Refuse("物品不存在");
    const config::Item* row = GameCofigComponent::Inst->GetItemDataDictByID(item->ItemId);
    if (!row || row->Used == static_cast<int>(Use::None)) Refuse("物品配置不存在");
    // The level is asked before anything is taken from the bag.
    if (player.Get<PlayerBaseInfo>().PlayerLevel < row->Usedlv) Refuse("等级不足");

    PayFrom(player, request.ItemId, request.ItemNum, "物品不存在");
    const ItemCounts contents = Contents(*row, request);
    // The same contents are granted and reported. Rolling again for the answer would show other
    // goods than he got.
    Grant(player, contents);
    return {.AwardStr = ConfigHelper::EncodeItem2(contents)};
}

G2C_DecomposeItem SellItems(const C2G_DecomposeItem& request, PlayerRecords& player) {
    // One entry is sold to the end before the next is looked at, so an entry named twice is
    // checked the second time against what is left.
    for (const NormalItem& sold : request.Items) {
        CheckCount(sold.ItemNum);
        const ItemEntity* item = FindItem(player, sold.ItemId);
        if (!item) Refuse("物品不存在");
        const config::Item* row = GameCofigComponent::Inst->GetItemDataDictByID(item->ItemId);
        if (!row) Refuse("物品配置不存在");
        // Both checks stand before PayFrom, so what he wears or has locked isn't taken.
        if (item->Equip && IsWorn(player, item->Id)) Refuse("已穿戴，无法分解");
        if (item->Equip && item->Equip->Lock != 0) Refuse("装备已锁定，无法分解");

        PayFrom(player, sold.ItemId, sold.ItemNum, "物品不存在");
        Grant(player, Times({{Currency::Gold, config::SaleGold(row->Quality)}}, sold.ItemNum));
        if (item->Equip) AddItem(player, config::equipmentEssence, config::SaleEssence(row->Quality));
    }
    return {};
}

G2C_GetItemList ListItems(const C2G_GetItemList&, PlayerRecords& player) {
    return {.ItemList = ToMessage(player.Get<PlayerItemInfo>())};
}

}  // namespace

void AddItemHandlers(Handlers& handlers) {
    handlers.Add(ListItems);
    handlers.Add(UseItem);
    handlers.Add(SellItems);
}

}  // namespace EModel
