/*
 * Draws random skills from those whose first level is in the wanted pool. One way rolls a quality
 * first; the other looks at what the player's book lacks or can still raise.
 */
#include "config/rules/SkillBooks.h"

#include "engine/base/Random.h"

namespace config {
namespace {

const Skills* Draw(const SkillLevels& skills, int pool, auto wanted) {
    Rows<Skills> found;
    for (const auto& [id, levels] : skills) {
        const Skills& first = levels.front();
        if (first.Level == 1 && (pool == 0 || first.PoolKind == pool) && wanted(first)) found.push_back(&first);
    }
    return found.empty() ? nullptr : engine::Random::Pick(found);
}

}  // namespace

const Skills* DrawSkill(const SkillLevels& skills, int pool) {
    const int roll = engine::Random::Int(0, 100);
    // 98 and above gives quality 4, 61 to 97 quality 3, anything lower quality 2. A pool without
    // that quality yields null.
    const int quality = roll >= 98 ? 4 : roll >= 61 ? 3 : 2;
    return Draw(skills, pool, [=](const Skills& skill) { return skill.Quality == quality; });
}

const Skills* DrawUsefulSkill(const SkillLevels& skills, int pool, const SkillBook& book) {
    const Skills* unknown =
        Draw(skills, pool, [&](const Skills& skill) { return HasBook(skill) && !book.contains(skill.ID); });
    if (unknown) return unknown;
    return Draw(skills, pool, [&](const Skills& skill) {
        // The lookup can't throw: the first draw came back empty, so every skill that passes these
        // tests is in the book. The size of the group serves as the highest level.
        return HasBook(skill) && book.at(skill.ID) < static_cast<int>(skills.Find(skill.skillid)->size());
    });
}

}  // namespace config
