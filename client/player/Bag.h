// What the bag and the equipment screens list.
#pragma once

#include <cstdint>

#include "client/player/Records.h"
#include "server/messages/PlayerData.h"

namespace RQFramework {

// The tabs of the bag, by Item.Type2.
enum class BagItemType { Default = 0, All = 1, Material = 2, Piece = 3, Cost = 4 };
// What a piece of equipment is, by Item.Type2.
enum class EquipType { Default = 0, NECKLACE = 2, WEAPON = 3, CLOTHES = 4, SHOES = 5 };

// How many he has of an item; gold and the like are counted too.
int CountOf(int itemId);

List<EModel::PlayerItemData> SortBagItemList(BagItemType tab);
List<EModel::PlayerItemData> SortEquipListByType(EquipType type);
List<EModel::PlayerItemData> SortEquipListByTypeExceptHeroEquip(EquipType type);
int GetEquipNumByQuality(int quality);  // this good or better
// The hero who wears it, or 0.
int GetEquipOwner(int64_t uid);

}  // namespace RQFramework
