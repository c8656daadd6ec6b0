// The tasks of the task screen: daily ones, those of a chapter, and achievements. How far the player is with each kind
// is kept in one text: "101+3+0|102+5+1" are 3 of task 101, and task 102 reached; "0" is none.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "config/rows/Tasks.h"

namespace RQFramework {

enum class TaskKind { CommonTaskType = 1, AchievementType = 2, DaliyType = 3 };
// Reached but not claimed; claimed.
enum class TaskWanCheng { UnfinishedTask = 0, CompletedTask = 1, DrawTask = 2 };

struct SavedMission {
    int id = 0;
    int count = 0;
    TaskWanCheng state = TaskWanCheng::UnfinishedTask;

    bool operator==(const SavedMission&) const = default;
};

// A task as it is shown.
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

// What is damaged is left out.
std::vector<SavedMission> ReadMissions(std::string_view text);
std::string WriteMissions(const std::vector<SavedMission>& missions);
// A new one when the list has none of this id.
SavedMission FindMission(const std::vector<SavedMission>& missions, int id);

// Progress never falls, and what was reached or claimed stays so.
SavedMission Advance(SavedMission saved, int count, int target);

}  // namespace RQFramework
