// Which skill comes next when the player draws a book, and how far those that he has can be raised.
#pragma once

#include <unordered_map>

#include "config/rows/Heroes.h"
#include "config/store/Table.h"

namespace config {

using SkillLevels = Groups<&Skills::skillid>;
// The skills a player has, and their levels.
using SkillBook = std::unordered_map<int, int>;

// Books are found of skills of these qualities.
constexpr bool HasBook(const Skills& skill) {
    return skill.Quality >= 2 && skill.Quality <= 4;
}

// The first level of a skill out of a pool, 0 for all pools; better ones are rarer. None when there is no such skill.
const Skills* DrawSkill(const SkillLevels& skills, int pool);
// One that he lacks, or else one that he can still raise, or none.
const Skills* DrawUsefulSkill(const SkillLevels& skills, int pool, const SkillBook& book);

// A book of a skill that can't be raised any more becomes points, with which others are drawn.
constexpr int PointsFor(const Skills& skill) {
    return HasBook(skill) ? 10 * skill.Quality : 0;
}
constexpr int drawInPoints = 500;
// The price in diamonds stands in the table GlobalSet.
constexpr int skillBooksRow = 1002;

}  // namespace config
