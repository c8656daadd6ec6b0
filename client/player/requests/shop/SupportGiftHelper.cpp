/*
 * Finds the current support pack from the player's data and collects its award. The chain is a
 * list of numbers, with the pack's id first and the seconds left third.
 */
#include "client/player/requests/shop/SupportGiftHelper.h"

#include "client/player/NetworkPlayerManager.h"
#include "client/player/requests/Ask.h"
#include "config/client/ConfigManager.h"
#include "server/messages/Recharge.h"

namespace EModel::SupportGiftHelper {

using RQFramework::player;

const config::Zlpack* NextGift() {
    const auto& chain = player().PlayerBaseData.PaySupportGift;
    // A chain of 12, 0, 300 looks up pack 12; with 0 in third place, or fewer than three numbers,
    // the result is null.
    if (chain.empty() || SecondsLeft() < 1) return nullptr;
    return RQFramework::ConfigManager::Instance().ZlpackDict.Find(static_cast<int>(chain[0]));
}

int64_t SecondsLeft() {
    const auto& chain = player().PlayerBaseData.PaySupportGift;
    return chain.size() > 2 ? chain[2] : 0;
}

ETask<bool> OnGetSupportGiftAwardAsync(int id) {
    return AskUnseen(C2G_GetSupportGiftAward{.Id = id}, [](const G2C_GetSupportGiftAward& answer) {
        Notify(UINotifEnum::OPEN_AWARD_PANEL, answer.AwardStr);
        Notify(UINotifEnum::GET_AWARD_SUPPORT_GIFT_PANEL);
    });
}

}  // namespace EModel::SupportGiftHelper
