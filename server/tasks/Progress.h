// How far a player is with what tasks ask for.
#pragma once

#include "config/rows/Tasks.h"
#include "config/rules/TaskProgress.h"
#include "server/state/PlayerRecords.h"

namespace EModel {

// What is damaged in the texts of the pass and the seven days would shut their screens. The rest of them stays.
void MendProgress(PlayerBaseInfo& account);

// Brings the lists of the task screen up to date with what he has, and counts something that he did so many times. It
// runs after every request that changed something, so that a best result holds even when he loses it again.
void CountTasks(PlayerRecords& player, int32_t deed = 0, int32_t times = 0);

bool IsDone(PlayerRecords& player, const config::Mission& task);
bool IsDone(PlayerRecords& player, const config::Qitask& task);
bool IsDone(PlayerRecords& player, const config::MissionLeader& step);
bool IsDone(PlayerRecords& player, const config::Zhanlintask& task, const config::TaskProgress& progress);

bool IsClaimed(PlayerRecords& player, const config::Mission& task);
void KeepAsClaimed(PlayerRecords& player, const config::Mission& task);

}  // namespace EModel
