/*
 * Recruits and raises troops through the general award request, where the Type field tells the two
 * apart and AwardId carries the tier or the troop.
 */
#include "client/player/requests/troops/TroopHelper.h"

#include "client/player/requests/Ask.h"
#include "config/rules/ItemTexts.h"
#include "server/messages/ConfigGetAward.h"
#include "server/messages/Player.h"

namespace EModel::TroopHelper {

// The way of paying travels as a number in OherID.
ETask<std::vector<int>> RecruitAsync(int tier, Payment payment) {
    const auto answer = co_await Ask(C2G_GetAwardByConfig{
        .Type = ConfigGetAward::ChouTroop, .AwardId = tier, .OherID = static_cast<int32_t>(payment)});
    std::vector<int> troops;
    if (answer) {
        // Only the ids are kept. A troop that stands in two entries of the reward is listed twice.
        for (const auto& [troop, count] : ConfigHelper::SplitItems(answer->AwardStr, 3)) troops.push_back(troop);
    }
    // Sent after a refusal too, when the list stays empty.
    Notify(UINotifEnum::UPDATE_MAIN_RES);
    co_return troops;
}

ETask<bool> RaiseAsync(int troopId) {
    return Ask(C2G_GetAwardByConfig{.Type = ConfigGetAward::BuduiCost, .AwardId = troopId},
               [](const auto&) { Notify(UINotifEnum::UPDATE_MAIN_RES); });
}

}  // namespace EModel::TroopHelper
