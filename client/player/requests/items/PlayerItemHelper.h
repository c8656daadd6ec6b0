// Using, selling and improving what is in the bag.
#pragma once

#include <vector>

#include "framework/ETask.h"
#include "server/messages/PlayerData.h"

namespace EModel::PlayerItemHelper {

ETask<bool> OnGetItemListAsync();

// Shows what it brought. From some packs the player picks: an item of its contents and how often, as many as he opens.
ETask<bool> OnUseItemAsync(int64_t uid, int count, std::vector<NormalItem> picks = {});
ETask<bool> OnDecompostItemAsync(std::vector<NormalItem> items);

// With so many of an item that gives equipment experience.
ETask<bool> EquipLvlupAsync(int64_t equipId, int costItemId, int costItemNum);
// Buys the next level.
ETask<bool> EquipStarupAsync(int64_t equipId);
// lockState 1 keeps the kind of the enchantment it has.
ETask<bool> EquipEncAsync(int64_t equipId, int encType, int lockState);
// Takes the new enchantment (1) or stays with the old one (2).
ETask<bool> EquipEncOptAsync(int64_t equipId, int encOptType);

}  // namespace EModel::PlayerItemHelper
