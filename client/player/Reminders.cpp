/*
 * Answers, one question at a time, whether something waits for the player. Nothing is stored here:
 * each function computes its answer anew from player(), the config tables and the helpers for
 * tasks, heroes and shops, and changes none of it. The versions without a parameter ask the ones
 * with a parameter for several kinds, days or pools. SignInToday and NextStoryStep return more
 * than yes or no, for callers that must tell the cases apart.
 */
#include "client/player/Reminders.h"

#include <algorithm>
#include <array>
#include <numeric>
#include <ranges>

#include "client/player/Bag.h"
#include "client/player/BattlePass.h"
#include "client/player/Company.h"
#include "client/player/HeroGrowth.h"
#include "client/player/NetworkPlayerManager.h"
#include "client/player/Places.h"
#include "client/player/Roster.h"
#include "client/player/Tasks.h"
#include "client/player/Techs.h"
#include "client/player/requests/awards/GiftHelper.h"
#include "client/player/requests/mail/PlayerMailHelper.h"
#include "client/player/requests/shop/SupportGiftHelper.h"
#include "config/client/ConfigManager.h"
#include "config/rules/SummonPrice.h"
#include "engine/base/Text.h"
#include "framework/TimeHelper.h"
#include "server/messages/OneEvent.h"

namespace RQFramework::Reminders {
namespace {

constexpr int signInGifts = 7;

}  // namespace

bool MailWaits() {
    return std::ranges::any_of(player().playerMailList, [](const EModel::PlayerMailData& mail) {
        return EModel::MailState::IsUnread(mail.State) || EModel::PlayerMailHelper::HasReward(mail);
    });
}

// Two things can be due: the reward for the kind as a whole, such as the daily chest, and that of
// a single task. Tasks already paid are in another state and don't count.
bool TaskAward(TaskKind kind) {
    using enum TaskWanCheng;
    return GetMissionGoal(kind).state == CompletedTask ||
           std::ranges::count(MissionListStr(kind), CompletedTask, &MissionProgress::state) > 0;
}

bool TaskAward() {
    return TaskAward(TaskKind::DaliyType) || TaskAward(TaskKind::CommonTaskType) ||
           TaskAward(TaskKind::AchievementType);
}

bool SevenDayAward(int day) {
    const auto& account = player().PlayerBaseData;
    // Days that haven't come yet show nothing, even when their tasks are done already.
    if (day > config::SevenTaskDay(account.SevenTaskOutTime)) return false;
    return std::ranges::any_of(ConfigManager::Instance().GetQitaskDataByDay(day), [](const config::Qitask* task) {
        return GetSevenTask(*task).state == TaskWanCheng::CompletedTask;
    });
}

bool SevenDayAward() {
    // The range runs from 0 to 7, as iota leaves out its end: day 0 for the points, then the seven
    // days.
    return std::ranges::any_of(std::views::iota(0, 8), [](int day) { return SevenDayAward(day); });
}

// Both passes count, the short and the monthly one, and any daily task of the pass that is done
// but not claimed.
bool PassAward() {
    return !GetPass(Pass::Short).due.empty() || !GetPass(Pass::Monthly).due.empty() || PassTaskDone();
}

bool PassTaskDone() {
    constexpr int dailyTask = 1;
    return std::ranges::any_of(
        ConfigManager::Instance().GetZhanlinTasks(dailyTask),
        [](const config::Zhanlintask* task) { return GetOrderTask(*task).state == TaskWanCheng::CompletedTask; });
}

// Some gold comes every minute; an hour's worth is worth a look.
bool IdleAward() {
    const auto& account = player().PlayerBaseData;
    // HookAwards may be read only after the test that ZodiRuvuData is there at all.
    return account.HookTime >= 3600 && account.ZodiRuvuData && !account.ZodiRuvuData->HookAwards.empty();
}

// Either the next support gift is of the free type, or some goods have no cost item and can still
// be bought. With BuyMaxCount 1 the dot goes away after the first purchase.
bool FreeGoods() {
    constexpr int freeGift = 3;  // Zlpack.Type
    const auto* gift = EModel::SupportGiftHelper::NextGift();
    return (gift && gift->Type == freeGift) ||
           std::ranges::any_of(player().PlayerShopDic, [](const EModel::PlayerShopItem& goods) {
               return goods.RandomCostItemId == 0 && goods.BuyCount < goods.BuyMaxCount;
           });
}

// Tickets for ten draws at once are needed; nine don't bring a dot. The limited pool never does,
// and the normal one only while it is open.
bool Summons(config::CallType pool) {
    constexpr int draws = 10;
    if (pool == config::CallType::Limit || (pool == config::CallType::Normal && !Places::NormalPoolOpen()))
        return false;
    const auto* price = ConfigManager::Instance().GetConfiguration(config::SummonPriceRow(pool));
    // A pool without a price row has no ticket to count, hence the test before it.
    return price && CountOf(config::SummonTicket(*price)) >= draws;
}

bool Summons() {
    return Summons(config::CallType::Normal) || Summons(config::CallType::Senior);
}

bool StrongerHero() {
    return std::ranges::any_of(player().PlayerHeroDic,
                               [](const EModel::PlayerHeroData& hero) { return GrowthToTell(hero).Any(); });
}

// Both limits matter: with three places and two heroes who are both chosen, a place is free but
// nobody is left to fill it.
bool FreePlace() {
    const size_t chosen = GetPlayerFormationDataByType(EModel::FormationType::Pve).size();
    return chosen < GetFormationMaxNum() && chosen < GetPlayerAllHeroList().size();
}

// The empty case comes first: a player without troops gets his reminder whatever the company looks
// like.
bool Mercenaries() {
    const auto& troops = player().PlayerBuduiDic;
    return troops.empty() || NeedsCare(GetCompany(playersCompany)) ||
           std::ranges::any_of(troops, [](const auto& troop) { return CanRaiseTroop(troop.BuduiId); });
}

bool SpendingGift() {
    return std::ranges::any_of(ConfigManager::Instance().RmbAwardDict, [](const config::RmbAward& gift) {
        // Gift.Need is compared with the sum of all his spending, so one purchase can make several
        // gifts due at once.
        return player().PlayerBaseData.TotalRenMinBi >= static_cast<float>(gift.Need) &&
               !EModel::GiftHelper::TookSpendingGift(gift);
    });
}

// Rewards belong to the sum of all tech levels, not to a single tech. With levels 3, 4 and 5 the
// total is 12; if the reward for 10 was the last one taken, rows from 11 to 12 are due. A row
// whose reward is "0" has nothing to give and is passed over.
bool KingTechAward() {
    const auto& cards = player().PlayerBaseData.ZodiRuvuData;
    if (!cards) return false;
    const int total = std::accumulate(cards->TechLvs.begin(), cards->TechLvs.end(), 0);
    return std::ranges::any_of(ConfigManager::Instance().NktechnologyrewardDict, [&](const auto& row) {
        return row.Reward != "0" && row.Level > cards->TechGetAwardLvl && row.Level <= total;
    });
}

bool TechToLearn() {
    return std::ranges::any_of(ConfigManager::Instance().ScienceDict, CanLearn);
}

bool NewBuilding() {
    const auto& account = player().PlayerBaseData;
    // In the list of taken buildings a 0 is a free place. Without one there is no dot, however
    // many buildings are unlocked; with one, an unlocked building that isn't in the list yet is
    // enough.
    const auto waits = [&](int page, const std::vector<int>& taken) {
        const auto buildings = ConfigManager::Instance().GetFightUpList(page);
        return std::ranges::count(taken, 0) > 0 && std::ranges::any_of(buildings, [&](const config::FightUp* building) {
                   return account.PveMaxLevel >= engine::ParseInt(building->Unlock) &&
                          std::ranges::count(taken, building->ID) == 0;
               });
    };
    // Each page of buildings has its own list of places: page 1 goes with Towers, page 2 with
    // HighTowers.
    return waits(1, account.Towers) || waits(2, account.HighTowers);
}

// The order of the tests matters. No record means that he has never signed in, so it is open;
// after seven days it is over, also on the very day of the last gift; only then is the saved date
// compared with today's.
SignIn SignInToday() {
    const auto* record = player().GetFindOneEventData(EModel::OneEvent::SignIn);
    if (!record) return SignIn::Open;
    if (EModel::GiftHelper::DaysSignedIn() >= signInGifts) return SignIn::Over;
    using EModel::TimeHelper::DateOf;
    // Compares calendar dates by server time, not 24 hours: signing in late in the evening leaves
    // the next morning open again.
    return DateOf(EModel::TimeHelper::FromSaved(record->Extend)) == DateOf(player().NowServerTime()) ? SignIn::DoneToday
                                                                                                     : SignIn::Open;
}

StoryStep NextStoryStep() {
    const auto* record = player().GetFindOneEventData(EModel::OneEvent::MainMission);
    const auto* step = record ? ConfigManager::Instance().GetMissionLeaderDataByID(record->Extend) : nullptr;
    // No record, or a step number that the table doesn't have, gives an empty step, whose row is
    // null.
    if (!step) return {};
    // Steps of type 0 are done when their uiIndex is among the entries of EventStr, which '|'
    // separates. Whole entries are compared: "12|3" holds 12 and 3, but not 1.
    if (step->type == 0) {
        const auto guided = engine::Split(record->EventStr, '|');
        return {step, std::ranges::count(guided, std::to_string(step->uiIndex)) > 0};
    }
    // Other steps are judged like a task, by what he owns or has done so far.
    return {step, MissionCompete(step->MissionType, static_cast<int>(engine::ParseInt(step->UseId)), step->UseNum,
                                 step->Mission)};
}

}  // namespace RQFramework::Reminders
