/*
 * Pays the rewards of the task screen, each function in the same order: check that the goal is
 * met, record the claim with TakeOnce, move the saved progress on, then grant. The keys given to
 * TakeOnce start with a word of their own, so task 2 and chapter 2 don't block each other.
 */
#include "server/tasks/TaskClaims.h"

#include <algorithm>

#include "config/rules/Missions.h"
#include "config/server/GameCofigComponent.h"
#include "engine/base/Numbers.h"
#include "server/awards/Awards.h"
#include "server/player/OneEvents.h"
#include "server/session/Handlers.h"
#include "server/tasks/Progress.h"

namespace EModel {
namespace {

constexpr int chapterTask = static_cast<int>(config::TaskKind::CommonTaskType);
constexpr int dailyTask = static_cast<int>(config::TaskKind::DaliyType);
constexpr int32_t ticketsInTheChest = 2;

// The reference is into the config table. Callers rely on Refuse not returning for a null row.
const auto& Found(const auto* row) {
    if (!row) Refuse("数据错误");
    return *row;
}

}  // namespace

void ClaimTask(PlayerRecords& player, int32_t id) {
    const config::Mission& task = Found(GameCofigComponent::Inst->FindMissionData(id));
    if (!IsDone(player, task)) Refuse("任务尚未完成");
    // Daily tasks open again the next day, all others are paid once for good.
    TakeOnce(player, "task " + std::to_string(id), task.Type == dailyTask ? Again::Tomorrow : Again::Never);
    KeepAsClaimed(player, task);
    GrantAward(player, task.Reward);
}

void ClaimChapter(PlayerRecords& player, int32_t firstTask) {
    const config::Mission& first = Found(GameCofigComponent::Inst->FindMissionData(firstTask));
    if (first.Type != chapterTask || ItemsIn(first.ChapterReward).empty()) Refuse("数据错误");
    // The tasks must be claimed, not just done, because moving to the next chapter drops them from
    // the list.
    for (const config::Mission& task : GameCofigComponent::Inst->MissionDict) {
        if (task.Type == chapterTask && task.Level == first.Level && !IsClaimed(player, task))
            Refuse("当前章节任务未完成");
    }
    TakeOnce(player, "chapter " + std::to_string(first.Level));
    // CountTasks reads this as the chapter to count: after chapter 2 it is 3, and the next count
    // fills in the tasks of 3.
    FindOneEvent(player, OneEvent::Tasks).Extend = first.Level + 1;
    GrantAward(player, first.ChapterReward);
}

void ClaimDailyChest(PlayerRecords& player) {
    const auto claimed = std::ranges::count_if(GameCofigComponent::Inst->MissionDict, [&](const config::Mission& task) {
        return task.Type == dailyTask && IsClaimed(player, task);
    });
    // Activity isn't stored but follows from the claimed tasks: at 10 each, a chest at 100 would
    // need ten of them.
    if (claimed * config::activityOfATask < config::activityForTheChest) Refuse("活跃值不足");
    TakeOnce(player, "daily chest", Again::Tomorrow);
    FindOneEvent(player, OneEvent::DailyMissions).Extend = 1;
    int32_t& tickets = FindOneEvent(player, OneEvent::LastNewDay).Extend;
    tickets = engine::AddCapped(tickets, ticketsInTheChest);
    GrantAward(player, GameCofigComponent::Inst->configurations.At(config::dailyChestRow).Ids1);
}

void ClaimGuidedStep(PlayerRecords& player, int32_t id) {
    const config::MissionLeader& step = Found(GameCofigComponent::Inst->GetMissionLeaderDataByID(id));
    if (!IsDone(player, step)) Refuse("任务尚未完成");
    TakeOnce(player, "step " + std::to_string(id));
    // Moves the story on to the step that the row names as next.
    FindOneEvent(player, OneEvent::MainMission).Extend = step.nextid;
    GrantAward(player, step.Reward);
}

}  // namespace EModel
