/*
 * Settles the battles of the main line, its hard line, the side stages and the copies. An entry
 * point looks up the stage's row, refuses what the player may not do yet, takes energy or a try,
 * and then grants the reward. Refuse ends the request, so the lines after it rely on what it has
 * checked. Progress lies in PlayerBaseInfo, stars and event tries in the texts of OneEvent
 * entries. The event battle under way is EventBegun, which BeginEvent sets and WinSideStage,
 * LoseEvent or GiveBackEventTry clears.
 */
#include "server/stages/Stages.h"

#include <fmt/format.h>

#include <algorithm>
#include <utility>

#include "config/rules/Stages.h"
#include "config/server/GameCofigComponent.h"
#include "engine/base/Text.h"
#include "framework/TimeHelper.h"
#include "server/awards/Awards.h"
#include "server/cards/CardData.h"
#include "server/login/PassingTime.h"
#include "server/messages/ConfigGetAward.h"
#include "server/messages/Player.h"
#include "server/player/OneEvents.h"
#include "server/tasks/Deeds.h"
#include "server/tasks/Owned.h"

namespace EModel {
namespace {

constexpr int experiencePerEnergyRow = 1104;
constexpr int mainLine = 0;
constexpr size_t rewardParts = 4;  // for winning, and a chest for each of three stars

void SpendEnergy(PlayerRecords& player, int32_t energy, int32_t error = ErrorCode::ERR_DBException) {
    // Checked ahead of Pay so that a shortage is refused with the caller's error code, which Pay
    // is not given.
    if (CountOf(player, Currency::Energy) < energy) Refuse("体力不足", error);
    Pay(player, {{Currency::Energy, energy}}, "体力不足");
    const float each = GameCofigComponent::Inst->configurations.At(experiencePerEnergyRow).Ids;
    // The cast drops the fraction: at 1.5 for each point, 5 energy bring 7 experience.
    AddItem(player, Currency::Experience, static_cast<int32_t>(each * static_cast<float>(energy)));
    NoteDeed(player, Deed::EnergySpent, energy);
}

const config::Migong& MainStage(int32_t stageId) {
    const config::Migong* stage = GameCofigComponent::Inst->GetMigongDataById(stageId);
    if (!stage || stage->LevelType != mainLine) Refuse("数据异常", ErrorCode::ERR_GoldNotEnough);
    return *stage;
}

// Answers views into BossReward, not copies, so the row must outlive them. Part 0 is for winning,
// part n for the chest of star n.
std::vector<std::string_view> RewardsOf(const config::Migong& stage) {
    auto rewards = engine::Split(stage.BossReward, '#');
    if (rewards.size() != rewardParts) Refuse("数据异常", ErrorCode::ERR_GoldNotEnough);
    return rewards;
}

// The stage that he is at, on either line.
int32_t Reached(PlayerRecords& player, bool hard) {
    return hard ? std::max(FindOneEvent(player, OneEvent::HardStageStars).Extend, config::firstStage)
                : player.Get<PlayerBaseInfo>().PveMaxLevel;
}

int32_t StarsOf(PlayerRecords& player, int32_t stageId, bool hard = false) {
    const auto stars = StageStars(player, hard);
    // A stageId below firstStage becomes a huge place by this cast, so the one comparison catches
    // both ends and answers 0 stars.
    const auto place = static_cast<size_t>(stageId - config::firstStage);
    return place < stars.size() ? stars[place] : 0;
}

// The stage that he is at has yet to be won, unless there is none after it.
bool IsWon(PlayerRecords& player, const config::Migong& stage, bool hard = false) {
    const int32_t reached = Reached(player, hard);
    return stage.MiGongID < reached ||
           (stage.MiGongID == reached && stage.NextLevel == 0 && StarsOf(player, reached, hard) > 0);
}

// What the stage that he has now reached lets him build comes along by itself, while there is a place for it.
void TakeNewBuildings(PlayerBaseInfo& account) {
    constexpr int basic = 1, high = 2;
    for (const config::FightUp& building : GameCofigComponent::Inst->FightUpDict) {
        // Unlock has to equal the stage just reached, so PveMaxLevel must be raised before the
        // call.
        if (building.Lv != 1 || building.Edit != 1 || engine::ParseInt(building.Unlock) != account.PveMaxLevel)
            continue;
        if (building.LvTipe != basic && building.LvTipe != high) continue;
        auto& places = building.LvTipe == basic ? account.Towers : account.HighTowers;
        // A 0 marks a free place. A building that already stands in the list is not put in twice.
        const auto free = std::ranges::find(places, 0);
        if (free != places.end() && std::ranges::count(places, building.ID) == 0) *free = building.ID;
    }
}

// So many a day, more for watching adverts, and any number with a month card.
void UseSweep(PlayerBaseInfo& account) {
    // With a month card the counters stay as they are, TotalSweepCount too.
    if (!account.PayMonthCard1.empty() && account.PayMonthCard1[0] > 0) return;
    auto& data = CardData(account);
    // The free sweeps go first: with 2 free and 3 for adverts, the third sweep counts as an advert
    // and the sixth is refused.
    if (data.SweepFree < data.SweepMaxFree) {
        data.SweepFree += 1;
    } else if (data.SweepAdFree < data.SweepAdMaxFree) {
        data.SweepAdFree += 1;
        data.TotalAdCount += 1;
    } else {
        Refuse("次数不足");
    }
    data.TotalSweepCount += 1;
}

// ---- Events of the day

constexpr int yearBeast = 7, snowMonster = 8;  // as kinds of stages

bool IsEvent(const config::Migong& stage) {
    return stage.LevelType == yearBeast || stage.LevelType == snowMonster;
}

// Any kind but the snow monster lands on place 1, so the callers check IsEvent first. A list that
// is too short makes at() throw.
int32_t& TriesAt(std::vector<int32_t>& tries, const config::Migong& stage) {
    return tries.at(stage.LevelType == snowMonster ? 0 : 1);
}

// ---- Copies

void CheckOpen(const PlayerBaseInfo& account, const config::Dungeon& copy, int32_t hardestWon) {
    if (account.PveMaxLevel < copy.Unlock) Refuse("副本尚未解锁");
    if (account.PlayerLevel < copy.Unlocklv) Refuse("等级不足");
    if (copy.Difficulty > hardestWon + 1) Refuse("请先通关上一难度");
}

G2C_GetCopyAward WinCopy(const C2G_GetCopyAward& request, PlayerRecords& player) {
    const auto& tables = *GameCofigComponent::Inst;
    const config::Dungeon* copy = tables.GetDungeonData(request.CopyId);
    if (!copy) Refuse("CopyId错误");
    auto& account = player.Change<PlayerBaseInfo>();
    // Types count from 1 and places from 0, so type 1 is the gold copy at place 0.
    const auto type = static_cast<size_t>(copy->type - 1);
    int32_t& timesLeft = account.CopyTimes.at(type);
    int32_t& hardestWon = account.CopyDiff.at(type);
    CheckOpen(account, *copy, hardestWon);
    if (account.Energy < copy->Consume) Refuse("体力不足");
    if (timesLeft < 1) Refuse("次数不足");

    timesLeft -= 1;
    hardestWon = std::max(hardestWon, copy->Difficulty);
    SpendEnergy(player, copy->Consume);
    constexpr Deed deeds[] = {Deed::GoldCopy, Deed::TechCopy, Deed::EquipmentCopy};
    NoteDeed(player, deeds[type]);
    ItemCounts drops;
    for (const DropItem& drop : tables.GetCopyItems(*copy)) drops.emplace_back(drop.ItemId, drop.ItemNum);
    Grant(player, drops);
    return {
        .Energy = account.Energy,
        .Award = ConfigHelper::EncodeItem2(drops),
        .CopyTimes = account.CopyTimes,
        .CopyDiff = account.CopyDiff,
    };
}

}  // namespace

std::vector<int32_t> StageStars(PlayerRecords& player, bool hard) {
    const auto line = hard ? OneEvent::HardStageStars : OneEvent::StageStars;
    return StarsIn(FindOneEvent(player, line).EventStr, Reached(player, hard));
}

// Two rows are at work: stage sets the energy and what comes next, paying the reward and the
// drops. A lost battle still costs energy and counts as a deed, but it ends before progress and
// reward.
std::string EndStage(PlayerRecords& player, int32_t stageId, int32_t result, bool hard) {
    auto& account = player.Change<PlayerBaseInfo>();
    const config::Migong& stage = MainStage(stageId);
    const config::Migong& paying = MainStage(config::PaysLike(stageId, hard, account.PveMaxLevel));
    const auto rewards = RewardsOf(paying);
    if (stageId > Reached(player, hard)) Refuse("关卡尚未解锁");
    if (result == StageResult::Swept) {
        if (!IsWon(player, stage, hard)) Refuse("请先通关该关卡");
        UseSweep(account);
    }

    SpendEnergy(player, stage.Energy, ErrorCode::ERR_GoldNotEnough);
    AddKingExp(account, stage.Energy);
    NoteDeed(player, Deed::Battle);
    NoteDeed(player, Deed::StageEnded);
    if (result == StageResult::Lost) return "";

    // A sweep cannot move the player on: IsWon lets him sweep the stage he is at just when its
    // NextLevel is 0. The hard line's progress is not raised here.
    if (!hard && stageId == account.PveMaxLevel && stage.NextLevel != 0) {
        account.PveMaxLevel = stage.NextLevel;
        TakeNewBuildings(account);
    }
    ItemCounts won = ItemsIn(rewards[0]);
    for (const DropItem& drop : GameCofigComponent::DropZodiRuvuItems(paying.Pool))
        won.emplace_back(drop.ItemId, drop.ItemNum);
    Grant(player, won);
    return ConfigHelper::EncodeItem2(won);
}

std::string OpenStarChests(PlayerRecords& player, int32_t stageId) {
    const config::Migong& stage = MainStage(stageId);
    const auto rewards = RewardsOf(stage);
    if (!IsWon(player, stage)) Refuse("请先通关该关卡");
    auto& opened = CardData(player.Change<PlayerBaseInfo>()).DungeonAward;
    const auto place = static_cast<size_t>(stageId - config::firstStage);
    if (place >= opened.size()) Refuse("服务器 数据错误");

    // opened[place] counts the chests already taken. With 1 taken and 3 stars, parts 2 and 3 are
    // paid and the count ends at 3, so a second call finds nothing. Stars must stay within 3, as
    // there are four parts.
    ItemCounts found;
    for (const int32_t stars = StarsOf(player, stageId); opened[place] < stars; ++opened[place])
        ConfigHelper::AddTo(found, ItemsIn(rewards[static_cast<size_t>(opened[place]) + 1]));
    Grant(player, found);
    return ConfigHelper::EncodeItem2(found);
}

void RenewEventTries(PlayerRecords& player) {
    auto& tries = FindOneEvent(player, OneEvent::DayEvents);
    constexpr size_t places = 6;  // the first two are in use
    tries.EventStr = fmt::format("{}", fmt::join(std::vector(places, config::eventTriesADay), "|"));
    tries.Extend = static_cast<int32_t>(TimeHelper::ClientNowSeconds());
}

void GiveBackEventTry(PlayerRecords& player) {
    // Cleared before anything else, so that a second call gives nothing back.
    const int32_t begun = std::exchange(player.Change<PlayerAwardInfo>().EventBegun, 0);
    const config::Migong* stage = GameCofigComponent::Inst->GetMigongDataById(begun);
    if (!stage || !IsEvent(*stage)) return;
    auto& event = FindOneEvent(player, OneEvent::DayEvents);
    if (event.EventStr.empty()) return;
    std::vector<int32_t> tries = engine::ParseInts(event.EventStr, '|');
    int32_t& left = TriesAt(tries, *stage);
    // The tries may have been renewed since the battle began: with 3 a day and 3 left, it stays at
    // 3.
    left = std::min(left + 1, config::eventTriesADay);
    event.EventStr = fmt::format("{}", fmt::join(tries, "|"));
}

// The try stays spent: with the mark gone, GiveBackEventTry finds nothing to return. The mark of
// another stage is left alone.
void LoseEvent(PlayerRecords& player, int32_t stageId) {
    int32_t& begun = player.Change<PlayerAwardInfo>().EventBegun;
    if (begun == stageId) begun = 0;
}

void BeginEvent(PlayerRecords& player, int32_t stageId) {
    const config::Migong* stage = GameCofigComponent::Inst->GetMigongDataById(stageId);
    if (!stage || !IsEvent(*stage)) Refuse("数据错误");
    // Right after midnight he may be here before his new day.
    PassTime(player);
    auto& event = FindOneEvent(player, OneEvent::DayEvents);
    if (event.EventStr.empty()) RenewEventTries(player);
    std::vector<int32_t> tries = engine::ParseInts(event.EventStr, '|');
    int32_t& left = TriesAt(tries, *stage);
    if (left < 1) Refuse("今天挑战次数已用尽");
    left -= 1;
    event.EventStr = fmt::format("{}", fmt::join(tries, "|"));
    // There is one mark, so beginning a further event gives up the win of the one before.
    player.Change<PlayerAwardInfo>().EventBegun = stageId;
}

std::string WinSideStage(PlayerRecords& player, int32_t stageId) {
    auto& account = player.Change<PlayerBaseInfo>();
    const config::Migong* stage = GameCofigComponent::Inst->GetMigongDataById(stageId);
    if (!stage) Refuse("数据错误");
    const std::string reward(engine::Split(stage->BossReward, '#')[0]);
    if (IsEvent(*stage)) {
        // The mark is taken together with the check, so one begun battle pays once.
        if (std::exchange(player.Change<PlayerAwardInfo>().EventBegun, 0) != stageId) Refuse("奖励已经领取过了");
        GrantAward(player, reward);
        return reward;
    }
    // Each side line has its own progress. A LevelType outside 3 to 6 ends as nullptr and is
    // refused below.
    int32_t* reached = stage->LevelType == 3   ? &account.BattleMoneyMaxLevel
                       : stage->LevelType == 4 ? &account.BattleSkillMaxLevel
                       : stage->LevelType == 5 ? &account.BattleExpMaxLevel
                       : stage->LevelType == 6 ? &account.BattleEquipMaxLevel
                                               : nullptr;
    if (!reached || stageId > *reached) Refuse("关卡尚未解锁");
    // The name is made from the stage, such as "stage 12", so the same stage does not pay twice.
    // The max below keeps the progress when NextLevel is lower, as with 0 after a last stage.
    TakeOnce(player, "stage " + std::to_string(stageId));
    *reached = std::max(*reached, stage->NextLevel);
    GrantAward(player, reward);
    return reward;
}

void AddStageHandlers(Handlers& handlers) {
    handlers.Add(WinCopy);
}

}  // namespace EModel
