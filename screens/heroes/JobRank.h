// What belongs to a job's ranks and is shown in more than one place.
#pragma once

#include <string>

#include "config/rows/Heroes.h"
#include "engine/assets/RowList.h"

// A star for each rank of the job, those reached lit. The list's cell is LevelStar.
void ShowRankStars(engine::RowList& list, int reached, int highest);
// "生命+72 攻击+3": what mastering the job adds.
std::string MasteryText(const config::CareerLv& rank);
