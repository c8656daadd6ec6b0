// From a blow to the number that it takes away: what turns it aside, armour, and all that makes it stronger or weaker.
#include <fmt/format.h>

#include "battle/maze/buffs/BuffManager.h"
#include "battle/maze/combat/StatusC.h"
#include "battle/maze/field/MiGongManager.h"
#include "battle/maze/units/UnitC.h"
#include "engine/base/Numbers.h"

using engine::RoundHalfEven;
using RQFramework::SciAttType;

namespace maze {

namespace {

constexpr float kTextSize = 1.2f;

// Careers that hurt another more than others do.
float CareerFactor(const UnitC* attacker, const UnitC* target) {
    // The order matters: it asks whether the attacker's career beats the target's. If so, 100
    // becomes 120; without a unit on either side it stays 100.
    return attacker && target && Beats(attacker->CareerId, target->CareerId) ? 1.2f : 1;
}

// By these percentages, one after the other.
int Changed(int damage, std::initializer_list<float> percents) {
    // Each step works on the rounded result of the one before: 100 by -20 and then 50 gives 80 and
    // then 120, not 130.
    for (const float percent : percents) {
        if (percent != 0) damage = RoundHalfEven((1 + percent / 100) * damage);
    }
    return damage;
}

int Lowered(int damage, int percent) {
    // Whole numbers, cut off and not rounded: 99 lowered by 30 gives 69.
    return percent >= 1 ? damage * (100 - percent) / 100 : damage;
}

bool Far(const StatusC* attacker) {
    // This asks for the unit's own range, above 4, while UpPhysicalDamage asks for the total
    // reach, above 5. Buffs and gear that change the total don't count here.
    return attacker && attacker->UnitC_ && attacker->UnitC_->AttackRange > 4;
}

float SoldierFactor(const StatusC* attacker) {
    const UnitC* const unit = attacker ? attacker->UnitC_ : nullptr;
    // The technology is a part of one: 0.1 makes 1.1. Heroes and towers keep 1.
    return unit && unit->Soldier() ? 1 + unit->battle.techs.maze[SciAttType::SoldierDamagePer] : 1;
}

int UpBothDamage(int damage, const StatusC& attacker, const StatusC& target) {
    const BaseSkillAttribute& power = attacker.baseSkillAttr;
    // Three different scales: chuanci is percent on top, yongzhe is tenths of the whole, and
    // xianfachaodu is percent of the whole. With chuanci 20 and yongzhe 15, 100 becomes 120 and
    // then 180.
    damage += damage * power.chuanci / 100;
    if (power.yongzhe >= 1) damage = damage * power.yongzhe / 10;
    if (power.xianfachaodu >= 1 && target.isSheep) damage = damage * power.xianfachaodu / 100;
    return damage;
}

int UpPhysicalDamage(int damage, const StatusC& attacker, const StatusC& target) {
    const BaseSkillAttribute& power = attacker.baseSkillAttr;
    const bool far = attacker.totalHData.AtkRange > 5;
    if (target.isBuild) damage += damage * power.gongchengshu / 100;
    damage = damage * (100 + power.damageUp) / 100;
    if (far) damage = Lowered(damage, target.baseSkillAttr.longjiashu);
    damage = Lowered(damage, far ? target.troopAddAttri.farDamageDown : target.troopAddAttri.nearDamageDown);
    // Capped at 80, so wukang alone can't take away a whole blow; an attacker with cikexintiao
    // passes it by.
    if (!attacker.cikexintiao) damage = Lowered(damage, std::min(target.baseSkillAttr.wukang, 80));
    // One of many shots.
    if (const int each = power.fenlie >= 1 ? power.fenlie : power.wutoulongAtk; each >= 1) return damage * each / 100;
    return damage;
}

int UpMagicDamage(int damage, Elementala element, const StatusC& target) {
    // Cut off to a whole number, so 3 or less becomes 0, which OnMagicDamage shows as immunity to
    // fire.
    if (element == Elementala::Fire && target.diyudanwei) return static_cast<int>(damage * 0.3f);
    const bool cold = element == Elementala::Water || element == Elementala::Earth;
    return cold && target.bingxuedanwei ? damage / 2 : damage;
}

// Normal attacks may hurt the more, the less life is left.
int OnWounded(int damage, const StatusC::Hit& hit, const StatusC& target) {
    // The share of life lost scales the bonus: at 40, a target with a quarter of its life left
    // takes 100 + 0.4 * 0.75 * 100 = 130. Other blows than normal attacks pass unchanged.
    const float most = hit.atker && hit.isRealNormalAtk ? hit.atker->baseSkillAttr.normalAtkWithLoseHpPerHurt : 0;
    if (most <= 0 || target.totalHData.Hp < 1) return damage;
    const float lost = static_cast<float>(target.totalHData.Hp - target.curHp) / target.totalHData.Hp;
    return damage + RoundHalfEven(most / 100 * lost * damage);
}

int ReduceBothDamage(int damage, const StatusC& target) {
    if (target.isBuild) damage /= 2;
    // In 64 bits, because life times 100 may not fit an int. With yiruoshengqiang 30, a target at
    // 20 percent of its life takes 30 percent less: the number is both the threshold and the
    // reduction.
    const int64_t life = target.totalHData.Hp >= 1 ? int64_t{target.curHp} * 100 / target.totalHData.Hp : 0;
    return life < target.yiruoshengqiang ? Lowered(damage, target.yiruoshengqiang) : damage;
}

}  // namespace

// A physical blow must have an attacker, since he is used without a check; damage without a source
// goes through OnDamage or Suffer. Dodging and blocking come first, then the attacker's strength
// is worked in, OnDamage takes the life, and thorns and stolen life follow from the number it
// returns.
bool StatusC::CalDamage(const Hit& hit, bool isApDamage) {
    if (isApDamage) return OnMagicDamage(hit);

    StatusC& atker = *hit.atker;
    const BaseSkillAttribute& power = atker.baseSkillAttr;
    MiGongManager& battle = owner.battle;
    const auto turnedAway = [&](int chance, const char* how) {
        if (atker.cikexintiao || chance < 1 || battle.dice.Int(0, 100) >= chance) return false;
        Say(how, colors::grey, kTextSize);
        return true;
    };
    // Accuracy is taken off before the cap: dodge 100 against mingzhong 10 leaves 90, which
    // becomes 80.
    if (turnedAway(std::min(baseSkillAttr.dodge - power.mingzhong, 80), "闪避")) return false;
    if (turnedAway(baseSkillAttr.gedang, "格挡")) return false;

    // Damage that OnDamage adds after armour and career, though an area share and critical hits
    // still change it. linghundaji takes percent of the maximum life, jianTowerDamagePer of what
    // is left: 2 of 1000 is 20, 5 of 300 is 15.
    int real = power.zhenshang + power.jianTowerDamageVal;
    if (power.linghundaji > 0 && battle.dice.Int(0, 100) < power.linghundajiP)
        real += RoundHalfEven(power.linghundaji * totalHData.Hp / 100);
    if (power.jianTowerDamagePer > 0) real += std::max(1, RoundHalfEven(power.jianTowerDamagePer * curHp / 100));

    // The caller's hit stays as it was; the numbers are changed on a copy.
    Hit struck = hit;
    struck.amount = UpPhysicalDamage(UpBothDamage(hit.amount, atker, *this), atker, *this);
    if (hit.aoePercent > 0)
        struck.aoePercent = std::max(std::min(hit.aoePercent, 100) - troopAddAttri.jianshefanghu, 0);
    const auto [damage, crit] = OnDamage(struck, real);

    if (!atker.cikexintiao && !hit.isFanDanDamage) atker.FanShangDamage(*this, damage);
    const TroopAddAttribute& troop = atker.troopAddAttri;
    if (!feishenwu && !isBuild) atker.StealLife(damage, power.xixue + troop.senlinjiahu + troop.emobudui);
    return crit;
}

// Blows and magic both ask here before any life is taken. The flash is rolled first and has its
// own effect; yuzhiweilai is only rolled when that failed, and backMiss needs no luck.
bool StatusC::Misses() {
    MiGongManager& battle = owner.battle;
    const bool flash = baseSkillAttr.gailvMiss.first >= 1 && battle.dice.Int(1, 101) <= baseSkillAttr.gailvMiss.first;
    if (flash && buffManager) buffManager->AddMissBuffEffect();
    const int foreseen = baseSkillAttr.yuzhiweilai;
    if (!flash && !(foreseen >= 1 && battle.dice.Int(0, 100) < foreseen) && !backMiss) return false;
    Say("MISS", colors::grey, kTextSize);
    return true;
}

// The same luck for blows and for magic: whatever sharpens one helps whoever strikes with the other.
bool StatusC::Crits(const StatusC& atker, int& damage) const {
    const BaseSkillAttribute& power = atker.baseSkillAttr;
    const TroopAddAttribute& troop = atker.troopAddAttri;
    // 1000 points more Dex than the target are worth one percent: 3000 against 1000 adds 2 to the
    // 10 that everybody starts with. `damage` is changed only when the answer is true.
    const float chance = (atker.totalHData.Dex - totalHData.Dex) / 1000.0f + power.critAtkPercent + troop.renzujiahuP;
    if (chance <= 0 || owner.battle.dice.Int(0, 100) > chance) return false;
    damage = RoundHalfEven(damage * (power.critAtkHurt + troop.renzujiahu) / 100.0);
    return true;
}

// The steps build on each other: armour, skill, percentages and career first, then the damage that
// ignores armour, the area share, critical hits and stacks. ReduceHp gets the final number once,
// at the end.
std::pair<int, bool> StatusC::OnDamage(const Hit& hit, int realDamage) {
    if (Misses()) return {0, false};
    int damage = ReduceBothDamage(hit.amount, *this);
    if (isDead || wudi) return {damage, false};

    StatusC* const atker = hit.atker;
    // Stands in for a missing attacker, so the terms below need no check for null. Its feifanyiji
    // and diejiagongji are 0, which is why those branches may use atker freely.
    static const BaseSkillAttribute nobody;
    const BaseSkillAttribute& power = atker ? atker->baseSkillAttr : nobody;
    constexpr int mostArmour = 8000;
    int armour = std::min(totalHData.Def, mostArmour) - power.chuanTouVal;
    // The percentage replaces the flat value and isn't added to it: of 1000 armour, chuanTouVal
    // 100 leaves 900, but chuanTou 30 leaves 700 with or without it.
    if (power.chuanTou >= 1) armour = totalHData.Def * std::max(100 - power.chuanTou, 0) / 100;
    // Nobody can ignore more than there is.
    damage = RoundHalfEven(SoldierFactor(atker) * std::max(0, damage - std::max(armour, 0)));
    // After armour, so the ratio scales only what got through: 500 against 200 at a ratio of 2
    // makes 600, not 800.
    if (hit.skills) damage = RoundHalfEven(hit.skills->SkillRatio * damage);
    damage = Changed(damage, {-power.atkDamagejianshaoPer, -baseSkillAttr.atkHitjianshaoPer,
                              Far(atker) ? -baseSkillAttr.atkFarHitjianshaoPer : 0, power.atkDamageAddPer,
                              baseSkillAttr.atkHitAddPer});
    damage = RoundHalfEven(CareerFactor(atker ? atker->UnitC_ : nullptr, UnitC_) * damage);
    // The list belongs to the target and is searched by onlyId: at feifanyiji 3 the first blow of
    // 100 becomes 300, and later ones under the same id stay 100.
    if (power.feifanyiji >= 1 &&
        std::find(feifanAtkList_.begin(), feifanAtkList_.end(), atker->onlyId) == feifanAtkList_.end()) {
        feifanAtkList_.push_back(atker->onlyId);
        damage *= power.feifanyiji;
    }

    damage += realDamage;
    // The damage that ignores armour is shared out too: at 60 percent, 200 in all becomes 120.
    if (hit.aoePercent > 0) damage = hit.aoePercent * damage / 100;
    bool crit = false;
    if (atker && damage >= 1) {
        engine::Dice& dice = owner.battle.dice;
        if (power.huixinPercent >= 1 && dice.Int(0, 100) <= power.huixinPercent) {
            damage = RoundHalfEven(damage * power.huixinHurt / 100.0);
            crit = true;
        }
        // Rolled even when the blow above was critical already, and both multiply: 100 with
        // huixinHurt 200 and critAtkHurt 150 becomes 200 and then 300.
        crit |= Crits(*atker, damage);
    }
    if (power.diejiagongji >= 1) {
        constexpr int most = 40;
        // Counted on the target for each onlyId. At diejiagongji 5 the third blow adds 15, and
        // from the fortieth on it is 200. Critical hits don't multiply it, as they came before.
        int& stacks = diejiaDict_[atker->onlyId];
        stacks = std::min(stacks + 1, most);
        const int extra = power.diejiagongji * stacks;
        Say(fmt::format("叠加{}", extra), colors::red, kTextSize);
        damage += extra;
    }
    // hurtFactor comes last and so scales the stacks as well; at least 1 is always taken.
    damage = std::max(1, RoundHalfEven(OnWounded(damage, hit, *this) * hit.hurtFactor));
    ReduceHp(hit, damage, crit, false);
    return {damage, crit};
}

void StatusC::Suffer(float amount, bool magic, StatusC* by) {
    const Hit hit{.atker = by, .amount = RoundHalfEven(amount), .isCheckBuff = false};
    if (magic)
        OnMagicDamage(hit);
    else
        OnDamage(hit);
}

// Goes its own way to ReduceHp, with its own armour and percentages. CalDamage sends skills and
// arrows of magic here, Suffer the magic of buffs, and FanShangDamage whatever thorns give back.
bool StatusC::OnMagicDamage(const Hit& hit) {
    StatusC* const atker = hit.atker;
    int damage = atker ? UpBothDamage(hit.amount, *atker, *this) : hit.amount;
    if (atker && hit.isRealNormalAtk) damage = damage * (100 + atker->baseSkillAttr.damageUp) / 100;
    damage = UpMagicDamage(damage, hit.magicSys, *this);
    if (damage == 0) {
        Say("火免", colors::grey, kTextSize);
        return false;
    }
    if (hit.isAoe) damage = Lowered(damage, troopAddAttri.jianshefanghu);
    if (Misses()) return false;
    damage = ReduceBothDamage(damage, *this);
    if (isDead || wudi) return false;

    static const BaseSkillAttribute nobody;
    const BaseSkillAttribute& power = atker ? atker->baseSkillAttr : nobody;
    // Damage without a source, or from a tulongzhe, meets neither magic armour nor
    // magicDamageDown.
    if (atker && !atker->tulongzhe) {
        int armour = totalHData.ApDef;
        if (power.mochuanVal >= 1) armour = RoundHalfEven((1 - power.mochuan / 100.0) * (armour - power.mochuanVal));
        damage = Lowered(std::max(0, damage - std::max(armour, 0)), troopAddAttri.magicDamageDown);
    }
    damage = RoundHalfEven(SoldierFactor(atker) * damage);
    damage = Changed(damage, {-power.apDamagejianshaoPer, Far(atker) ? -baseSkillAttr.apFarHitjianshaoPer : 0,
                              -baseSkillAttr.apHitjianshaoPer, power.apDamageAddPer, baseSkillAttr.apHitAddPer});
    if (hit.skills) damage = RoundHalfEven(hit.skills->SkillRatio * damage);
    damage = RoundHalfEven(CareerFactor(atker ? atker->UnitC_ : nullptr, UnitC_) * damage);
    // The element is the index, unchecked, so Elementala must stay within the seven entries of
    // magicUpList. An entry of 20 makes 100 into 120.
    if (atker) damage = damage * (100 + atker->magicUpList[static_cast<size_t>(hit.magicSys)]) / 100;

    const bool crit = atker && Crits(*atker, damage);
    damage = OnWounded(damage, hit, *this);
    // A blow that armour swallowed still takes 1, but its attacker steals no life from it.
    if (damage < 1)
        damage = 1;
    else if (atker && !feishenwu && !isBuild)
        atker->StealLife(damage, power.fashuxixue);
    ReduceHp(hit, damage, crit, true);

    // Ends the exchange: without it, two fighters with thorns would throw the same damage back and
    // forth without end.
    if (!atker || hit.isFanDanDamage) return crit;
    // Depends on the target's own magic armour and not on the blow: Modulus2 50 with 400 ApDef
    // throws back 200. Towers have no buffManager and are spared.
    if (const config::Buff* mirror = baseSkillAttr.fanDanMDamageByMagicDamage; mirror && atker->buffManager) {
        atker->OnMagicDamage({.atker = this,
                              .amount = RoundHalfEven(mirror->Modulus2 * totalHData.ApDef / 100),
                              .from = owner.position,
                              .isFanDanDamage = true,
                              .isCheckBuff = false});
    }
    atker->FanShangDamage(*this, damage);
    return crit;
}

// Called on the attacker, with the one he hit as `struck`; the life is lost here, by `this`.
void StatusC::FanShangDamage(StatusC& struck, int damage) {
    const BaseSkillAttribute& thorns = struck.baseSkillAttr;
    const int points = thorns.fanshangVal + RoundHalfEven(thorns.fanshangHp / 100 * struck.totalHData.Hp);
    if (isDead || wudi || (thorns.fanshang < 1 && points < 1)) return;
    // 200 damage against fanshang 25 and fanshangVal 10 gives back 50 + 10 = 60. It arrives as
    // magic, so the attacker's magic armour still lowers it.
    const int back = static_cast<int>(damage * 0.01f * thorns.fanshang) + points;
    OnMagicDamage({.atker = &struck,
                   .amount = std::max(1, back),
                   .from = struck.owner.position,
                   .isFanDanDamage = true,
                   .isCheckBuff = false});
}

void StatusC::StealLife(int damage, int percent) {
    // Even a share that is cut off to 0 heals 1: 2 percent of 30 does. Heal then adds his own
    // healing bonus.
    if (percent >= 1) Heal(std::max(damage * percent / 100, 1), true);
}

}  // namespace maze
