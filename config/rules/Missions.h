// How far a player is with the tasks of the task screen: daily ones, those of a chapter, and achievements. The saved
// game keeps it in one text a kind: "101+3+0|102+5+1" are 3 of task 101, and task 102 reached; "0" is none. The server
// counts and writes it, the screens show it.
#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace config {

enum class TaskKind { CommonTaskType = 1, AchievementType = 2, DaliyType = 3 };
// Reached but not claimed; claimed.
enum class TaskWanCheng { UnfinishedTask = 0, CompletedTask = 1, DrawTask = 2 };

// Each daily task that was claimed brings so much activity, and so much opens the chest of the day.
constexpr int activityOfATask = 10, activityForTheChest = 80;
// The row of the table configuration with what is in it.
constexpr int dailyChestRow = 1122;

struct SavedMission {
    int id = 0;
    int count = 0;
    TaskWanCheng state = TaskWanCheng::UnfinishedTask;

    bool operator==(const SavedMission&) const = default;
};

// What is damaged is left out.
std::vector<SavedMission> ReadMissions(std::string_view text);
std::string WriteMissions(const std::vector<SavedMission>& missions);
// A new one when the list has none of this id.
SavedMission FindMission(const std::vector<SavedMission>& missions, int id);

// Progress never falls, and what was reached or claimed stays so.
SavedMission Advance(SavedMission saved, int count, int target);

}  // namespace config
