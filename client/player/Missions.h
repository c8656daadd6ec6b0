// The tasks of the task screen as it shows them.
#pragma once

#include <string>

#include "config/rows/Tasks.h"
#include "config/rules/Missions.h"

namespace RQFramework {

using config::TaskKind;
using config::TaskWanCheng;

struct MissionProgress {
    const config::Mission* mission = nullptr;
    int count = 0;
    TaskWanCheng state = TaskWanCheng::UnfinishedTask;
};

// What all tasks of a kind bring together: the reward of the chapter, or the chest of the day.
struct MissionGoal {
    int reached = 0, target = 0;
    TaskWanCheng state = TaskWanCheng::UnfinishedTask;
    // Empty for achievements, which only count.
    std::string reward;
    // The chapter's first task, which carries its name; none when all chapters are done.
    const config::Mission* chapter = nullptr;
};

}  // namespace RQFramework
