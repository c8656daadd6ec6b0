/*
 * Answers two requests: one that claims rewards or pays prices of many kinds, and one that redeems
 * gift codes. GetAward turns down negative ids, lets GiveAward choose the action by the request's
 * type, and then answers with the account as it stands after the change. The helpers check first,
 * then record and grant. They rely on Refuse not returning: the lines after it use pointers and
 * indexes that it has just ruled out.
 */
#include "server/awards/AwardHandlers.h"

#include <algorithm>

#include "config/rules/SkillBooks.h"
#include "config/server/GameCofigComponent.h"
#include "engine/base/Text.h"
#include "framework/TimeHelper.h"
#include "server/awards/Awards.h"
#include "server/cards/CardData.h"
#include "server/heroes/Heroes.h"
#include "server/items/EquipmentHandlers.h"
#include "server/messages/ConfigGetAward.h"
#include "server/messages/Player.h"
#include "server/player/OneEvents.h"
#include "server/player/PlayerHandlers.h"
#include "server/stages/Stages.h"
#include "server/tasks/TaskClaims.h"
#include "server/troops/SkillBooks.h"
#include "server/troops/Troops.h"

namespace EModel {
namespace {

// ---- Rewards for coming back

// Days are counted from 0 and taken one after the other, one a calendar day.
void TakeDay(PlayerRecords& player, int32_t calendar, int32_t day, size_t days) {
    // EventStr holds how many days were taken, which is also the number of the next one, and
    // Extend the time of the last claim. With 2 stored, day 1 is refused as already taken and day
    // 3 as too early, while day 2 goes on to the date check.
    auto& taken = FindOneEvent(player, calendar);
    const int64_t now = TimeHelper::ClientNowSeconds();
    if (day < NumberIn(taken)) Refuse("服务器 数据错误");
    // The second half is what lets callers index their list with day once this function has
    // returned.
    if (day > NumberIn(taken) || static_cast<size_t>(day) >= days) Refuse("未到领取时间");
    const int64_t last = TimeHelper::FromSaved(taken.Extend);
    // Compares calendar dates, not a span of 24 hours: after a claim at 23:50 the next is possible
    // at 00:10. A time of 0 means that nothing was claimed yet.
    if (last > 0 && TimeHelper::DateOf(last) == TimeHelper::DateOf(now)) Refuse("未到领取时间");
    taken.EventStr = std::to_string(day + 1);
    taken.Extend = static_cast<int32_t>(now);
}

// TakeDay has to come before the list is indexed and before anything is granted.
void SignIn(PlayerRecords& player, int32_t day) {
    const auto& days = GameCofigComponent::Inst->GetLoginAwardDayList();
    TakeDay(player, OneEvent::SignIn, day, days.size());
    const config::LoginAward& award = days[static_cast<size_t>(day)];
    GrantAward(player, award.Give);
    // The column is text; 0 means that the day brings no hero.
    if (const auto hero = static_cast<int32_t>(engine::ParseInt(award.Hero)); hero != 0) AddHero(player, hero);
}

void CelebrateHoliday(PlayerRecords& player, int32_t day) {
    constexpr int holiday = 1;
    const auto* days = GameCofigComponent::Inst->ActivityList(holiday);
    // A missing list counts as 0 days, so TakeDay refuses whatever day was asked for and the null
    // pointer isn't dereferenced below.
    TakeDay(player, OneEvent::Holiday, day, days ? days->size() : 0);
    GrantAward(player, (*days)[static_cast<size_t>(day)].Reward);
}

// ---- Others

void ClaimMails(PlayerRecords& player, int32_t sentAt) {
    // Mails are told apart by the second they were created, so several from the same second are
    // claimed together. If none matches, nothing happens and nothing is refused.
    for (PlayerMailData& mail : player.Change<PlayerMailInfo>().MailList) {
        if (mail.Createtime != sentAt || !MailState::RewardWaits(mail.State)) continue;
        GrantAward(player, mail.Award);
        // Changed right after the grant, as the state is what this loop goes by when the claim
        // comes again.
        mail.State = MailState::Read;
    }
}

void ThankForSpending(PlayerRecords& player, int32_t id) {
    const config::RmbAward* award = GameCofigComponent::Inst->GetrmbawardDataByID(id);
    if (!award) Refuse("数据错误");
    // The total is a threshold and isn't used up, so a player who has spent enough can take
    // several of these gifts.
    if (player.Get<PlayerBaseInfo>().TotalRenMinBi < static_cast<float>(award->Need)) Refuse("累计充值不足");
    // This record is the one that refuses a repeat. The string in the one event is updated besides
    // and takes no part in the check.
    TakeOnce(player, "thanks " + std::to_string(id));
    auto& taken = FindOneEvent(player, OneEvent::SpendingGifts).EventStr;
    taken = WithGiftTaken(taken, id);
    GrantAward(player, award->Give);
    GrantTroop(player, award->Troop);
}

void RewardFloor(PlayerRecords& player, int32_t floor) {
    if (floor > player.Get<PlayerBaseInfo>().EndlessTowerLevel) Refuse("尚未通关");
    TakeOnce(player, "floor " + std::to_string(floor));
    // Each bound is the first floor of the next step: floor 10 gives 100, floor 11 gives 150 and
    // floor 201 gives 300.
    const int32_t diamonds = floor < 2     ? 50
                             : floor < 11  ? 100
                             : floor < 51  ? 150
                             : floor < 101 ? 200
                             : floor < 201 ? 250
                                           : 300;
    AddItem(player, Currency::Diamonds, diamonds);
}

std::string TakeStageEnd(PlayerRecords& player, const C2G_GetAwardByConfig& request) {
    const bool hard = request.Type == ConfigGetAward::PveKNTonguan;
    std::string won = EndStage(player, request.AwardId, request.OherID, hard);
    // Only now: the hard line's stars also tell which stage was open.
    for (const auto& event : request.OneEventList) StoreOneEvent(player, event);
    return won;
}

// Answers what the client is to show; for most kinds it knows that already.
std::string GiveAward(const C2G_GetAwardByConfig& request, PlayerRecords& player) {
    // The second number means something else for each kind: a payment, a stage result, a task
    // claim, a count or a price. The cast to Payment is made for all of them but read only where
    // something is paid. Kinds that break out of the switch answer with an empty text, and so does
    // an unknown type, without a refusal.
    const int32_t id = request.AwardId, other = request.OherID;
    const auto payment = static_cast<Payment>(other);
    switch (request.Type) {
        case ConfigGetAward::Gem8:
            PayMoney(player, {{Currency::Diamonds, 8}});
            break;
        case ConfigGetAward::Renwu:
            if (other == TaskClaim::OneTask) ClaimTask(player, id);
            if (other == TaskClaim::Chapter) ClaimChapter(player, id);
            if (other == TaskClaim::DailyChest) ClaimDailyChest(player);
            break;
        case ConfigGetAward::BuduiCost:
            RaiseTroop(player, id);
            break;
        case ConfigGetAward::Sign:
            SignIn(player, id);
            break;
        case ConfigGetAward::HuodongTongguan:
            BeginEvent(player, id);
            break;
        case ConfigGetAward::Mail:
            ClaimMails(player, id);
            break;
        case ConfigGetAward::OTherTonguan:
            // Anything but Lost counts as a win here.
            if (other != StageResult::Lost) return WinSideStage(player, id);
            LoseEvent(player, id);
            break;
        case ConfigGetAward::ChouTroop:
            // Paid before the draw, so a refused payment brings no troops. PayRecruiting charges
            // for gold and diamonds alone; Welcome passes through it without a price and gets its
            // own set of troops.
            PayRecruiting(player, id, payment);
            if (payment == Payment::Welcome) return WelcomeTroops(player);
            // Whoever pays in neither gets nobody.
            if (payment != Payment::Gold && payment != Payment::Diamonds) return "";
            return RecruitTroops(player, id, payment == Payment::Diamonds);
        case ConfigGetAward::EquipFix:
            PayForging(player, id, other);
            break;
        case ConfigGetAward::PveTonguan:
        case ConfigGetAward::PveKNTonguan:
            return TakeStageEnd(player, request);
        case ConfigGetAward::GlobaSet:
            // Skill books paid in anything but gold go to BuySkillBooks, which returns a text to
            // show. Every other case just pays the price of the setting.
            if (id == config::skillBooksRow && payment != Payment::Gold)
                return BuySkillBooks(player, payment, request.OtherAward);
            PaySetting(player, id, payment);
            break;
        case ConfigGetAward::BuyKing:
            BuyPortrait(player, id);
            break;
        case ConfigGetAward::BuyEnery:
            BuyEnergy(player, id, other);
            break;
        case ConfigGetAward::MissionLeader:
            ClaimGuidedStep(player, id);
            break;
        case ConfigGetAward::RMBAward:
            ThankForSpending(player, id);
            break;
        case ConfigGetAward::GuoQingAward:
            CelebrateHoliday(player, id);
            break;
        case ConfigGetAward::PassDadiAward:
            RewardFloor(player, id);
            break;
        case ConfigGetAward::ZodiRuvuAward:
            return OpenStarChests(player, id);
        default:
            break;
    }
    return "";
}

G2C_GetAwardByConfig GetAward(const C2G_GetAwardByConfig& request, PlayerRecords& player) {
    if (request.AwardId < 0) Refuse("玩家发送 数据错误");
    // Must run before the answer is put together, or the client would be sent the balances from
    // before the reward.
    const std::string shown = GiveAward(request, player);

    // Change rather than Get, because CardData needs an account that it may write to: it creates
    // or extends the card data on the way.
    auto& account = player.Change<PlayerBaseInfo>();
    return {
        .PlayerBase =
            PlayerBaseDataServer{
                .PlayerLevel = account.PlayerLevel,
                .PlayerExp = account.PlayerExp,
                .Money = account.Money,
                .Crystal = account.Crystal,
                .Energy = account.Energy,
                .PveMaxLevel = account.PveMaxLevel,
                .BattleMoneyMaxLevel = account.BattleMoneyMaxLevel,
                .BattleSkillMaxLevel = account.BattleSkillMaxLevel,
                .BattleExpMaxLevel = account.BattleExpMaxLevel,
                .BattleEquipMaxLevel = account.BattleEquipMaxLevel,
                .WujinShouhuMaxLevel = account.WujinShouhuMaxLevel,
                .WujinPataMaxLevel = account.WujinPataMaxLevel,
                .PlayerTech = account.PlayerTech,
                .ZodiRuvuData = CardData(account),
            },
        .AwardStr = shown,
    };
}

// ---- Gift codes

constexpr int32_t anyOfAGroup = 1000000;  // how a used code of a group is remembered
// Codes whose Matype has this value are also written to the player's ExchangeCode record, with
// their id, key and reward.
constexpr int recorded = 2;

// "2024-1-31 23:59:59"
int64_t ReadTime(std::string_view text) {
    // Split at the space, then at the dashes and colons, so numbers need no leading zeros. The
    // date goes through local_days, which makes the text a local clock time. Parts are read with
    // at, so a text that lacks one throws.
    const auto parts = engine::Split(text, ' ');
    const auto date = engine::ParseInts(parts.at(0), '-'), time = engine::ParseInts(parts.at(1), ':');
    const std::chrono::year_month_day day(std::chrono::year(date.at(0)),
                                          std::chrono::month(static_cast<unsigned>(date.at(1))),
                                          std::chrono::day(static_cast<unsigned>(date.at(2))));
    return TimeHelper::GetTicks(std::chrono::local_days(day) + std::chrono::hours(time.at(0)) +
                                std::chrono::minutes(time.at(1)) + std::chrono::seconds(time.at(2)));
}

// If either end is empty the other is ignored too, and the code is valid at any time. Both ends
// are included.
bool IsValidNow(const config::Exchangecode& code) {
    if (code.Startime.empty() || code.Endtime.empty()) return true;
    const int64_t now = TimeHelper::ClientNowSeconds();
    return ReadTime(code.Startime) <= now && now <= ReadTime(code.Endtime);
}

G2C_GetExchange RedeemCode(const C2G_GetExchange& request, PlayerRecords& player) {
    const config::Exchangecode* code = GameCofigComponent::Inst->GetExchangecodeData(request.ExchangeCode);
    if (!code || request.ExchangeCode.empty()) Refuse("请输入正确的兑换码");
    auto& account = player.Change<PlayerBaseInfo>();
    // A code with Use 0 is remembered by its own id, say 57. One from group 3 leaves 1000003
    // whichever code of the group it was, so a second code of that group is refused. Ids have to
    // stay below anyOfAGroup to keep the two kinds apart.
    const int32_t mark = code->Use == 0 ? code->Id : code->Use + anyOfAGroup;
    if (std::ranges::count(account.ExchangeCode, mark) > 0)
        Refuse(code->Use == 0 ? "请勿重复兑换" : "无法使用同类型兑换码");
    if (!IsValidNow(*code)) Refuse("兑换码不可用");

    // Granted only after the lookup, the check for earlier use and the dates have passed.
    GrantAward(player, code->Reward);
    if (code->Matype == recorded) {
        auto& last = player.Change<ExchangeCode>();
        last.ExchangeId = code->Id;
        last.ExchangeKey = code->Maid;
        last.Award = code->Reward;
        last.UsedNum = 1;
    }
    account.ExchangeCode.push_back(mark);
    return {.ExchangeCode = request.ExchangeCode, .Award = code->Reward};
}

}  // namespace

void AddAwardHandlers(Handlers& handlers) {
    handlers.Add(GetAward);
    handlers.Add(RedeemCode);
}

}  // namespace EModel
