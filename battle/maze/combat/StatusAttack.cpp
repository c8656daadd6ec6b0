// What a fighter sends out: arrows and blows at pieces and buildings, and the spells that his gestures lead up to.
#include "battle/maze/combat/StatusC.h"
#include "battle/maze/field/MiGongManager.h"
#include "battle/maze/skills/Shots.h"
#include "battle/maze/units/UnitC.h"
#include "engine/base/Text.h"

namespace maze {

void StatusC::AtkBaseNear(UnitC& target, float hurtFactor, bool isRealNormalAtk) {
    if (freeze || !UnitC_) return;
    Shoot(*UnitC_).Setting(*this, target, 0, tanshegongji, hurtFactor, isRealNormalAtk);
    if (baseSkillAttr.ciYuanBo > 0)
        owner.battle.Add<BulletStatusC>("CiYuanBo", owner.position)
            .Setting(*this, target, baseSkillAttr.ciYuanBo, 0, 1, false);
}

void StatusC::AtkBuild(BuildC& build, int damage) {
    if (UnitC_) Shoot(*UnitC_).BuildSetting(*this, damage, build);
}

void StatusC::DoSkillAni(std::function<void()> released) {
    if (isDead || !UnitC_) return;
    UnitC& unit = *UnitC_;
    SkillWindowC& window = unit.allySkillWindow;
    const config::Skills& skill = *window.skill.at(static_cast<size_t>(window.magicIndex));
    unit.CheckFaceDirToPoint(window.magicPos);
    unit.SetUnitState(UnitState::SkillAttack);
    unit.Strike(UnitState::SkillAttack, skill.Skillact, [this, &window, &skill, released = std::move(released)] {
        if (released) released();
        window.DoMagic(0);
        constexpr float again = 0.1f;
        const std::string* const repeats = baseSkillAttr.Repeats(skill);
        if (!repeats) return;
        for (double more = engine::ParseFloat(engine::Split(*repeats, '|')[0]); more >= 1; --more)
            window.DoMagic(again);
    });
}

}  // namespace maze
