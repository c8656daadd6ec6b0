/*
 * A skill's area that hits straight from its own update, with no delay in between. SetBuffData
 * fixes caster, side, strength and radius; OnUpdate keeps the clocks and calls Hit, which sends
 * each fitting unit near it through ApplyEffect. Healing or damage comes first there, then the
 * status by the skill's own chance.
 */
#include "battle/maze/skills/SkillBuffC.h"

#include "battle/maze/buffs/BuffManager.h"
#include "battle/maze/field/MiGongManager.h"
#include "battle/maze/skills/Shots.h"
#include "battle/maze/units/UnitC.h"

namespace maze {

void SkillBuffC::SetBuffData(const config::Skills& skill, StatusC& magicer, float destroyTime, bool toFriend,
                             bool onlyBuff) {
    magicer_ = &magicer;
    skill_ = &skill;
    team = magicer.FightsFor();
    toFriend_ = toFriend;
    destroyTime_ = destroyTime;
    const float craft = 1 + magicer.baseSkillAttr.dafashi / 100.0f;
    // Worked out once, so later changes of the caster's stats don't reach this area. A power of 80
    // with a dafashi of 25 gives 100.
    hpChange_ = onlyBuff ? 0 : static_cast<int>(SkillPower(skill, magicer) * craft);
    const float wider = magicer.buffManager ? magicer.buffManager->GetSkillExtraAOERange(skill.skillid) : 0;
    aoeRange_ = skill.AOERange * (1 + wider);
    scale += wider;
    hasHit_ = false;
}

void SkillBuffC::OnUpdate(float seconds) {
    FieldObject::OnUpdate(seconds);
    // The skill is also the sign that SetBuffData has been called; until then nothing happens.
    if (Gone() || !skill_) return;
    if (!magicer_) return Destroy();
    const bool still = isInMoveDamage && (!magicer_->UnitC_ || magicer_->UnitC_->unitState != UnitState::Move);
    if (hasHit_) {
        sinceFirst_ += seconds;
        // The end is tested before the next hit: with a destroyTime of 3 and ticks of half a
        // second, a repeating area hits at 0, 1 and 2 seconds and is gone at 3.
        if (destroyTime_ > 0 && sinceFirst_ >= destroyTime_) return Destroy();
        if (!still) sinceHit_ += seconds;
    }
    constexpr float between = 1;
    if (still || (hasHit_ && (!isChixuDamage || sinceHit_ < between))) return;
    hasHit_ = true;
    sinceHit_ = 0;
    Hit();
}

void SkillBuffC::Hit() {
    // Without a radius there is nobody to search for: the caster gets the status, and the strength
    // isn't used.
    if (aoeRange_ <= 0) return LeaveStatus(*skill_, *magicer_, *magicer_);
    for (UnitC* const unit : battle.grid.Near(position, aoeRange_)) {
        if (!unit->Dead() && (unit->team == team) == toFriend_) ApplyEffect(unit->statusC);
    }
}

void SkillBuffC::ApplyEffect(StatusC& target) {
    StatusC& magicer = *magicer_;
    const auto element = static_cast<size_t>(skill_->MagicSys);
    if (toFriend_ && hpChange_ > 0) {
        // Leaving here also skips the status below.
        if (target.wanglingdanwei || target.feishenwu || target.isBuild) return;
        target.Heal(hpChange_ * (100 + magicer.magicUpList[element]) / 100, true, skill_);
    } else if (hpChange_ > 0) {
        constexpr int magic = 1;
        target.CalDamage({.atker = &magicer,
                          .amount = hpChange_,
                          .magicSys = Elementala(skill_->MagicSys),
                          .skills = skill_,
                          .from = position},
                         skill_->IsEffectByWisdom == magic);
    }
    // Reached with a strength of 0 as well, which is how onlyBuff works.
    LeaveStatus(*skill_, magicer, target);
    if (!toFriend_ && magicer.shougezhe > 0) target.ApplyShouGeZheBuff(magicer);
}

}  // namespace maze
