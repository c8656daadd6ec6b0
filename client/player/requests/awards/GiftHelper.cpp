/*
 * Works out what the gifts for sign-in, story steps and spending contain, and asks for them
 * through OnGetAwardByConfigAsync. What was already taken is read from the player's event records,
 * which are not written here. After a sign-in or spending gift the hub's tips are told to update.
 */
#include "client/player/requests/awards/GiftHelper.h"

#include <fmt/format.h>

#include "client/player/NetworkPlayerManager.h"
#include "client/player/requests/Ask.h"
#include "client/player/requests/player/PlayerBaseHelper.h"
#include "config/client/ConfigManager.h"
#include "engine/base/Text.h"
#include "server/messages/OneEvent.h"
#include "server/player/OneEvents.h"

namespace EModel::GiftHelper {

using RQFramework::player;
namespace {

using PlayerBaseHelper::OnGetAwardByConfigAsync;

std::string SpendingGifts() {
    const auto* record = player().GetFindOneEventData(OneEvent::SpendingGifts);
    return record ? record->EventStr : "";
}

}  // namespace

// Parts of a reward are joined by '|'. Hero "7" with Give "X" becomes "2:7:1|X"; with Hero "0" it
// is just "X".
std::string RewardOf(const config::LoginAward& day) {
    return engine::ParseInt(day.Hero) == 0 ? day.Give : fmt::format("2:{}:1|{}", day.Hero, day.Give);
}

int DaysSignedIn() {
    const auto* record = player().GetFindOneEventData(OneEvent::SignIn);
    return record ? NumberIn(*record) : 0;
}

ETask<bool> OnSignInAsync() {
    const int taken = DaysSignedIn();
    // Rows count from 1: after 3 days taken the gift is that of row 4, while the request carries
    // the 3.
    const config::LoginAward& day = RQFramework::ConfigManager::Instance().LoginAwardDict.At(taken + 1);
    if (!co_await OnGetAwardByConfigAsync(ConfigGetAward::Sign, taken, 0, RewardOf(day))) co_return false;
    Notify(UINotifEnum::UPDATE_MAIN_TIPS);
    co_return true;
}

ETask<bool> OnFinishStoryStepAsync(const config::MissionLeader& step) {
    return OnGetAwardByConfigAsync(ConfigGetAward::MissionLeader, step.id, 0, step.Reward);
}

std::string RewardOf(const config::RmbAward& gift) {
    return gift.Give + "|" + gift.Troop;
}

bool TookSpendingGift(const config::RmbAward& gift) {
    const std::string gifts = SpendingGifts();
    const auto states = engine::Split(gifts, '|');
    // Ids count from 1 and places from 0. In "0|1" gift 2 finds the "1" and is taken; gift 3 lies
    // past the end and is not. Without a record no gift counts as taken.
    const auto place = static_cast<size_t>(gift.Id - 1);
    return place < states.size() && states[place] == "1";
}

ETask<bool> OnGetSpendingGiftAsync(const config::RmbAward& gift) {
    if (!co_await OnGetAwardByConfigAsync(ConfigGetAward::RMBAward, gift.Id, 0, RewardOf(gift))) co_return false;
    Notify(UINotifEnum::UPDATE_MAIN_TIPS);
    co_return true;
}

}  // namespace EModel::GiftHelper
