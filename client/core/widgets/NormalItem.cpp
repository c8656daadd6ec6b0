/*
 * Fills an item slot from the item's configuration. Show and ShowSelect both end in
 * ShowSelectAndLock, which hides the slot when there is no such item and otherwise sets pictures,
 * count, marks and button.
 */
#include "client/core/widgets/NormalItem.h"

#include <fmt/format.h>

#include "client/core/Pictures.h"
#include "config/client/ConfigManager.h"
#include "engine/base/Log.h"

using namespace RQFramework;

void NormalItem::Show(int itemId, int count, Tapped action) {
    ShowSelectAndLock(itemId, count, false, false, std::move(action));
}

void NormalItem::ShowSelect(int itemId, int count, bool selected, Tapped action) {
    // Asked before the action is moved away, after which its state is unspecified.
    const bool canTap = action != nullptr;
    ShowSelectAndLock(itemId, count, selected, false, std::move(action));
    // Overrides what ShowSelectAndLock has just set: here a selected slot can be tapped too, if it
    // has an action.
    if (auto* button = Owner().Get<engine::Button>()) button->SetEnabled(canTap);
}

void NormalItem::ShowSelectAndLock(int itemId, int count, bool selected, bool locked, Tapped action) {
    const config::Item* const item = itemId < 1 ? nullptr : ConfigManager::Instance().GetItemDataByID(itemId);
    if (!item && itemId >= 1) engine::log::Error("道具id为{}的配置不存在", itemId);
    // Switches the slot on again too, as it may have been hidden by an earlier call.
    Owner().SetActive(item != nullptr);
    if (!item) return;

    Img->SetSprite(GetSprite("ItemIcon", item->Icon));
    if (auto* ground = Owner().Get<engine::Image>()) ground->SetSprite(GetQualitySprite("ItemBg", item->Quality));
    BorderImg->SetSprite(GetQualitySprite("ItemBorder", item->Quality));
    SetNum(count < 1 ? "" : fmt::to_string(count));
    if (SelectImg) SelectImg->SetActive(selected);
    if (LockImg) LockImg->SetActive(locked);
    if (auto* button = Owner().Get<engine::Button>()) {
        button->SetEnabled(action && !selected);
        button->OnClick(std::move(action));
    }
}

void NormalItem::SetNum(std::string text) {
    NumTxt->SetText(std::move(text));
}
