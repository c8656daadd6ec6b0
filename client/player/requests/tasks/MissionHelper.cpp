/*
 * Sends the three claims of the task screen through one request, with ConfigGetAward::Renwu as its
 * type and a TaskClaim value to tell them apart.
 */
#include "client/player/requests/tasks/MissionHelper.h"

#include "client/player/Tasks.h"
#include "client/player/requests/Ask.h"
#include "client/player/requests/player/PlayerBaseHelper.h"
#include "server/messages/ConfigGetAward.h"

namespace EModel::MissionHelper {
namespace {

using RQFramework::TaskKind;

ETask<bool> AskFor(int id, int claim, std::string reward) {
    return PlayerBaseHelper::OnGetAwardByConfigAsync(ConfigGetAward::Renwu, id, claim, std::move(reward));
}

}  // namespace

// No coroutine itself: id and reward are copied out of the mission before it returns, so the row
// need not outlive the wait.
ETask<bool> ClaimMissionAsync(const config::Mission& mission) {
    return AskFor(mission.MissionID, TaskClaim::OneTask, mission.Reward);
}

ETask<bool> ClaimChapterAsync() {
    const auto goal = RQFramework::GetMissionGoal(TaskKind::CommonTaskType);
    // Without a chapter there is no id to claim with, so it answers false and asks nothing.
    if (!goal.chapter) co_return false;
    co_return co_await AskFor(goal.chapter->MissionID, TaskClaim::Chapter, goal.reward);
}

ETask<bool> ClaimDailyChestAsync() {
    return AskFor(0, TaskClaim::DailyChest, RQFramework::GetMissionGoal(TaskKind::DaliyType).reward);
}

}  // namespace EModel::MissionHelper
