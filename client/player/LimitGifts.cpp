/*
 * Finds the player's timed offers and shows each one once by itself. The lookups all go through
 * FirstOpen, which searches the account's list in its order for a gift not yet bought with time
 * left. Check builds on OfKind and remembers in the device's preferences what was shown.
 */
#include "client/player/LimitGifts.h"

#include <fmt/format.h>

#include <algorithm>

#include "client/core/UIModuleSystem.h"
#include "client/core/ui/UITextHelp.h"
#include "client/player/NetworkPlayerManager.h"
#include "engine/store/Preferences.h"

namespace RQFramework::LimitGifts {
namespace {

// The pointer leads into the account's own list, so don't keep it past the next account update.
const EModel::LimitGiftData* FirstOpen(auto wanted) {
    const auto& gifts = player().PlayerBaseData.LimitGift;
    const auto gift = std::ranges::find_if(gifts, [&](const EModel::LimitGiftData& offered) {
        return offered.BuyState == 0 && offered.LeftTime > 0 && wanted(offered);
    });
    return gift == gifts.end() ? nullptr : &*gift;
}

}  // namespace

const EModel::LimitGiftData* Find(int giftId) {
    return FirstOpen([=](const auto& gift) { return gift.GiftId == giftId; });
}

const EModel::LimitGiftData* OfKind(Kind kind) {
    return FirstOpen([=](const auto& gift) { return gift.GiftType == static_cast<int>(kind); });
}

const EModel::LimitGiftData* First() {
    return FirstOpen([](const auto&) { return true; });
}

std::string TimeLeft(const EModel::LimitGiftData& gift) {
    return UITextHelp::GetFurtureTimeOnlyHourAndMin(gift.LeftTime);
}

bool Check(Kind kind) {
    const auto* gift = OfKind(kind);
    if (!gift) return false;
    // Gift and user are both in the name, so another player on the same device still gets to see
    // it.
    const std::string key = fmt::format("{}.limitgift{}_{}", shownPrefix, gift->GiftId, player().PlayerBaseData.Userid);
    auto& store = engine::Preferences::Current();
    if (store.GetInt(key) != 0) return false;
    store.SetInt(key, 1);
    Notify(UINotifEnum::OPEN_LIMIT_GIFT_PANEL, int{gift->GiftId});
    return true;
}

}  // namespace RQFramework::LimitGifts
