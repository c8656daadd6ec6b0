/*
 * Loads the bag and sends what the player does with his items. The list request replaces nothing
 * by itself but hands the answer to the player's data. The equipment requests share TellScreens,
 * which names the changed piece, while using an item opens the award panel with what the answer
 * brought.
 */
#include "client/player/requests/items/PlayerItemHelper.h"

#include "client/player/NetworkPlayerManager.h"
#include "client/player/requests/Ask.h"
#include "server/messages/Item.h"

namespace EModel::PlayerItemHelper {

using RQFramework::player;
namespace {

// Called from the answer handlers, so the notice goes out only when an answer is handled.
void TellScreens(int64_t equipId) {
    Notify(UINotifEnum::UPDATE_PLAYER_ITEM_DATA, int64_t{equipId});
}

}  // namespace

ETask<bool> OnGetItemListAsync() {
    return AskUnseen(C2G_GetItemList(),
                     [](const G2C_GetItemList& answer) { player().UpdatePlayerAllItemData(answer.ItemList); });
}

ETask<bool> OnUseItemAsync(int64_t uid, int count, std::vector<NormalItem> picks) {
    // The picks are moved into the request; by default they are empty, for items without a choice.
    return Ask(C2G_UseItem{.ItemId = uid, .ItemNum = count, .SelectItems = std::move(picks)},
               [](const G2C_UseItem& answer) { Notify(UINotifEnum::OPEN_AWARD_PANEL, answer.AwardStr); });
}

ETask<bool> OnDecompostItemAsync(std::vector<NormalItem> items) {
    // The answer is not used, and no screen is told from here.
    return Ask(C2G_DecomposeItem{.Items = std::move(items)}, [](const auto&) {});
}

ETask<bool> EquipLvlupAsync(int64_t equipId, int costItemId, int costItemNum) {
    return Ask(C2G_EquipLvlup{.EquipId = equipId, .CostItemId = costItemId, .CostItemNum = costItemNum},
               [=](const auto&) { TellScreens(equipId); });
}

ETask<bool> EquipStarupAsync(int64_t equipId) {
    return Ask(C2G_EquipStarUp{.EquipId = equipId}, [=](const auto&) { TellScreens(equipId); });
}

ETask<bool> EquipEncAsync(int64_t equipId, int encType, int lockState) {
    // The lock state travels as LockType.
    return Ask(C2G_EquipEnc{.EquipId = equipId, .EncType = encType, .LockType = lockState},
               [=](const auto&) { TellScreens(equipId); });
}

ETask<bool> EquipEncOptAsync(int64_t equipId, int encOptType) {
    return Ask(C2G_EquipEncOpt{.EquipId = equipId, .EncOptType = encOptType},
               [=](const auto&) { TellScreens(equipId); });
}

}  // namespace EModel::PlayerItemHelper
