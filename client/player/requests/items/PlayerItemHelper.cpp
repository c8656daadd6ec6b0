#include "client/player/requests/items/PlayerItemHelper.h"

#include "client/player/requests/Ask.h"
#include "server/messages/Item.h"

namespace EModel::PlayerItemHelper {

ETask<bool> OnGetItemListAsync() {
    return AskUnseen(C2G_GetItemList(),
                     [](const G2C_GetItemList& answer) { player().UpdatePlayerAllItemData(answer.ItemList); });
}

ETask<bool> OnUseItemAsync(int64_t uid, int count) {
    return Ask(C2G_UseItem{.ItemId = uid, .ItemNum = count},
               [](const G2C_UseItem& answer) { Notify(UINotifEnum::OPEN_AWARD_PANEL, answer.AwardStr); });
}

}  // namespace EModel::PlayerItemHelper
