#include "server/login/PassingTime.h"

#include <algorithm>
#include <array>
#include <stdexcept>

#include "config/server/GameCofigComponent.h"
#include "engine/base/Numbers.h"
#include "engine/base/Text.h"
#include "framework/TimeHelper.h"
#include "server/awards/IdleAwards.h"
#include "server/cards/CardData.h"
#include "server/player/OneEvents.h"
#include "server/shop/Shop.h"
#include "server/shop/SupportGifts.h"
#include "server/stages/Stages.h"
#include "server/tasks/BattlePass.h"

namespace EModel {
namespace {

using std::chrono::local_days;
using std::chrono::weekday;

void RecoverEnergy(PlayerBaseInfo& account, int64_t now) {
    const auto& tables = *GameCofigComponent::Inst;
    const int64_t step = tables.GetPlayerAutoRecoverEnergyTime();
    account.EnergyTime = std::min(account.EnergyTime, now);
    const int64_t elapsed = now - account.EnergyTime;
    if (elapsed < step) return;

    account.EnergyTime = now;
    const int32_t most = tables.GetPlayerMaxEnergy(account.PlayerLevel);
    if (step < 1 || account.Energy >= most) return;
    account.Energy =
        std::min(engine::AddCapped(account.Energy, elapsed / step * tables.GetPlayerAutoRecoverEnergy()), most);
}

// Second and third day's gifts of a first purchase: 0 locked, 1 to be taken, 2 taken.
void UnlockGifts(std::vector<int64_t>& gifts, int64_t days) {
    if (gifts.size() < 4 || gifts[0] == 0) return;
    const auto unlock = [](int64_t& gift) { gift = std::max<int64_t>(gift, 1); };
    const bool secondWasOpen = gifts[2] != 0;
    unlock(gifts[2]);
    if (days > 1 || secondWasOpen) unlock(gifts[3]);
}

// A card pays for each day: for the last one unless its gems were taken, and for those that he was away.
void PassMonthCard(std::vector<int32_t>& card, int64_t days) {
    if (card.size() < 2) return;
    int32_t& daysLeft = card[0];
    int32_t& taken = card[1];
    const int64_t used = days - 1 + (taken == 0 ? 1 : 0);
    daysLeft = static_cast<int32_t>(std::max<int64_t>(daysLeft - used, 0));
    taken = 0;
}

// The days that began since the last one that he got.
struct Days {
    local_days last, today;

    // The last time is as the records keep it. A damaged one counts as yesterday: he gets his day and loses nothing.
    Days(const std::string& lastTime, int64_t now) : today(TimeHelper::DateOf(now)) {
        last = today - std::chrono::days(1);
        try {
            if (const int64_t time = engine::ParseInt(lastTime); time > 0) last = TimeHelper::DateOf(time);
        } catch (const std::invalid_argument&) {
        }
    }

    int64_t Passed() const { return (today - last).count(); }
    bool Include(weekday day) const { return today - (weekday(today) - day) > last; }
    bool IncludeFirstOfMonth() const {
        const std::chrono::year_month_day date(today);
        return local_days(date.year() / date.month() / 1) > last;
    }
};

// After so long it is rather the clock that was wrong, as after an empty battery or with last year in its date, and has
// been set right. Then what he has goes on as if he had been here yesterday.
constexpr int64_t longestAbsence = 364;

constexpr int64_t secondsADay = 24 * 3600;

// When all that lasts some days only is over; 0 for what has not begun. Saved in this order.
std::array<int64_t*, 4> Ends(PlayerBaseInfo& account) {
    return {&account.SevenTaskOutTime, &account.OrderOutTime, &account.OrderOutTimeMonth, &SupportGiftsEnd(account)};
}

// So many of the days were the clock's leap, and no absence.
void SkipDays(PlayerBaseInfo& account, Days& days, int64_t count) {
    count = std::min(count, days.Passed());
    days.last += std::chrono::days(count);
    account.LastHookTime += count * secondsADay;
}

// What hadn't ended when he was here last goes on.
void MoveEnds(PlayerBaseInfo& account, const Days& days) {
    for (int64_t* end : Ends(account)) {
        if (*end > TimeHelper::GetTicks(days.last)) *end += (days.Passed() - 1) * secondsADay;
    }
}

// Nobody can tell yet whether the clock is wrong now or was so before.
void NoteSetBack(PlayerRecords& player, const Days& days) {
    ClockSetBack setBack{.From = static_cast<int32_t>(days.last.time_since_epoch().count()),
                         .Days = static_cast<int32_t>(-days.Passed())};
    for (const int64_t* end : Ends(player.Change<PlayerBaseInfo>())) setBack.Ends.push_back(*end);
    player.Change<PlayerClockInfo>().SetBacks.push_back(std::move(setBack));
}

// It shows when the date is reached again. By a leap: the clock was behind, and all ends when it would have. Day by
// day: it had been ahead, and nothing is to be undone.
void UndoSetBacks(PlayerRecords& player, Days& days) {
    const auto& setBacks = player.Get<PlayerClockInfo>().SetBacks;
    const int64_t leap = days.Passed();
    while (!setBacks.empty() && days.today >= local_days(std::chrono::days(setBacks.back().From))) {
        if (const ClockSetBack& setBack = setBacks.back(); 2 * leap > setBack.Days) {
            auto& account = player.Change<PlayerBaseInfo>();
            const auto ends = Ends(account);
            for (size_t i = 0; i < std::min(ends.size(), setBack.Ends.size()); ++i) {
                const bool begunSince = setBack.Ends[i] == 0 && *ends[i] != 0;
                *ends[i] = begunSince ? *ends[i] + setBack.Days * secondsADay : std::max(*ends[i], setBack.Ends[i]);
            }
            // He may have had today already; after a single day nobody can tell, and he gets it. A shorter leap was an
            // absence, and today is new.
            const int64_t had = leap > 1 && leap >= setBack.Days ? leap : leap - 1;
            SkipDays(account, days, std::min<int64_t>(setBack.Days, had));
        }
        player.Change<PlayerClockInfo>().SetBacks.pop_back();
    }
}

void BeginDay(PlayerRecords& player, const Days& days) {
    const auto& tables = *GameCofigComponent::Inst;
    auto& account = player.Change<PlayerBaseInfo>();

    auto& cards = CardData(account);
    cards.BoxCallAdFree1 = cards.BoxCallAdFree2 = cards.SweepFree = cards.SweepAdFree = 0;

    for (auto* gifts : {&account.PayFirst1, &account.PayFirst2, &account.PayFirst3}) UnlockGifts(*gifts, days.Passed());
    for (auto* card : {&account.PayMonthCard1, &account.PayMonthCard2}) PassMonthCard(*card, days.Passed());

    auto& shop = OpenShop(player);
    ResetBuyCount(shop, ShopReset::Daily);
    if (days.Include(std::chrono::Monday)) ResetBuyCount(shop, ShopReset::Weekly);
    if (days.IncludeFirstOfMonth()) ResetBuyCount(shop, ShopReset::Monthly);

    account.LoginDays += 1;
    auto& awards = player.Change<PlayerAwardInfo>();
    awards.TakenToday.clear();
    account.CopyTimes = tables.GetCopyTimes();
    account.EndlessTowerBuff = tables.GetEndlessBuff();
    account.EndlessTowerCount = tables.GetEndlessResetCount();

    const auto begin = [&](int32_t id) -> PlayerOneEventDataServer& {
        auto& event = FindOneEvent(player, id);
        event.EventStr = "0";
        return event;
    };
    begin(OneEvent::EnergyBought);
    RenewEventTries(player);
    begin(OneEvent::DailyMissions).Extend = 0;
    if (auto& ranking = begin(OneEvent::Ranking); days.Include(std::chrono::Monday)) ranking.Extend = 0;
    if (auto& ranking = begin(OneEvent::TowerRanking); days.Include(std::chrono::Thursday)) ranking.Extend = 0;
    FindOneEvent(player, OneEvent::Arena).Extend = 10;
    const MonthCards bought = ReadMonthCards(FindOneEvent(player, OneEvent::MonthCards).EventStr);
    const bool hasCard = TimeHelper::ClientNowSeconds() < bought.endsAt;
    auto& purchases = FindOneEvent(player, OneEvent::LastNewDay).Extend;
    purchases = engine::AddCapped(purchases, 6 + (hasCard ? 1 : 0) + (bought.premium ? 2 : 0));
}

}  // namespace

// Saved times can lie ahead: the device's clock was wrong and has been set back since. Each counts as now then, since
// waiting for it would lock the player out.
bool PassTime(PlayerRecords& player) {
    auto& account = player.Change<PlayerBaseInfo>();
    const int64_t now = TimeHelper::ClientNowSeconds();

    Days days(FindOneEvent(player, OneEvent::LastNewDay).EventStr, now);
    const bool otherDate = days.Passed() != 0;
    if (days.Passed() < 0) NoteSetBack(player, days);
    if (days.Passed() > 0) UndoSetBacks(player, days);
    if (days.Passed() > longestAbsence) {
        MoveEnds(account, days);
        SkipDays(account, days, days.Passed() - 1);
    }
    // Whoever began while the clock was ahead has no first days that begin only then.
    account.SevenTaskOutTime = std::min(account.SevenTaskOutTime, GameCofigComponent::Inst->GetSevenTaskOutTime());
    RecoverEnergy(account, now);
    CalcHookAward(account);
    PassSupportGifts(account, now);

    int64_t& goodsChange = CardData(account).ShopRefreshTime;
    goodsChange = std::min(goodsChange, NextShopRefresh());
    if (now >= goodsChange) RefreshGoods(player);

    const bool newDay = days.Passed() > 0;
    if (newDay) BeginDay(player, days);
    KeepPasses(player, newDay);
    if (otherDate) FindOneEvent(player, OneEvent::LastNewDay).EventStr = std::to_string(now);
    return newDay;
}

}  // namespace EModel
