/*
 * Filters and sorts the player's items for the bag and equipment screens, and finds out who wears
 * a piece. Each list is made anew from PlayerItemDic and holds pointers into it, so it is for use
 * at once and not for keeping across changes of the items. An item whose row is missing from the
 * tables is dropped before sorting, which the sorting relies on.
 */
#include "client/player/Bag.h"

#include <algorithm>
#include <tuple>

#include "client/core/UIModuleSystem.h"
#include "client/player/NetworkPlayerManager.h"
#include "config/client/ConfigManager.h"
#include "config/rules/ItemKinds.h"

namespace RQFramework {
namespace {

using EModel::PlayerItemData;
using ItemList = List<PlayerItemData>;

// Of an item in one of these lists. What the tables don't know any more stays in his save, but out of the lists.
const config::Item& RowOf(const PlayerItemData* item) {
    return ConfigManager::Instance().ItemDict.At(item->Itemid);
}

}  // namespace

int CountOf(int itemId) {
    // Gold and diamonds are kept in fields of the account, so they are answered before the items
    // are searched.
    if (itemId == EModel::Currency::Gold) return player().PlayerBaseData.Money;
    if (itemId == EModel::Currency::Diamonds) return player().PlayerBaseData.Crystal;
    const auto* item = player().GetPlayerItemDataById(itemId);
    return item ? item->ItemNum : 0;
}

int GetEquipNumByQuality(int quality) {
    // Counts pieces, not their ItemNum: asked for 3, it takes those of quality 3, 4 and above.
    return static_cast<int>(std::ranges::count_if(player().PlayerItemDic, [=](const PlayerItemData& item) {
        const auto* row = ConfigManager::Instance().GetItemDataByID(item.Itemid);
        return row && row->Type == config::Equipment && row->Quality >= quality;
    }));
}

ItemList SortBagItemList(BagItemType tab) {
    ItemList items;
    for (const auto& item : player().PlayerItemDic) {
        const auto* row = ConfigManager::Instance().GetItemDataByID(item.Itemid);
        if (!row || row->Bagshow != 1 || row->Type != config::PlainItem) continue;
        if (tab == BagItemType::All || row->Type2 == static_cast<int>(tab)) items.push_back(&item);
    }
    // Negated keys put the highest first while the ID still rises: quality 4 comes before 3,
    // within it the higher Type2, and then the lower ID.
    std::ranges::stable_sort(items, {}, [](const PlayerItemData* item) {
        const auto& row = RowOf(item);
        return std::tuple(-row.Quality, -row.Type2, row.ID);
    });
    return items;
}

ItemList SortEquipListByType(EquipType type) {
    ItemList items;
    for (const auto& item : player().PlayerItemDic) {
        const auto* row = ConfigManager::Instance().GetItemDataByID(item.Itemid);
        if (!row || row->Type != config::Equipment) continue;
        if (type == EquipType::Default || row->Type2 == static_cast<int>(type)) items.push_back(&item);
    }
    // Among equal quality the higher level comes first, then the lower Itemid. Two alike in all
    // three keep the order of the dictionary, so the list doesn't jump between calls.
    std::ranges::stable_sort(items, {}, [](const PlayerItemData* item) {
        return std::tuple(-RowOf(item).Quality, -item->Level, item->Itemid);
    });
    return items;
}

ItemList SortEquipListByTypeExceptHeroEquip(EquipType type) {
    auto items = SortEquipListByType(type);
    // Takes the piece's own Id, not its Itemid, since several pieces can share one Itemid and only
    // one of them be worn.
    std::erase_if(items, [&](const PlayerItemData* item) { return GetEquipOwner(item->Id) != 0; });
    return items;
}

int GetEquipOwner(int64_t uid) {
    for (const auto& hero : player().PlayerHeroDic) {
        if (std::ranges::find(hero.EquipList, uid) != hero.EquipList.end()) return hero.HeroId;
    }
    return 0;
}

}  // namespace RQFramework
