// A task in the lists of the first seven days and of the battle pass: how far it is, what it brings, and one button to
// go there or to claim. Its looks are the template DayItem.
#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "client/player/Tasks.h"
#include "engine/assets/KeyList.h"

// What can be claimed comes first, what is claimed last.
int PlaceInList(const RQFramework::TaskStanding& task);

void ShowTaskRow(engine::KeyList& row, std::string name, const RQFramework::TaskStanding& task, int subType, int target,
                 std::string_view rewards, std::function<void()> go, std::function<void()> claim);

// For rows that aren't tasks. Of all buttons and marks at the right end, only this one is shown.
void ShowOnlyButton(const engine::KeyList& row, std::string_view shown);
void ShowTaskRewards(const engine::KeyList& row, std::string_view rewards, bool taken);
