/*
 * Shows the details of a piece or of a kind of equipment, depending on what the notification
 * brings. Both ways share the picture, name and level from ShowKind and part only for the facts.
 */
#include "screens/items/EquipDescPanel.h"

#include <fmt/format.h>

#include "client/core/widgets/NormalItem.h"
#include "client/player/NetworkPlayerManager.h"
#include "config/client/ConfigManager.h"
#include "screens/items/EquipFacts.h"

using namespace RQFramework;
using namespace engine;

void EquipDescPanel::OnShow(const UINotification& opened) {
    const auto& tables = ConfigManager::Instance();
    // Either a piece that he owns or a kind of equipment.
    const auto uid = opened.Get<UINotifEnum::OPEN_EQUIP_SHOW_DETAIL_AFTER_GET>();
    const int id = opened.Get<UINotifEnum::OPEN_EQUIP_SHOW_DETAIL_BEFORE_GET>();
    const auto* const piece = NetworkPlayerManager::Instance().GetPlayerItemDataByUid(uid);
    // An owned piece decides its own kind, and the id from the notification counts only when no
    // piece was found. If neither leads to a known item, the panel hides again.
    const config::Item* const kind = tables.GetItemDataByID(piece ? piece->Itemid : id);
    if (!kind) return Hide();
    ShowKind(*kind);
    const KeyList& keys = *Owner().Get<KeyList>();
    // Only a piece has drawn stats to show; a mere kind gets the facts for unknown ones.
    piece ? ShowEquipFacts(keys, *piece) : ShowUnknownEquipFacts(keys, *kind);
}

void EquipDescPanel::ShowKind(const config::Item& kind) const {
    Get<NormalItem>("ItemImg").Show(kind.ID, 0);
    Get<Label>("ItemNameTxt").SetText(kind.Name);
    Get<Label>("ItemLevelTxt").SetText(fmt::format("等级{}", kind.Usedlv));
}
