// His items, equipment, troops and skill books.
#include <algorithm>
#include <tuple>

#include "client/core/UIModuleSystem.h"
#include "client/player/NetworkPlayerManager.h"

namespace RQFramework {
namespace {

using EModel::PlayerItemData;
using ItemList = NetworkPlayerManager::List<PlayerItemData>;

constexpr int equipment = 2;

void Store(Records<&PlayerItemData::Id>& items, const PlayerItemData& item) {
    if (item.ItemNum > 0)
        items.Put(item);
    else
        items.Remove(item.Id);
}

const config::Item& RowOf(const PlayerItemData* item) {
    return ConfigManager::Instance().ItemDict.At(item->Itemid);
}

}  // namespace

void NetworkPlayerManager::UpdatePlayerAllItemData(std::vector<PlayerItemData> items) {
    PlayerItemDic.Assign(std::move(items));
    Notify(UINotifEnum::UPDATE_PLAYER_ALL_ITEM_DATA);
}

void NetworkPlayerManager::UpdatePlayerItemData(const PlayerItemData& item) {
    Store(PlayerItemDic, item);
    Notify(UINotifEnum::UPDATE_PLAYER_ITEM_DATA, int64_t{item.Id});
}

void NetworkPlayerManager::UpdatePlayerItemData(const std::vector<PlayerItemData>& items) {
    for (const auto& item : items) Store(PlayerItemDic, item);
    Notify(UINotifEnum::UPDATE_PLAYER_ITEM_DATA);
}

const PlayerItemData* NetworkPlayerManager::GetPlayerItemDataById(int itemId) const {
    const auto found = std::ranges::find(PlayerItemDic, itemId, &PlayerItemData::Itemid);
    return found == PlayerItemDic.end() ? nullptr : &*found;
}

int NetworkPlayerManager::GetEquipNumByQuality(int quality) const {
    return static_cast<int>(std::ranges::count_if(PlayerItemDic, [=](const PlayerItemData& item) {
        const auto* row = ConfigManager::Instance().GetItemDataByID(item.Itemid);
        return row && row->Type == equipment && row->Quality >= quality;
    }));
}

ItemList NetworkPlayerManager::SortBagItemList(BagItemType tab) const {
    ItemList items;
    for (const auto& item : PlayerItemDic) {
        const auto& row = RowOf(&item);
        if (row.Bagshow != 1 || row.Type != 1) continue;
        if (tab == BagItemType::All || row.Type2 == static_cast<int>(tab)) items.push_back(&item);
    }
    std::ranges::stable_sort(items, {}, [](const PlayerItemData* item) {
        const auto& row = RowOf(item);
        return std::tuple(-row.Quality, -row.Type2, row.ID);
    });
    return items;
}

ItemList NetworkPlayerManager::SortEquipListByType(EquipType type) const {
    ItemList items;
    for (const auto& item : PlayerItemDic) {
        const auto& row = RowOf(&item);
        if (row.Type != equipment) continue;
        if (type == EquipType::Default || row.Type2 == static_cast<int>(type)) items.push_back(&item);
    }
    std::ranges::stable_sort(items, {}, [](const PlayerItemData* item) {
        return std::tuple(-RowOf(item).Quality, -item->Level, item->Itemid);
    });
    return items;
}

ItemList NetworkPlayerManager::SortEquipListByTypeExceptHeroEquip(EquipType type) const {
    auto items = SortEquipListByType(type);
    std::erase_if(items, [&](const PlayerItemData* item) { return GetEquipOwner(item->Id) != 0; });
    return items;
}

int NetworkPlayerManager::GetEquipOwner(int64_t uid) const {
    for (const auto& hero : PlayerHeroDic) {
        if (std::ranges::find(hero.EquipList, uid) != hero.EquipList.end()) return hero.HeroId;
    }
    return 0;
}

void NetworkPlayerManager::UpDataServerPlayerBuduiDataList(const std::vector<EModel::PlayerBuduiData>& troops) {
    for (const auto& troop : troops) PlayerBuduiDic.Put(troop);
}

EModel::PlayerBuduiData NetworkPlayerManager::GeBuduiDataById(int troopId) const {
    const auto* troop = PlayerBuduiDic.Find(troopId);
    return troop ? *troop : EModel::PlayerBuduiData{.BuduiLevel = 1};
}

void NetworkPlayerManager::SetChangerPlayerSkillBookDataDict(const std::vector<EModel::PlayerSkillData>& books) {
    for (auto book : books) {
        if (const auto* levels = ConfigManager::Instance().GetSkillIDList(book.SkillId))
            book.Level = std::min(book.Level, static_cast<int32_t>(levels->size()));
        playerSkillBookDataDict.Put(book);
    }
}

}  // namespace RQFramework
