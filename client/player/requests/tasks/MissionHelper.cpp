#include "client/player/requests/tasks/MissionHelper.h"

#include "client/player/Tasks.h"
#include "client/player/requests/Ask.h"
#include "client/player/requests/player/PlayerBaseHelper.h"
#include "server/player/OneEvents.h"

namespace EModel::MissionHelper {
namespace {

using RQFramework::TaskKind;

// As the server tells them apart.
enum Claim { OneMission = 1, Chapter = 2, DailyChest = 3 };

ETask<bool> AskFor(int id, Claim claim, std::string reward) {
    return PlayerBaseHelper::OnGetAwardByConfigAsync(ConfigGetAward::Renwu, id, claim, std::move(reward));
}

void Add(int record, int number) {
    if (const auto* found = player().GetFindOneEventData(record)) {
        auto changed = *found;
        changed.Extend += number;
        player().SingerUpDatePlayerOneEventServerDict({changed});
    }
}

}  // namespace

ETask<bool> ClaimMissionAsync(const config::Mission& mission) {
    if (!co_await AskFor(mission.MissionID, OneMission, mission.Reward)) co_return false;
    RQFramework::ChangTaskOneEvent(mission.MissionID, RQFramework::TaskWanCheng::DrawTask);
    Notify(UINotifEnum::UPDATE_MAIN_RES);
    co_return true;
}

ETask<bool> ClaimChapterAsync() {
    const auto goal = RQFramework::GetMissionGoal(TaskKind::CommonTaskType);
    if (!goal.chapter || !co_await AskFor(goal.chapter->MissionID, Chapter, goal.reward)) co_return false;
    Add(OneEvent::Tasks, 1);
    Notify(UINotifEnum::UPDATE_MAIN_RES);
    co_return true;
}

ETask<bool> ClaimDailyChestAsync() {
    const auto goal = RQFramework::GetMissionGoal(TaskKind::DaliyType);
    if (!co_await AskFor(0, DailyChest, goal.reward)) co_return false;
    Add(OneEvent::DailyMissions, 1);
    Add(OneEvent::LastNewDay, 2);
    Notify(UINotifEnum::UPDATE_MAIN_RES);
    co_return true;
}

}  // namespace EModel::MissionHelper
