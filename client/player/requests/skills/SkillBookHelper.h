// The school of skills, where books are drawn five at a time.
#pragma once

#include <vector>

#include "config/rows/Heroes.h"
#include "framework/ETask.h"
#include "server/messages/ConfigGetAward.h"

namespace EModel::SkillBookHelper {

// The row of a book is the skill's level after it came.
struct SkillChouKa {
    const config::Skills* skill = nullptr;
    bool SkillZhuanHuan = false;  // the skill is at its highest level: the book became points
    bool SkillZUp = false;        // the skill went up a level
};

// What books that he had no more use for were worth. They pay for others.
int SkillPoints();
// From a pool, 1 to 4, or 0 for all of them, for diamonds or skill points. None when he was refused.
ETask<std::vector<SkillChouKa>> DrawAsync(int pool, Payment payment);

}  // namespace EModel::SkillBookHelper
