#include "screens/gifts/RMBPanel.h"

#include <fmt/format.h>

#include <vector>

#include "client/player/NetworkPlayerManager.h"
#include "client/player/requests/awards/GiftHelper.h"
#include "config/client/ConfigManager.h"
#include "engine/assets/RowList.h"
#include "engine/ui/Label.h"
#include "screens/gifts/GiftCard.h"

using namespace RQFramework;
using namespace engine;
namespace GiftHelper = EModel::GiftHelper;

void RMBPanel::OnInit() {
    OnTap("gotoBtn", [this] {
        Hide();
        Notify(UINotifEnum::OPEN_SHOP_PANEL, 1);
    });
}

void RMBPanel::OnShow(const UINotification&) {
    ShowGifts();
}

void RMBPanel::ShowGifts() {
    const float spent = NetworkPlayerManager::Instance().PlayerBaseData.TotalRenMinBi;
    Get<Label>("ALLnum_text").SetText(fmt::format("已累计充值 {}", spent));
    std::vector<const config::RmbAward*> gifts;
    for (const config::RmbAward& gift : ConfigManager::Instance().RmbAwardDict) gifts.push_back(&gift);
    Get<engine::RowList>("signgrid").Show(gifts.size(), [&](size_t i, KeyList& card) {
        const config::RmbAward& gift = *gifts[i];
        const GiftState state = GiftHelper::TookSpendingGift(gift)       ? GiftState::Taken
                                : spent >= static_cast<float>(gift.Need) ? GiftState::Ready
                                                                         : GiftState::Later;
        ShowGift(card, fmt::format("累计充值 {}", gift.Need), GiftHelper::RewardOf(gift), state,
                 fmt::format("还差 {}", static_cast<float>(gift.Need) - spent), [this, &gift] { Take(gift); });
    });
}

EModel::EVoid RMBPanel::Take(const config::RmbAward& gift) {
    co_await WhileShown(GiftHelper::OnGetSpendingGiftAsync(gift));
    ShowGifts();
}
