// How far he is with his tasks, and where they can be done.
#pragma once

#include <vector>

#include "client/player/Missions.h"
#include "config/rows/Tasks.h"

namespace RQFramework {

// The tasks of a kind: those to be claimed first, those claimed last. The server counts them with every request.
std::vector<MissionProgress> MissionListStr(TaskKind kind);
MissionGoal GetMissionGoal(TaskKind kind);
// Whether a goal of the main story is reached.
bool MissionCompete(int subType, int useId, int target, int missionId);

struct TaskStanding {
    int count = 0;
    TaskWanCheng state = TaskWanCheng::UnfinishedTask;
};
// Of the first seven days; what enough points bring (day 0) included.
TaskStanding GetSevenTask(const config::Qitask& task);
// Of the battle pass.
TaskStanding GetOrderTask(const config::Zhanlintask& task);
// Of all stages together.
int GetDungeonsStarNum();

// As the player counts it. Tasks count a summon as ten.
int TimesTold(int subType, int count);

// The button of a task that leads to where it can be done, and to whom. The battle pass leads to more places than the
// others.
void MissionGoto(int subType, int useId);
void SevenTaskGoto(const config::Qitask& task);
void OrderTaskGoto(const config::Zhanlintask& task);

}  // namespace RQFramework
