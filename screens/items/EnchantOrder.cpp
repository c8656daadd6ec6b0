/*
 * Lets the player set the grade and the lock of an enchantment, shows the price and sends the
 * request. The choices are written straight into the caller's EnchantWish through wish_, and after
 * each change ShowOrder works out the text and the price again. Show has to come first, because it
 * supplies the piece and the wish.
 */
#include "screens/items/EnchantOrder.h"

#include <fmt/format.h>

#include "client/core/UIModuleSystem.h"
#include "client/core/ui/SplitUtil.h"
#include "client/player/NetworkPlayerManager.h"
#include "client/player/requests/items/PlayerItemHelper.h"
#include "config/client/ConfigManager.h"
#include "engine/assets/Assets.h"
#include "engine/ui/Dropdown.h"
#include "engine/ui/Image.h"
#include "screens/items/Enchantment.h"
#include "screens/items/Price.h"

using namespace RQFramework;
using namespace engine;

void EnchantOrder::Awake() {
    Get<Dropdown>("grade").OnChange([this](int choice) {
        wish_->grade = choice + 1;
        ShowOrder();
    });
    OnTap("lockBtn", [this] {
        wish_->locked = !wish_->locked;
        ShowOrder();
    });
    OnTap("EncBtn", [this] { Enchant(); });
    // A price that he can't pay leads to the shop.
    UIModuleSystem::Instance().RegisterEvent(UINotifEnum::UPDATE_MAIN_RES, *this, [this](const auto&) { ShowOrder(); });
}

void EnchantOrder::Show(int64_t equipId, EnchantWish& wish) {
    equipId_ = equipId;
    // Kept as a pointer, so the wish must outlive this view's use of it. It is set before the
    // dropdown, whose handler writes through it.
    wish_ = &wish;
    // The dropdown counts from 0 and the grades from 1, so grade 2 is choice 1.
    Get<Dropdown>("grade").Set(wish.grade - 1);
    ShowOrder();
}

void EnchantOrder::ShowOrder() {
    const auto* piece = player().GetPlayerItemDataByUid(equipId_);
    const auto& tables = ConfigManager::Instance();
    const config::EquipEnchant* row = tables.GetEquipEnchantByType(wish_->grade);
    if (!piece || !row) return;

    // A piece without an enchantment has no set that could stay, and doesn't pay for it.
    const bool hasSet = !piece->EncInfo.empty();
    const config::EquipEnchant* set = hasSet ? tables.GetEquipEnchantById(EnchantSet(piece->EncInfo)) : nullptr;
    Get<SceneObject>("lockBtn").SetActive(hasSet);
    Get<Image>("lockBtn.icon").SetSprite(Assets::Current().Sprite(wish_->locked ? "Common[lock]" : "Common[unlock]"));
    // Without a set the text always speaks of chance, even if the lock is still on from another
    // piece.
    Get<Label>("lockTxt").SetText(!set            ? "套装随机"
                                  : wish_->locked ? fmt::format("套装保持“{}”", set->Name)
                                                  : "套装随机，锁定可保持不变");

    // The lock adds its own costs behind those of the grade: two entries in Consume and one in
    // Econsume show as three.
    auto price = SplitUtil::Get(row->Consume);
    if (wish_->locked && hasSet) {
        for (const auto& more : SplitUtil::Get(row->Econsume)) price.push_back(more);
    }
    ShowPrice(Get<engine::RowList>("price"), price);
}

void EnchantOrder::Enchant() {
    AskOnce([this] { return EModel::PlayerItemHelper::EquipEncAsync(equipId_, wish_->grade, wish_->locked ? 1 : 0); },
            [this] { LetRest("EncBtn"); });
}
