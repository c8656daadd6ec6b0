// All that is to know about a skill: how good it is, when it works, how far, and what it does. The template SkillFacts.
#pragma once

#include "config/rows/Heroes.h"
#include "engine/assets/KeyList.h"

void ShowSkillFacts(engine::KeyList& facts, const config::Skills& skill);

// Others are always in force: they have nothing to wait for, and no reach.
inline bool IsCast(const config::Skills& skill) {
    constexpr int active = 1;
    return skill.UseKind == active;
}
