/*
 * Shows one limited offer at a time, with a tab for each kind that has an offer open. Opening, a
 * tap on a tab and the refresh event all lead to Show, which picks the gift, notes it in giftId_
 * and redraws everything. The buy button reads giftId_ when tapped, so it pays for the offer last
 * shown.
 */
#include "screens/shop/LimitGiftPanel.h"

#include <fmt/format.h>

#include "client/core/Pictures.h"
#include "client/core/ui/UIToolsHelper.h"
#include "client/player/LimitGifts.h"
#include "client/player/requests/shop/PlayerRechageHelper.h"
#include "config/client/ConfigManager.h"
#include "engine/assets/RowList.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/Toggle.h"

using namespace RQFramework;
using namespace engine;
using LimitGifts::Kind;

namespace {

// The number of a kind is part of its tab's key and is compared with GiftType, so the three have
// to agree.
constexpr Kind kinds[] = {Kind::PlayerLevel, Kind::CallHero, Kind::Energy, Kind::Endless, Kind::Pve, Kind::SoldierTech};
constexpr size_t rewardsShown = 4;

std::string TabOf(Kind kind) {
    return fmt::format("PayBtn{}", static_cast<int>(kind));
}

const config::Pay& PackOf(const EModel::LimitGiftData& gift) {
    return ConfigManager::Instance().PayDict.At(gift.GiftId);
}

}  // namespace

void LimitGiftPanel::OnInit() {
    for (const Kind kind : kinds) {
        Get<Toggle>(TabOf(kind)).OnChange([this, kind](bool on) {
            // Looked up at the tap, since the offer may have ended after the tab was drawn; then
            // nothing happens.
            const auto* gift = LimitGifts::OfKind(kind);
            if (on && gift) Show(gift->GiftId);
        });
    }
    OnTap("BuyButton", [this] { EModel::PlayerRechageHelper::Pay(ConfigManager::Instance().PayDict.At(giftId_)); });
}

void LimitGiftPanel::OnShow(const UINotification& opened) {
    Show(opened.body.has_value() ? opened.Get<UINotifEnum::OPEN_LIMIT_GIFT_PANEL>() : 0);
}

void LimitGiftPanel::OnEvent(const UINotification& heard) {
    // A refresh asks for no particular gift. Show then settles on an open one, or hides the panel
    // if none is left.
    if (heard.name == UINotifEnum::REFRESH_LIMIT_GIFT_PANEL) Show(0);
}

void LimitGiftPanel::Show(int giftId) {
    const auto* gift = LimitGifts::Find(giftId);
    if (!gift) gift = LimitGifts::First();
    if (!gift) return Hide();
    giftId_ = gift->GiftId;

    int open = 0;
    for (const Kind kind : kinds) {
        const auto* other = LimitGifts::OfKind(kind);
        Toggle& tab = Get<Toggle>(TabOf(kind));
        tab.Owner().SetActive(other);
        // Set silently, because the handler of the tab calls Show itself.
        tab.SetSilently(static_cast<int>(kind) == gift->GiftType);
        if (!other) continue;
        Get<Label>(TabOf(kind) + ".label").SetText(PackOf(*other).Name);
        ++open;
    }
    // A single offer needs no tabs to choose from.
    Get<SceneObject>("BtnsObj").SetActive(open > 1);

    const config::Pay& pack = PackOf(*gift);
    Get<Image>("picture").SetSprite(GetSprite("ItemIcon", pack.Img));
    Get<Label>("name").SetText(pack.Name);
    Get<Label>("BuyButton.label").SetText(fmt::format("{}元购买", pack.Yuan()));
    Get<Label>("TimeTxt").SetText(LimitGifts::TimeLeft(*gift));
    auto& rewards = Get<engine::RowList>("ItemList");
    UIToolsHelper::ShowRewards(rewards, pack.Reward1);
    // ShowRewards fills the whole list, and rows past the fourth are switched off afterwards: with
    // six rewards, rows 4 and 5 counted from 0.
    for (size_t i = rewardsShown; i < rewards.Count(); ++i) rewards.Row(i)->Owner().SetActive(false);
}
