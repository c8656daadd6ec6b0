// How far he is with his tasks, and where they can be done.
#pragma once

#include <optional>
#include <vector>

#include "client/player/Missions.h"
#include "config/rules/TaskProgress.h"

namespace RQFramework {

// The tasks of a kind: those to be claimed first, those claimed last. The server counts them with every request.
std::vector<MissionProgress> MissionListStr(TaskKind kind);
MissionGoal GetMissionGoal(TaskKind kind);
// Whether a goal of the main story is reached.
bool MissionCompete(int subType, int useId, int target, int missionId);
int GetSevenTaskCurNum(const config::Qitask& task, const std::optional<config::TaskProgress>& progress);
int GetOrderTaskCurNum(const config::Zhanlintask& task, const std::optional<config::TaskProgress>& progress);
// Of all stages together.
int GetDungeonsStarNum();

// The button of a task that leads to where it can be done. The battle pass leads to more places than the others.
void MissionGoto(int subType);
void SevenTaskGoto(const config::Qitask& task);
void OrderTaskGoto(const config::Zhanlintask& task);

}  // namespace RQFramework
