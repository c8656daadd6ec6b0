#include "client/player/requests/awards/GiftHelper.h"

#include <fmt/format.h>

#include "client/player/requests/Ask.h"
#include "client/player/requests/heroes/PlayerHeroHelper.h"
#include "client/player/requests/player/PlayerBaseHelper.h"
#include "config/client/ConfigManager.h"
#include "engine/base/Text.h"
#include "server/awards/Awards.h"
#include "server/player/OneEvents.h"

namespace EModel::GiftHelper {
namespace {

using PlayerBaseHelper::OnGetAwardByConfigAsync;

std::string SpendingGifts() {
    const auto* record = player().GetFindOneEventData(OneEvent::SpendingGifts);
    return record ? record->EventStr : "";
}

// Troops and books are known here from what was just given.
void TakeTroop(std::string_view reward) {
    const auto numbers = engine::ParseInts(reward, ':');
    if (numbers.size() != 3) return;
    const int type = numbers[0], id = numbers[1], count = numbers[2];
    if (type == 3) player().SetChangerPlayerSkillBookDataDict({{.SkillId = id, .Level = count}});
    if (type != 4) return;
    auto troop = player().GeBuduiDataById(id);
    if (troop.BuduiId != 0) {
        troop.BuduiNum += count;
    } else {
        troop.BuduiId = id;
        troop.BuduiLevel = 1;
        troop.BuduiNum = count - 1;
    }
    player().UpDataServerPlayerBuduiDataList({troop});
}

}  // namespace

std::string RewardOf(const config::LoginAward& day) {
    return engine::ParseInt(day.Hero) == 0 ? day.Give : fmt::format("2:{}:1|{}", day.Hero, day.Give);
}

int DaysSignedIn() {
    const auto* record = player().GetFindOneEventData(OneEvent::SignIn);
    return record ? static_cast<int>(engine::ParseInt(record->EventStr)) : 0;
}

ETask<bool> OnSignInAsync() {
    const int taken = DaysSignedIn();
    const config::LoginAward& day = RQFramework::ConfigManager::Instance().LoginAwardDict.At(taken + 1);
    if (!co_await OnGetAwardByConfigAsync(ConfigGetAward::Sign, taken, 0, RewardOf(day))) co_return false;
    player().SetSingOneEventDataDict({.EventStr = std::to_string(taken + 1),
                                      .OneEventId = OneEvent::SignIn,
                                      .Extend = static_cast<int32_t>(player().NowServerTime())});
    Notify(UINotifEnum::UPDATE_MAIN_TIPS);
    if (engine::ParseInt(day.Hero) != 0) PlayerHeroHelper::OnGetHeroListAsync().Coroutine();
    co_return true;
}

ETask<bool> OnFinishStoryStepAsync(const config::MissionLeader& step) {
    if (!co_await OnGetAwardByConfigAsync(ConfigGetAward::MissionLeader, step.id, 0, step.Reward)) co_return false;
    player().GetFindOneEventData(OneEvent::MainMission)->Extend = step.nextid;
    Notify(UINotifEnum::UPDATE_MAIN_RES);
    co_return true;
}

std::string RewardOf(const config::RmbAward& gift) {
    return gift.Give + "|" + gift.Troop;
}

bool TookSpendingGift(const config::RmbAward& gift) {
    const std::string gifts = SpendingGifts();
    const auto states = engine::Split(gifts, '|');
    const auto place = static_cast<size_t>(gift.Id - 1);
    return place < states.size() && states[place] == "1";
}

ETask<bool> OnGetSpendingGiftAsync(const config::RmbAward& gift) {
    if (!co_await OnGetAwardByConfigAsync(ConfigGetAward::RMBAward, gift.Id, 0, RewardOf(gift))) co_return false;
    player().SetSingOneEventDataDict(
        {.EventStr = WithGiftTaken(SpendingGifts(), gift.Id), .OneEventId = OneEvent::SpendingGifts});
    TakeTroop(gift.Troop);
    Notify(UINotifEnum::UPDATE_MAIN_TIPS);
    co_return true;
}

}  // namespace EModel::GiftHelper
