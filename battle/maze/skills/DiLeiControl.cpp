/*
 * Lies in wait for the nearest living unit within 0.2 of its centre, whichever side that is on.
 * The first touch decides: an enemy sets off a SkillArea with the skill's effect, a friend merely
 * spends the mine.
 */
#include "battle/maze/skills/DiLeiControl.h"

#include "battle/maze/field/MiGongManager.h"
#include "battle/maze/skills/SkillArea.h"
#include "battle/maze/units/UnitC.h"

namespace maze {

DiLeiControl::DiLeiControl(MiGongManager& battle, const config::Skills& skill, StatusC& magicer, Vec2 at)
    : FieldObject(battle, skill.Icon, at, skill.Effecttime), skill_(skill), magicer_(magicer) {
    team = magicer.FightsFor();
}

void DiLeiControl::OnUpdate(float seconds) {
    FieldObject::OnUpdate(seconds);
    if (Gone() || touched_ || !magicer_) return;
    constexpr float foot = 0.2f;
    const UnitC* const first = battle.grid.Nearest(BattleTeam::None, position, foot,
                                                   [](const UnitC& unit) { return !unit.Dead(); });
    if (!first) return;
    // Set before the sides are compared, so that a friend's step counts too and later ticks return
    // early.
    touched_ = true;
    if (first->team == team) return;
    battle.Sound("explosion", position);
    battle.Add<SkillArea>("explosion", position, 1.0f).SetBuffData(skill_, *magicer_, 1, false, false);
    Destroy();
}

}  // namespace maze
