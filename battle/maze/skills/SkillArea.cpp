/*
 * An area on the field that works by itself once one of the two SetBuffData has armed it. Each
 * tick OnUpdate decides whether a hit is due, and Hit, at once or after a delay, picks those
 * within the radius who are meant. ApplyEffect heals or hurts each of them and LeaveBuff adds a
 * status. All of this needs the caster, so the area ends when he is gone.
 */
#include "battle/maze/skills/SkillArea.h"

#include "battle/maze/buffs/BuffManager.h"
#include "battle/maze/field/MiGongManager.h"
#include "battle/maze/skills/Shots.h"
#include "battle/maze/units/UnitC.h"
#include "config/client/ConfigManager.h"

namespace maze {

// Shared by both ways to set it up. The side is asked once, here, so a later change of the
// caster's mind doesn't turn an area that already lies there.
void SkillArea::Begin(StatusC& magicer, float destroyTime, bool toFriend) {
    magicer_ = &magicer;
    team = magicer.FightsFor();
    toFriend_ = toFriend;
    destroyTime_ = destroyTime;
    armed_ = true;
    hasHit_ = false;
}

void SkillArea::SetBuffData(const config::Skills& skill, StatusC& magicer, float destroyTime, bool toFriend,
                            bool onlyBuff) {
    constexpr int magic = 1;
    Begin(magicer, destroyTime, toFriend);
    skill_ = &skill;
    magicSys_ = Elementala(skill.MagicSys);
    isApDamage_ = skill.IsEffectByWisdom == magic;
    const float craft = 1 + magicer.baseSkillAttr.dafashi / 100.0f;
    // The fraction is cut off, not rounded: a power of 62 with a dafashi of 10 gives 68.2 and
    // counts as 68.
    hpChange_ = onlyBuff ? 0 : static_cast<int>(SkillPower(skill, magicer) * craft);
    const float wider = magicer.buffManager ? magicer.buffManager->GetSkillExtraAOERange(skill.skillid) : 0;
    aoeRange_ = skill.AOERange * (1 + wider);
    // The extra range multiplies the radius but is added to the picture's size: with 0.5, a radius
    // of 4 becomes 6 and a scale of 1 becomes 1.5.
    scale += wider;
}

void SkillArea::SetBuffData(int amount, StatusC& magicer, int buffId, float radius, bool isApDamage, float destroyTime,
                            bool toFriend) {
    Begin(magicer, destroyTime, toFriend);
    hpChange_ = amount;
    // An ID that was set before the call stays.
    if (ID == 0) ID = buffId;
    aoeRange_ = radius;
    isApDamage_ = isApDamage;
}

void SkillArea::OnUpdate(float seconds) {
    FieldObject::OnUpdate(seconds);
    if (Gone() || !armed_) return;
    if (!magicer_) return Destroy();
    // A caster without a UnitC_ counts as standing. While he stands, the second between two hits
    // doesn't run on, but the time since the first hit does.
    const bool still = isInMoveDamage && (!magicer_->UnitC_ || magicer_->UnitC_->unitState != UnitState::Move);
    if (hasHit_) {
        sinceFirst_ += seconds;
        // The clock starts when the first hit is due, not when it lands, so the delay is added:
        // with a delay of 0.5 and a destroyTime of 1 the area ends after 1.5 seconds.
        if (destroyTime_ > 0 && sinceFirst_ >= DelayHitTime + destroyTime_) return Destroy();
        if (!still) sinceHit_ += seconds;
    }
    constexpr float between = 1;
    if (still || (hasHit_ && (!isChixuDamage || sinceHit_ < between))) return;
    hasHit_ = true;
    // What is over the second is dropped, so hits fall on whole ticks: with ticks of 0.3 seconds,
    // one comes every 1.2.
    sinceHit_ = 0;
    if (DelayHitTime <= 0) return Hit();
    // The caster may vanish during the delay, so he is looked for again before the hit.
    battle.timers.After(DelayHitTime, this, [this] {
        if (magicer_) Hit();
    });
}

void SkillArea::Hit() {
    // Without a radius only the caster gets the status, and nobody is healed or hurt.
    if (aoeRange_ <= 0) return LeaveBuff(*magicer_);
    for (UnitC* const unit : battle.grid.Near(position, aoeRange_)) {
        // Whose mind is turned strikes his own side, but not himself.
        const bool meant = (unit->team == team) == toFriend_ && (toFriend_ || unit != magicer_->UnitC_);
        if (!unit->Dead() && meant) ApplyEffect(unit->statusC);
    }
}

void SkillArea::ApplyEffect(StatusC& target) {
    StatusC& magicer = *magicer_;
    if (toFriend_ && hpChange_ > 0) {
        // These are turned away before LeaveBuff, so a healing area leaves no status on them
        // either.
        if (target.wanglingdanwei || target.feishenwu || target.isBuild) return;
        // The bonus for the element is in percent and multiplied in before the division: 50 with a
        // bonus of 30 heals 65.
        target.Heal(hpChange_ * (100 + magicer.magicUpList[static_cast<size_t>(magicSys_)]) / 100, true, skill_);
    } else if (hpChange_ > 0) {
        target.CalDamage(
            {.atker = &magicer, .amount = hpChange_, .magicSys = magicSys_, .skills = skill_, .from = position},
            isApDamage_);
    }
    LeaveBuff(target);
    if (!toFriend_ && magicer.shougezhe > 0) target.ApplyShouGeZheBuff(magicer);
}

void SkillArea::LeaveBuff(StatusC& target) {
    StatusC& magicer = *magicer_;
    // At most one of the three is left. A buff found under ID comes first, and a target that can't
    // hold it doesn't get the skill's status instead.
    if (const config::Buff* const own = RQFramework::ConfigManager::Instance().FightBuffDict.Find(ID)) {
        if (!target.buffManager) return;
        target.buffManager->SetBuff(ID, false, &magicer, skill_);
        target.buffManager->IsExistBuff(BuffType(own->Buffid), true);
    } else if (skill_ && skill_->BuffID != 0) {
        LeaveStatus(*skill_, magicer, target);
    } else if (const int chance = magicer.baseSkillAttr.nvlei;
               isShenFa && chance > 0 && battle.dice.Int(0, 100) < chance) {
        target.ApplyBuff(&magicer, int(BuffType::BuffMaBi), 2, 0, 0, 1);
    }
}

}  // namespace maze
