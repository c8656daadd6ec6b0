#include "server/state/Records.h"

namespace EModel {

PlayerBaseDataServer ToMessage(const PlayerBaseInfo& info) {
    PlayerBaseDataServer message = info;
    // The card battle's data is large and travels only in the answers that need it; the other two are the server's own.
    message.ZodiRuvuData.reset();
    message.LastHookTime = 0;
    message.CallToday = 0;
    return message;
}

PlayerItemData ToMessage(const ItemEntity& item) {
    PlayerItemData message;
    message.Id = item.Id;
    message.Itemid = item.ItemId;
    message.ItemNum = item.ItemNum;
    if (item.Equip) engine::CopyFields(*item.Equip, message);
    return message;
}

}  // namespace EModel
