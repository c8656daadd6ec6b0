/*
 * Turns the layers of a fighter's stats into the totals that the rules read, and looks after his
 * life and shield. CalculateStatus sums the layers into totalHData and leaves the flat changes in
 * changes_, from which Pace, Reach and Pause answer for whatever own value they are given. A
 * change to a layer shows in the totals only after CalculateStatus has run again. OnUpdate drives
 * healing by the second, the timed statuses and steering.
 */
#include "battle/maze/combat/StatusC.h"

#include "battle/maze/buffs/BuffManager.h"
#include "battle/maze/field/MiGongManager.h"
#include "battle/maze/units/UnitC.h"
#include "engine/base/Numbers.h"

using engine::RoundHalfEven;
using RQFramework::PropType;

namespace maze {

// Fields that aren't listed here, such as Leader or WarnRange, are not added from one layer to
// another.
BaseHData& BaseHData::operator+=(const BaseHData& more) {
    Atk += more.Atk;
    Ap += more.Ap;
    Def += more.Def;
    ApDef += more.ApDef;
    Hp += more.Hp;
    Dex += more.Dex;
    Move += more.Move;
    AtkRange += more.AtkRange;
    AtkCd += more.AtkCd;
    AtkSpeed_P += more.AtkSpeed_P;
    return *this;
}

StatusC::StatusC(FieldThing& owner, UnitC* unit)
    : owner(owner), UnitC_(unit), buffManager(unit ? &unit->buffManager : nullptr) {}
StatusC::~StatusC() = default;

BaseHData StatusC::MoreAttack(float plain, float part) const {
    BaseHData more;
    more.Atk = plain + part * baseHData.Atk;
    if (strikesWithMagic) more.Ap = plain + part * baseHData.Ap;
    return more;
}

void StatusC::CalculateStatus() {
    // Taken from the old maximum, before the new one is known: 50 of 100 gives 0.5, and a new
    // maximum of 200 then makes it 100. With a maximum below 1 the last share is kept.
    if (totalHData.Hp >= 1) hpFactor_ = static_cast<double>(curHp) / totalHData.Hp;

    changes_ = growthHData;
    if (buffManager) changes_ += buffManager->Stats();
    float weakness = 0;
    for (const auto& [type, timed] : timed_) {
        changes_ += timed.stats;
        weakness += timed.weakness;
    }
    if (huDunHp_ > 0 && baseSkillAttr.shieldToAddDef) {
        changes_.Def += RoundHalfEven(baseSkillAttr.shieldToAddDef->Modulus1);
    }

    BaseHData total = baseHData;
    total.Def += RoundHalfEven(baseSkillAttr.techAddDefPer * 0.01f * baseHData.Def);
    if (rosterHData) {
        // Only what the roster gained since rosterStart is added, so level-ups in baseHData
        // survive: 120 here, with a roster that went from 100 to 130, makes 150.
        total.Atk += rosterHData->Atk - rosterStart.Atk;
        total.Ap += rosterHData->Ap - rosterStart.Ap;
        total.Def += rosterHData->Def - rosterStart.Def;
        total.ApDef += rosterHData->ApDef - rosterStart.ApDef;
        total.Hp += rosterHData->Hp - rosterStart.Hp;
        total.Dex += rosterHData->Dex - rosterStart.Dex;
    }
    total += changes_;
    // Dex stays whole, and so do the troop bonuses below, which are reckoned from baseHData.
    if (copyPercent != 1) {
        total.Atk *= copyPercent;
        total.Ap *= copyPercent;
        for (int* stat : {&total.Def, &total.ApDef, &total.Hp}) *stat = RoundHalfEven(copyPercent * *stat);
    }
    if (zhanfa >= 1) total.Atk += RoundHalfEven(total.Ap * zhanfa / 100);

    const TroopAddAttribute& troop = troopAddAttri;
    // Percentages of baseHData, not of the sum so far, so they don't multiply buffs: 20 on a base
    // of 1000 life adds 200, whatever the buffs gave.
    const float factor = troop.GetAddPower() * 0.01f;
    total.Ap += factor * baseHData.Ap;
    total.Hp += RoundHalfEven((factor + (troop.shouzujiahu + troop.nearHpAdd) * 0.01f) * baseHData.Hp);
    total.Atk += (factor + troop.farAtkUp * 0.01f) * baseHData.Atk;
    total.Def += RoundHalfEven(factor * baseHData.Def);

    total.Def = static_cast<int>((1 + baseSkillAttr.fashibihu) * total.Def);
    total.Ap *= 1 + baseSkillAttr.upApFactor;
    const float strength = 1 - std::min(weakness, 1.0f);
    total.Atk *= strength;
    if (strikesWithMagic) total.Ap *= strength;

    // Gear joins changes_ after that was added to the total, and before Pace, Reach and Pause read
    // it below.
    if (myEquipAddDict) {
        changes_.Move += (*myEquipAddDict)[PropType::Move] * 0.01f;
        changes_.AtkRange += (*myEquipAddDict)[PropType::AtkRange] * 0.01f;
        changes_.AtkSpeed_P += RoundHalfEven((*myEquipAddDict)[PropType::AtkCd]);
    }
    changes_.AtkSpeed_P +=
        baseHData.AtkSpeed_P + baseSkillAttr.gongsutisheng + guangsujian + troopAddAttri.bingxuejiahu;
    // These three replace the plain sums that came in with changes_, so that the limits hold for
    // the totals too.
    total.Move = Pace(baseHData.Move);
    total.AtkRange = Reach(baseHData.AtkRange);
    total.AtkCd = Pause(baseHData.AtkCd);

    totalHData = total;
    // Who is alive stays so, however little of his life is left.
    if (curHp > 0) curHp = std::clamp(RoundHalfEven(hpFactor_ * total.Hp), 1, std::max(total.Hp, 1));
}

float StatusC::Pace(float speed) const {
    // Slowing leaves at least a quarter: 4 with a change of -3.5 gives 1, not 0.5. Only being held
    // gives 0.
    if (baseSkillAttr.stopSelfMove >= 1 || isChanRao) return 0;
    return std::max(speed + changes_.Move, speed / 4);
}

float StatusC::Reach(float range) const {
    // Reach shrinks to 1 at the least, or to his own range if that is shorter: 6 with -8 gives 1.
    return std::max(range + changes_.AtkRange, std::min(range, 1.0f));
}

float StatusC::Pause(float seconds) const {
    constexpr float shortest = 0.25f, slowest = 0.1f;
    // 2 seconds at 100 percent faster become 1. At 95 percent slower the divisor stops at 0.1,
    // which makes 20 seconds.
    return std::max((seconds + changes_.AtkCd) / std::max(1 + changes_.AtkSpeed_P * 0.01f, slowest), shortest);
}

void StatusC::AddHuDun(int points) {
    SetHuDunHp(huDunHp_ + RoundHalfEven((1 + baseSkillAttr.healAndHuDunUpPercent) * points));
}

void StatusC::SetHuDunHp(int points) {
    const bool had = huDunHp_ > 0;
    huDunHp_ = std::max(points, 0);
    // Only gaining the first point or losing the last one matters from here on; a shield that
    // merely grows or shrinks changes neither buffs nor armour.
    if (had == huDunHp_ > 0) return;
    if (!had && buffManager) buffManager->IsExistBuff(BuffType::ShieldToNormalAtkWithAOE, true);
    if (baseSkillAttr.shieldToAddDef) CalculateStatus();
}

void StatusC::Say(std::string text, engine::Color color, float size) const {
    owner.battle.Happen(
        {Happening::Kind::Text, std::move(text), owner.position + Vec2{0, 1.5f}, color, size, {}, &owner});
}

void StatusC::Heal(int hp, bool shown, const config::Skills* skill) {
    if (isDead) return;
    // Both factors multiply: 100 with a bonus of 0.2 and a SkillRatio of 0.5 heals 60. The number
    // shown is this one, before the maximum cuts it.
    int healed = RoundHalfEven((1 + baseSkillAttr.healAndHuDunUpPercent) * hp);
    if (skill) healed = RoundHalfEven(skill->SkillRatio * healed);
    if (healed <= 0) return;
    if (shown && curHp < totalHData.Hp) Say(std::to_string(healed), colors::green, 1);
    curHp = std::min(curHp + healed, totalHData.Hp);
}

void StatusC::HealPercent(float percent) {
    if (isDead) return;
    const float healed = (1 + baseSkillAttr.healAndHuDunUpPercent) * totalHData.Hp * percent / 100;
    curHp = std::min(curHp + RoundHalfEven(healed), totalHData.Hp);
}

BattleTeam StatusC::FightsFor() const {
    if (!isHeartControl) return myTeam();
    return myTeam() == BattleTeam::BlueTeam ? BattleTeam::RedTeam : BattleTeam::BlueTeam;
}

bool StatusC::CheckCanUseMagic() const {
    return !isSheep && !silence && !stun && !mabi && !isMeihuo && !isKongju && !isUseHuiDaoGuoQu;
}

void StatusC::OnUpdate(float seconds) {
    // True about once a second. What runs over is dropped, so ticks of 0.3 seconds fire every 1.2,
    // and a break in the condition starts the count again.
    const auto each = [seconds](float& passed, bool counts) {
        passed = counts ? passed + seconds : 0;
        if (passed < 1) return false;
        passed = 0;
        return true;
    };
    const config::Buff* const shieldHeals = baseSkillAttr.shieldToChiXuAddHp;
    if (each(shieldToChiXuAddHpPassTime_, shieldHeals && huDunHp_ > 0))
        Heal(RoundHalfEven(shieldHeals->Modulus2 / 100 * totalHData.Hp), true);

    // His own recovery replaces that of the troop and isn't added to it: 5 and 8 give 5.
    const int recover = baseSkillAttr.hpRecover >= 1 ? baseSkillAttr.hpRecover : troopAddAttri.hpRecover;
    if (each(oneTimeIndex_, recover >= 1)) Heal(recover, true);

    UpdateTimed(seconds);
    Steer();
}

}  // namespace maze
