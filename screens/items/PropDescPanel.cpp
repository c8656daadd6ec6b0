/*
 * Fills the panel with one item's picture, name, kind and text from the tables, or hides it again
 * if the id is unknown.
 */
#include "screens/items/PropDescPanel.h"

#include <fmt/format.h>

#include "client/core/ui/UITextHelp.h"
#include "client/core/widgets/NormalItem.h"
#include "config/client/ConfigManager.h"

using namespace RQFramework;
using engine::Label;

void PropDescPanel::OnShow(const UINotification& opened) {
    const auto [id, count] = opened.Get<UINotifEnum::OPEN_ITEM_SHOW_DETAIL>();
    const config::Item* const item = ConfigManager::Instance().GetItemDataByID(id);
    if (!item) return Hide();
    Get<NormalItem>("ItemImg").Show(id, 0);
    Get<Label>("ItemNameTxt").SetText(item->Name);
    Get<Label>("ItemTypeTxt").SetText(std::string(UITextHelp::GetItemTypeText(item->Type2)));
    Get<Label>("ItemDescTxt").SetText(item->Conditiontext);
    Get<Label>("ItemNumTxt").SetText(fmt::format("数量 {}", count));
    // The number shows only for items whose Overlap is 1, and a count of 0 hides it for them too.
    Get<Label>("ItemNumTxt").Owner().SetActive(item->Overlap == 1 && count > 0);
}
