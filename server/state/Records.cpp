/*
 * Builds what the client gets from the saved account and bag, working on copies so that the
 * records stay unchanged.
 */
#include "server/state/Records.h"

namespace EModel {
namespace {

PlayerItemData ItemMessage(const ItemEntity& item) {
    PlayerItemData message;
    message.Id = item.Id;
    message.Itemid = item.ItemId;
    message.ItemNum = item.ItemNum;
    // A plain stack has no Equip, and its message keeps the defaults for these fields.
    if (item.Equip) engine::CopyFields(*item.Equip, message);
    return message;
}

}  // namespace

PlayerBaseDataServer ToMessage(const PlayerBaseInfo& info) {
    PlayerBaseDataServer message = info;
    // These two are the server's own.
    message.LastHookTime = 0;
    message.CallToday = 0;
    return message;
}

std::vector<PlayerItemData> ToMessage(const PlayerItemInfo& bag) {
    std::vector<PlayerItemData> items;
    for (const ItemEntity& item : bag.Items) items.push_back(ItemMessage(item));
    return items;
}

}  // namespace EModel
