/*
 * Puts the present enchantment beside the new one and lets the player decide between them or order
 * another. Both buttons go through Choose, which asks first unless he has switched that off, and
 * Decide sends the answer.
 */
#include "screens/items/EquipEncOptView.h"

#include "client/player/NetworkPlayerManager.h"
#include "client/player/requests/items/PlayerItemHelper.h"
#include "engine/ui/Label.h"
#include "engine/ui/Toggle.h"
#include "screens/items/Enchantment.h"

using namespace RQFramework;
using namespace engine;

void EquipEncOptView::Awake() {
    Get<Toggle>("PopupTog").OnChange([this](bool on) { noPopupTips_ = on; });
    OnTap("EncSaveBtn", [this] { Choose(TakeNew); });
    OnTap("EncCloseBtn", [this] { Choose(StayWithOld); });
    OnTap("PopupCancelBtn", [this] { Get<SceneObject>("PopupObj").SetActive(false); });
}

void EquipEncOptView::Show(int64_t equipId, EnchantWish& wish) {
    equipId_ = equipId;
    Open();
    // Hides a question left open from the last time.
    Get<SceneObject>("PopupObj").SetActive(false);
    // The piece must be in the bag, with both enchantments filled, as ShowEnchantment needs a text
    // that isn't empty.
    const auto& piece = *player().GetPlayerItemDataByUid(equipId);
    ShowEnchantment(Get<KeyList>("current"), piece.EncInfo);
    ShowEnchantment(Get<KeyList>("temp"), piece.EncTempInfo);
    Get<SceneObject>("order").GetOrAdd<EnchantOrder>().Show(equipId, wish);
}

void EquipEncOptView::Choose(Choice choice) {
    // Show doesn't reset this, so the wish not to be asked holds for later pieces too.
    if (noPopupTips_) {
        Decide(choice);
        return;
    }
    Get<SceneObject>("PopupObj").SetActive(true);
    Get<Label>("popupTxt")
        .SetText(choice == TakeNew ? "换成新的附魔？\n现在的附魔会消失。" : "留着现在的附魔？\n新的附魔会消失。");
    // Bound on each call, so that confirming sends the choice the text has just named. Cancelling
    // merely hides the popup and sends nothing.
    OnTap("PopupConfirmBtn", [this, choice] { Decide(choice); });
}

void EquipEncOptView::Decide(Choice choice) {
    AskOnce([=, this] { return EModel::PlayerItemHelper::EquipEncOptAsync(equipId_, choice); });
}
