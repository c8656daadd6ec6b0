// What a fighter sends out: arrows and blows at pieces and buildings, and the spells that his gestures lead up to.
#include <algorithm>

#include "battle/maze/combat/StatusC.h"
#include "battle/maze/field/MiGongManager.h"
#include "battle/maze/skills/Shots.h"
#include "battle/maze/units/UnitC.h"

namespace maze {

void StatusC::AtkBaseNear(UnitC& target, float hurtFactor, bool isRealNormalAtk) {
    if (freeze || flinch || cancelAttack || !UnitC_) return;
    if (baseSkillAttr.wutoulongAtk >= 1 || baseSkillAttr.fenlie >= 1)
        AtkMany(target);
    else
        Shoot(*UnitC_, &target).Setting(*this, target, 0, tanshegongji, hurtFactor, isRealNormalAtk);
    if (baseSkillAttr.ciYuanBo > 0)
        owner.battle.Add<Shot>("CiYuanBo", owner.position).Setting(*this, target, baseSkillAttr.ciYuanBo, 0, 1, false);
}

// The one he fights first, then whoever else is in reach.
void StatusC::AtkMany(UnitC& target) {
    std::vector<UnitC*> targets = UnitC_->Enemies(owner.position, Reach(UnitC_->AttackRange));
    std::erase(targets, &target);
    targets.insert(targets.begin(), &target);

    // Five heads in a row, each with a mind of its own.
    constexpr float heads[] = {0, -0.5f, 0.5f, -1, 1};
    const bool fiveHeads = baseSkillAttr.wutoulongAtk >= 1;
    const size_t most = fiveHeads ? std::size(heads) : static_cast<size_t>(std::max(baseSkillAttr.fenlieCount, 0));
    for (size_t i = 0; i < std::min(most, targets.size()); ++i) {
        Shot& shot = Shoot(*UnitC_);
        if (fiveHeads) shot.position.x += heads[i];
        shot.Setting(*this, fiveHeads ? *owner.battle.dice.Pick(targets) : *targets[i], 0, 0, 1, false);
    }
}

void StatusC::AtkBuild(BuildC& build, int damage) {
    if (UnitC_) Shoot(*UnitC_).BuildSetting(*this, damage, build);
}

void StatusC::DoSkillAni(std::function<bool()> released) {
    if (isDead || !UnitC_) return;
    UnitC& unit = *UnitC_;
    KnownSkills& window = unit.knownSkills;
    const config::Skills& skill = *window.skill.at(static_cast<size_t>(window.magicIndex));
    unit.SetUnitState(UnitState::SkillAttack);  // which breaks off a blow: until then he can't turn
    unit.CheckFaceDirToPoint(window.magicPos);
    unit.Strike(UnitState::SkillAttack, skill.Skillact, [this, &window, &skill, released = std::move(released)] {
        if (released && !released()) return;
        window.DoMagic(0);
        constexpr float again = 0.1f;
        const BaseSkillAttribute::Repeat* const repeats = baseSkillAttr.Repeats(skill);
        for (float more = repeats ? repeats->times : 0; more >= 1; --more) window.DoMagic(again);
    });
}

}  // namespace maze
