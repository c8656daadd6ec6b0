// How blows and arrows get from a fighter to his enemy: a sword is there at once and unseen, an arrow or a spark flies.
#pragma once

#include <string_view>

#include "battle/maze/skills/Shot.h"

namespace maze {

class UnitC;

// The picture of what flies when somebody who looks so shoots.
const char* ShotOf(std::string_view puppet, int career);

// One of his normal attacks, which still has to be told whom it is for. A blow at somebody out of reach flies there.
Shot& Shoot(const UnitC& unit, const UnitC* target = nullptr);

// A skill of his at work, as its row says: a shot at the target, a circle around the place or around himself, or a rain
// from the sky. Without a target, shots fly to the place.
void Unfold(const config::Skills& skill, StatusC& caster, Vec2 at, UnitC* target);

// Whether it is for the caster and his friends alone, so that it needs nobody to strike.
bool OnlyHelps(const config::Skills& skill);

// What a skill leaves on somebody it has hit, beside the damage.
void LeaveStatus(const config::Skills& skill, StatusC& caster, StatusC& target);

// What the caster's strength makes of a skill; without a stat that it goes by, it does no damage.
int SkillPower(const config::Skills& skill, const StatusC& caster);

}  // namespace maze
