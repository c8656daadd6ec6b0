/*
 * Runs two battle passes side by side, a short one and a monthly one, each saved as a text holding
 * its track, experience and the steps taken. KeepPasses starts a track when none runs or the old
 * one is over, mails what was left unclaimed, and lays out the tasks of the day. Deeds reach those
 * tasks through CountPassTasks; a claimed task gives experience to both passes, and experience
 * opens the steps that ClaimSteps pays. Gift tasks form a chain of their own that goes by
 * purchases and restarts with the short pass. The handlers pay only on what is saved here, not on
 * figures sent by the client.
 */
#include "server/tasks/BattlePass.h"

#include "config/rules/BattlePass.h"
#include "config/server/GameCofigComponent.h"
#include "engine/base/Numbers.h"
#include "framework/TimeHelper.h"
#include "server/awards/Awards.h"
#include "server/messages/Task.h"
#include "server/tasks/Progress.h"

namespace EModel {
namespace {

using config::PassGifts;
using config::PassProgress;
using config::Zhanlin;
using config::Zhanlintask;

constexpr int shortPassDays = 7, monthlyPassDays = 30;
constexpr int monthlyPass = 2;  // as requests number them; the other is 1
constexpr int dailyTask = 1, giftTask = 2;
constexpr int32_t claimed = 1;

// Nothing unclaimed means no mail, so KeepPasses can call this on every run.
void SendUnclaimed(PlayerRecords& player, std::string rewards) {
    if (rewards.empty()) return;
    player.Change<PlayerMailInfo>().MailList.push_back({
        .Tittle = "战令结束了",
        .Content = "你赚到却没来得及领的奖励，都在这里。",
        .Award = std::move(rewards),
        .Createtime = static_cast<int32_t>(TimeHelper::ClientNowSeconds()),
        .State = MailState::UnreadWithReward,
    });
}

// A pass ends at midnight. True when a new one began; what he has not claimed of the old one is added to unclaimed.
bool Keep(OrNull<std::vector<int32_t>>& saved, int64_t& end, const auto& steps, int days, std::string& unclaimed) {
    // A table without rows leaves the saved pass and its end as they are.
    if (steps.empty()) return false;
    const int64_t now = TimeHelper::ClientNowSeconds();
    // The end is counted from the day's date and not from the present second: a 7-day pass begun
    // at any hour of the 3rd ends as the 10th begins.
    const int64_t latestEnd = TimeHelper::GetTicks(TimeHelper::DateOf(now) + std::chrono::days(days));
    const int track = PassProgress(saved).track;
    // The clock was ahead when it began.
    end = std::min(end, latestEnd);
    // A track without rows counts as no pass at all, so a new player, or one whose track has left
    // the table, gets a new pass even before the saved end.
    const auto before = config::StepsOf(steps, track);
    if (!before.empty() && now < end) return false;

    // This has to be worked out before saved is overwritten below, since the old experience and
    // the steps taken are lost then.
    const std::string due = config::DueRewards(before, PassProgress(saved));
    if (!due.empty()) unclaimed += (unclaimed.empty() ? "" : "|") + due;
    PassProgress next;
    // The first row of the table names the track to begin with; after that each track's first row
    // names its successor. Experience, steps taken and the purchase start afresh with the new
    // PassProgress.
    next.track = before.empty() ? steps.All().front().Zlid : before.front().Nextzlid;
    saved = next.Saved();
    end = latestEnd;
    return true;
}

// Takes the first gift row in table order whose Id is above the given one, so the chain relies on
// rising Ids. With gifts 11 and 12, 0 gives 11, 11 gives 12, and 12 gives 0, the end of the chain.
int GiftAfter(int task) {
    for (const Zhanlintask& row : GameCofigComponent::Inst->ZhanlintaskDict) {
        if (row.Type == giftTask && row.Id > task) return row.Id;
    }
    return 0;
}

// Each task starts with count 0 and state 0, which means not claimed. The result replaces the
// whole list of the day before, counts and claims included.
std::string NewDaysTasks() {
    std::vector<config::TaskProgress> tasks;
    for (const Zhanlintask& row : GameCofigComponent::Inst->ZhanlintaskDict) {
        if (row.Type == dailyTask) tasks.push_back({row.Id, 0, 0});
    }
    return config::EncodeTasks(tasks);
}

// It counts for both passes.
void AddPassExp(PlayerBaseInfo& account, int32_t exp) {
    for (auto* saved : {&account.OrderDetails, &account.OrderDetailsMonth}) {
        PassProgress pass(*saved);
        pass.exp = engine::AddCapped(pass.exp, exp);
        *saved = pass.Saved();
    }
}

// The type is checked too, so that a gift's id can't be claimed as a daily task or the other way
// round. Callers rely on Refuse not returning, as the row is dereferenced right after.
const Zhanlintask& TaskOf(int32_t id, int type) {
    const Zhanlintask* task = GameCofigComponent::Inst->ZhanlintaskDict.Find(id);
    if (!task || task->Type != type) Refuse("配置错误");
    return *task;
}

// ---- Requests

// The client tells what it sees happen; the rules that let it happen have counted it already.
G2C_UpdateOrderTaskDetailsNum TellProgress(const C2G_UpdateOrderTaskDetailsNum&, PlayerRecords& player) {
    return {.OrderTaskDetails = player.Get<PlayerBaseInfo>().OrderTaskDetails};
}

G2C_UpdateOrderTaskDetailsState ClaimTask(const C2G_UpdateOrderTaskDetailsState& request, PlayerRecords& player) {
    const Zhanlintask& task = TaskOf(request.Id, dailyTask);
    auto& account = player.Change<PlayerBaseInfo>();
    auto tasks = config::DecodeTasks(account.OrderTaskDetails);
    config::TaskProgress* progress = config::FindTask(tasks, task.Id);
    // A task that isn't in today's list is refused like an unfinished one, even if the table has
    // it.
    if (!progress || !IsDone(player, task, *progress)) Refuse("任务尚未完成");
    if (progress->State != 0) Refuse("奖励已经领取过了");

    progress->State = claimed;
    account.OrderTaskDetails = config::EncodeTasks(tasks);
    // The experience must be added before the reply is built, as the reply carries both passes as
    // they are afterwards.
    AddPassExp(account, task.Exp);
    GrantAward(player, task.Reward);
    return {
        .OrderTaskDetails = account.OrderTaskDetails,
        .AwardStr = task.Reward,
        .OrderDetails = account.OrderDetails,
        .OrderDetailsMonth = account.OrderDetailsMonth,
    };
}

// All steps that he has reached, at once.
G2C_GetAwardOrder ClaimSteps(const C2G_GetAwardOrder& request, PlayerRecords& player) {
    const auto& tables = *GameCofigComponent::Inst;
    auto& account = player.Change<PlayerBaseInfo>();
    const bool monthly = request.OrderType == monthlyPass;
    auto& saved = monthly ? account.OrderDetailsMonth : account.OrderDetails;
    PassProgress pass(saved);
    const auto steps =
        monthly ? config::StepsOf(tables.ZhanlintowDict, pass.track) : config::StepsOf(tables.ZhanlinDict, pass.track);
    if (TimeHelper::ClientNowSeconds() >= (monthly ? account.OrderOutTimeMonth : account.OrderOutTime))
        Refuse("战令已经结束");
    // Computed while pass still holds the old marks; raising taken first would leave nothing due.
    const std::string rewards = config::DueRewards(steps, pass);
    if (rewards.empty()) Refuse("战令经验不足");

    // The marks move to the highest step reached: with 250 experience and steps 1, 2 and 3 at 100,
    // 200 and 300, taken becomes 2. The better mark moves only for a bought pass, so it stays
    // behind until the player buys.
    for (const Zhanlin& step : steps) {
        if (step.Exp > pass.exp) continue;
        pass.taken = std::max(pass.taken, step.Id);
        if (pass.bought != 0) pass.betterTaken = std::max(pass.betterTaken, step.Id);
    }
    saved = pass.Saved();
    GrantAward(player, rewards);
    return {
        .OrderDetails = account.OrderDetails,
        .OrderDetailsMonth = account.OrderDetailsMonth,
        .AwardStr = rewards,
    };
}

G2C_GetAwardOrderGift ClaimGift(const C2G_GetAwardOrderGift& request, PlayerRecords& player) {
    const Zhanlintask& task = TaskOf(request.Id, giftTask);
    auto& account = player.Change<PlayerBaseInfo>();
    PassGifts gifts(account.OrderGiftDetails);
    // Only the current gift of the chain can be claimed. Moving gifts.task on below is what keeps
    // the same gift from being paid twice.
    if (gifts.task != task.Id) Refuse("奖励已经领取过了");
    if (gifts.bought < task.UseNum) Refuse("任务尚未完成");

    gifts.task = GiftAfter(task.Id);
    account.OrderGiftDetails = gifts.Saved();
    AddPassExp(account, task.Exp);
    GrantAward(player, task.Reward);
    return {.OrderGiftDetails = account.OrderGiftDetails, .AwardStr = task.Reward};
}

}  // namespace

void KeepPasses(PlayerRecords& player, bool newDay) {
    auto& account = player.Change<PlayerBaseInfo>();
    const auto& tables = *GameCofigComponent::Inst;
    // Both passes add to one text, so two that end together still make a single mail.
    std::string unclaimed;
    Keep(account.OrderDetailsMonth, account.OrderOutTimeMonth, tables.ZhanlintowDict, monthlyPassDays, unclaimed);
    if (Keep(account.OrderDetails, account.OrderOutTime, tables.ZhanlinDict, shortPassDays, unclaimed)) {
        // The gift chain follows the short pass alone: its purchases and packs go back to their
        // defaults, and its first task is set anew.
        PassGifts gifts;
        gifts.task = GiftAfter(0);
        account.OrderGiftDetails = gifts.Saved();
    }
    SendUnclaimed(player, unclaimed);
    if (newDay || account.OrderTaskDetails.empty()) account.OrderTaskDetails = NewDaysTasks();
    if (newDay) {
        // Read again from the account, because the block above may just have replaced the gifts.
        // Only the two pack counters are daily; the gift task and its purchases last as long as
        // the pass.
        PassGifts gifts(account.OrderGiftDetails);
        gifts.firstPack = gifts.secondPack = 0;
        account.OrderGiftDetails = gifts.Saved();
    }
}

// One deed may count for several tasks of the same Subtype. Tasks whose row has left the table
// keep their number, and claimed ones go on counting without being paid again.
void CountPassTasks(PlayerRecords& player, Deed deed, int32_t times) {
    std::string& saved = player.Change<PlayerBaseInfo>().OrderTaskDetails;
    auto tasks = config::DecodeTasks(saved);
    for (auto& task : tasks) {
        const Zhanlintask* row = GameCofigComponent::Inst->ZhanlintaskDict.Find(task.TaskID);
        if (row && row->Subtype == static_cast<int>(deed)) task.Num = engine::AddCapped(task.Num, times);
    }
    saved = config::EncodeTasks(tasks);
}

void AddBattlePassHandlers(Handlers& handlers) {
    handlers.Add(TellProgress);
    handlers.Add(ClaimTask);
    handlers.Add(ClaimSteps);
    handlers.Add(ClaimGift);
}

}  // namespace EModel
