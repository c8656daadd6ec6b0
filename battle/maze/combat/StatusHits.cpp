// A hit that has found its mark: shield and life go down, buffs answer, who is felled pays for it.
#include <fmt/format.h>

#include "battle/maze/buffs/BuffManager.h"
#include "battle/maze/buildings/BuildC.h"
#include "battle/maze/combat/StatusC.h"
#include "battle/maze/field/MiGongManager.h"
#include "battle/maze/units/MonsterUnitC.h"
#include "config/client/ConfigManager.h"
#include "engine/base/Numbers.h"
#include "engine/base/Text.h"

using engine::RoundHalfEven;
using RQFramework::ConfigManager;
using RQFramework::SciAttType;

namespace maze {

namespace {

constexpr float kTextSize = 1.2f;

// The number rises from the one who was hit, while the ore goes to the battle's common stock. Less
// than 1 does nothing and shows nothing.
void EarnOre(MiGongManager& battle, int ore, const StatusC& from) {
    if (ore < 1) return;
    from.Say(fmt::format("+{}", ore), colors::yellow, kTextSize);
    battle.ChangeMineralNum(ore);
}

// Both must be units, so a building is neither faster nor slower. Equal pace does not count.
bool Faster(const StatusC& one, const StatusC& other) {
    return one.UnitC_ && other.UnitC_ && one.Pace(one.UnitC_->MoveSpeed) > other.Pace(other.UnitC_->MoveSpeed);
}

// What the attacker adds because of the first mark on him that he knows.
float MarkedPart(const StatusC& attacker, const StatusC& target) {
    const InOrder<int, float>& marks = attacker.baseSkillAttr.extraDamageToWithBuffDic;
    if (!target.buffManager || marks.empty()) return 0;
    // The order of the target's buffs decides which mark counts. Parts of several marks are not
    // added up.
    for (const auto& [id, record] : target.buffManager->myOwnBuffDict) {
        if (const float* part = marks.Find(id); part && record->isUsed) return *part;
    }
    return 0;
}

}  // namespace

// No two hits are quite the same, and some skills fell at once, or strike again with less force.
int StatusC::Spread(const Hit& hit, int amount) {
    // Blows without an attacking unit, such as those of buildings, go through unchanged.
    if (!hit.atker || !hit.atker->UnitC_) return amount;
    engine::Dice& dice = owner.battle.dice;
    if (const auto& most = owner.battle.hitSpread) {
        // The dice leave out their upper end, hence the + 1. A hit of 100 with 2 percent and -1
        // points drawn becomes 98 + 1 = 99.
        const int points = dice.Int(-most->points, most->points + 1),
                  percent = dice.Int(-most->percent, most->percent + 1);
        amount = std::max(1, RoundHalfEven((1 - percent / 100.0) * amount) - points);
    }
    if (hit.skills) {
        const auto felling = [&](int skill) {
            // The chance is kept with the victim, under the attacker's unit id and the skill. The
            // exact skill ID is asked first, the skillid only if that has no entry.
            return baseSkillAttr.beSkillMiaoshaPercent.Find({hit.atker->UnitC_->UnitId, skill});
        };
        const float* const own = felling(hit.skills->ID);
        if (const float* chance = own ? own : felling(hit.skills->skillid);
            chance && RoundHalfEven(*chance) >= dice.Int(1, 101))
            amount = curHp + huDunHp_ + 100;
        if (const auto* again = hit.atker->baseSkillAttr.Repeats(*hit.skills))
            amount = RoundHalfEven(static_cast<double>(again->percent) / 100 * amount);
    }
    if (UnitC_) {
        const BaseSkillAttribute& power = hit.atker->baseSkillAttr;
        // The part comes before the fixed bonus, so the bonus is not multiplied: 100 with part 0.2
        // and 15 more gives 135.
        if (const float* part = power.addToJobDamagePercentDict.Find(UnitC_->CareerId))
            amount += RoundHalfEven(*part * amount);
        if (const int* more = power.addToJobDamageDict.Find(UnitC_->CareerId)) amount += *more;
    }
    return amount;
}

// What the shield does not hold stays in amount: a shield of 30 against 100 leaves 70, one of 150
// leaves 0 and keeps 50.
void StatusC::Absorb(int& amount) {
    if (huDunHp_ < 1) return;
    const int absorbed = std::min(huDunHp_, amount);
    amount -= absorbed;
    SetHuDunHp(huDunHp_ - absorbed);
    // Reached only if there was a shield before this blow, so the break is answered once.
    if (huDunHp_ < 1 && baseSkillAttr.brokenShieldDefDamage && buffManager)
        buffManager->BrokenShieldDamage(*baseSkillAttr.brokenShieldDefDamage);
}

// Goes past the shield straight to life and costs at least 1, even if the shield held the whole
// blow. Life may drop below zero; ReduceHp looks at that afterwards and Death sets it to 0.
void StatusC::LoseMore(float part, int amount, engine::Color color) {
    constexpr float least = 0.001f;  // sums of parts that came and went may leave a trace
    if (part < least) return;
    const int more = std::max(1, RoundHalfEven(part * amount));
    curHp -= more;
    Say(std::to_string(more), color, 1);
}

// Must be called after life is taken, since it looks at curHp to see whether he fell. Ore from the
// attacker's skill is shown over the victim, ore from technology is added without a text.
void StatusC::Reward(const StatusC& atker) {
    if (!UnitC_ || !UnitC_->Monster() || curHp > 0 || atker.myTeam() != BattleTeam::BlueTeam) return;
    EarnOre(owner.battle, atker.baseSkillAttr.killTagetToAddMineral, *this);
    const int byTech = RoundHalfEven(owner.battle.techs.maze[SciAttType::KillGold]);
    if (byTech >= 1) owner.battle.ChangeMineralNum(byTech);
}

// His shield takes what it can, the rest costs life; and who struck may gain by it.
void StatusC::LoseLife(const Hit& hit, int amount, engine::Color color) {
    MiGongManager& battle = owner.battle;
    StatusC* const atker = hit.atker;
    // The blow before the shield, so that one wholly absorbed still counts for ore and the extra
    // parts.
    const int dealt = amount;
    // Told before life goes down, because what exceeds it is not counted: 500 against 120 life is
    // reported as 120.
    if (battle.onDamage && atker && atker->myTeam() == BattleTeam::BlueTeam)
        battle.onDamage(atker->owner, std::min(dealt, curHp), hit.skills);
    Absorb(amount);
    lastCurHp = curHp;
    curHp -= amount;
    if (dealt <= 0 || !atker) return;
    const config::Buff* const ore = atker->baseSkillAttr.damageTargetToGetMineral;
    // Modulus2 is the chance in percent, Modulus1 the ore: at 25, the draws 1 to 25 of 100 win.
    if (ore && atker->myTeam() == BattleTeam::BlueTeam && battle.dice.Int(1, 101) <= RoundHalfEven(ore->Modulus2)) {
        battle.Happen({.kind = Happening::Kind::Effect, .text = "coins", .at = owner.position, .on = &owner});
        EarnOre(battle, RoundHalfEven(ore->Modulus1), *this);
    }
    if (Faster(*atker, *this)) LoseMore(atker->baseSkillAttr.compareSpeedMoreDamage, amount, color);
    Reward(*atker);
    LoseMore(MarkedPart(*atker, *this), amount, color);
}

// Buffs may lie on him already before the blow that they wait for: each answers to its own kind alone.
void StatusC::AnswerHit(const Hit& hit, int group) {
    if (!hit.isCheckBuff || !buffManager) return;
    buffManager->ApplyHitOrAtkBuff(BuffTriggerType::Hit, group);
    // Besides the general trigger, each blow sets off exactly one of these two.
    buffManager->ApplyHitOrAtkBuff(hit.isRealNormalAtk ? BuffTriggerType::NormalAtkHit : BuffTriggerType::SkillHit,
                                   group);
    // isDead is still false here, so a buff that answers may give life back before ReduceHp
    // decides on death.
    if (curHp <= 0) buffManager->ApplyHitOrAtkBuff(BuffTriggerType::Die, group);
}

// The way of a hit: its size is varied, buffs may step in, shield and life pay, buffs answer, and
// last it is settled whether he dies.
void StatusC::ReduceHp(const Hit& hit, int amount, bool crit, bool isApDamage) {
    // What he suffers while he falls changes nothing any more.
    if (dying_) return;
    StatusC* const atker = hit.atker;
    const engine::Color color = isApDamage ? colors::magic : colors::red;
    const int group = hit.skills ? hit.skills->skillid : 0;
    amount = Spread(hit, amount);

    if (hit.isCheckBuff) {
        if (atker && atker->buffManager) atker->buffManager->CheckEnemyHitOrDieBuff(*this, hit.isRealNormalAtk);
        // Asked before anything is lost: with 80 life and 20 shield a blow of 100 is enough.
        if (buffManager && amount >= huDunHp_ + curHp) buffManager->ApplyHitOrAtkBuff(BuffTriggerType::NearDie, group);
        if (isDead) return;
    }
    // Reading it also clears it, so it stops one blow. It comes after the near-death buffs, so a
    // flag set by them would still stop this one.
    if (std::exchange(baseSkillAttr.isMissDamageByBrokenMirror, false)) {
        Say("免疫", color, kTextSize);
        return;
    }
    if (crit)
        Say(fmt::format("暴击{}", amount), color, kTextSize);
    else
        Say(std::to_string(amount), color, 1);

    LoseLife(hit, amount, color);
    // LoseLife worked on its own copy, so amount is still the full blow here, and a hit held by
    // the shield is answered too.
    if (amount > 0) {
        // Set before the buffs answer: damage they cause him in turn then stops at the top of this
        // method and cannot kill him a second time.
        dying_ = curHp <= 0;
        AnswerHit(hit, group);
        owner.battle.Happen({.kind = Happening::Kind::Flash, .at = hit.from.value_or(owner.position), .on = &owner});
    }
    if (isDead) return;
    if (atker && UnitC_) {
        if (atker->UnitC_)
            UnitC_->OnHit(atker->UnitC_);
        else if (auto* const tower = dynamic_cast<BuildC*>(&atker->owner); tower && UnitC_->Monster())
            static_cast<MonsterUnitC*>(UnitC_)->OnHitByBuild(*tower);
    }
    // A buff may have saved him.
    dying_ = curHp <= 0;
    // Reckoned anew just above, so someone whom a buff saved can be hurt again by the next blow.
    if (dying_) Death(hit);
}

void StatusC::Death(const Hit& hit) {
    curHp = 0;
    // Must be true before UpdateTimed, which ends running effects early because of it.
    isDead = true;
    // Nothing that befell him lasts any longer.
    UpdateTimed(0);
    if (!UnitC_) return;
    UnitC_->SetUnitState(UnitState::Dead);
    UnitC_->OnDie(hit);
    // The killer's buffs for a kill are told where the victim fell.
    if (!hit.atker || !hit.atker->buffManager) return;
    for (const auto kill : {BuffType::KillAddAp, BuffType::KillAddAtk, BuffType::KillAddHpMax, BuffType::KillAddCurHp,
                            BuffType::CallUnitByKillTarget, BuffType::KillAddDef})
        hit.atker->buffManager->IsExistBuff(kill, true, &owner.position);
}

}  // namespace maze
