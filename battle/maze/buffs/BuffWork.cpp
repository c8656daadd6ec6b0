/*
 * Brings a buff into force on its holder. Begin turns away holders whom the row's M4 shuts out,
 * then offers the kind to one topic after another until one says it was its own. Stats are written
 * into the buff's record, while passive values change on the holder's status at once, with a step
 * pushed on the record's undo list that takes the same change back. Those steps can run when the
 * BuffWork is long gone, so they refer to the status or the unit and not to this object. What
 * kills bring goes into the holder's growthHData and has no undo.
 */
#include "battle/maze/buffs/BuffWork.h"

#include <fmt/format.h>

#include "battle/maze/field/MiGongManager.h"
#include "battle/maze/units/UnitC.h"
#include "engine/base/Numbers.h"
#include "engine/base/Text.h"

using engine::RoundHalfEven;

namespace maze {

// The record must have its row, because buffDb is dereferenced here, but formStatusC may be empty
// and source is then null. The bonus is read once, so a strengthening buff that comes later
// doesn't change what this object works out.
BuffWork::BuffWork(UnitC& holder, BuffData& data)
    : unit(holder),
      status(holder.statusC),
      record(data),
      battle(holder.battle),
      row(*data.buffDb),
      M1(row.Modulus1),
      M2(row.Modulus2),
      M3(row.Modulus3),
      M4(row.Modulus4),
      bonus(holder.buffManager.GetBuffToBuffAdd(row.ID)),
      source(data.formStatusC.Get()) {}

void BuffWork::Begin() {
    constexpr float anybody = 0, ranged = 1, melee = 2;
    // The kind decides both whether M4 is a condition and which topic takes the buff.
    const BuffType type = record.buffType();
    // These two read another number there.
    const bool gated = type != BuffType::DamageTargetIfDoubleWithBuff && type != BuffType::FanTanRangeDamage;
    // With M4 at 1 a melee holder is turned away, with 2 a ranged one, and with another number
    // than 0, 1 or 2 everybody. Leaving here changes nothing, so there is nothing to take back
    // either.
    if (gated && M4 != anybody && !(M4 == ranged && unit.Ranged()) && !(M4 == melee && !unit.Ranged())) return;
    record.ofStats = Attributes();
    // The chain stops at the first topic that answers true, so a kind listed in two of them would
    // be handled by the earlier one alone. A topic must answer true even when its kind had nothing
    // to do, or the later ones would be asked as well.
    if (record.ofStats || Passives() || Settings() || Shields() || Growth() || Moments()) return;
    Lasting();
}

// The divisor shrinks the plain part alone, for rows that hold M1 in finer steps than the stat.
// With M1 50, M2 10, a base of 200 and a bonus of 0.5 the result is (50 + 20) * 1.5 = 105.
float BuffWork::Amount(float base, float divisor) const {
    return (M1 / divisor + M2 / 100 * base) * (1 + bonus);
}

template <class Number>
void BuffWork::Add(Number BaseSkillAttribute::*field, Number amount) {
    status.baseSkillAttr.*field += amount;
    // Subtracts the amount instead of putting the old value back, since other buffs may have
    // changed the field meanwhile. If 10 and then 20 were added, the end of the first leaves the
    // 20 in place. The amount is copied, so it is the same one even if the base has changed.
    record.undo.push_back([&target = status.baseSkillAttr, field, amount] { target.*field -= amount; });
}

template <class Key, class Number>
void BuffWork::AddEntry(InOrder<Key, Number> BaseSkillAttribute::*map, Key key, Number amount) {
    (status.baseSkillAttr.*map)[key] += amount;
    // The share is subtracted and the entry stays, because another buff may have added to the same
    // key.
    record.undo.push_back([&target = status.baseSkillAttr, map, key, amount] { (target.*map)[key] -= amount; });
}

// The field holds one row, so the latest buff of the kind replaces an earlier one and their
// effects don't add up.
void BuffWork::Set(const config::Buff* BaseSkillAttribute::*field) {
    status.baseSkillAttr.*field = &row;
    record.undo.push_back([&unit = unit, field, type = record.buffType()] {
        const config::Buff*& counts = unit.statusC.baseSkillAttr.*field;
        counts = nullptr;
        // Looks for a successor among the buffs in force. With several, the last in the
        // dictionary's order wins. The buff that ends must already be out of the dictionary or no
        // longer marked isUsed, or it would find itself.
        for (const auto& [id, held] : unit.buffManager.myOwnBuffDict) {
            if (held->isUsed && held->buffType() == type) counts = held->buffDb;
        }
    });
}

// A kind of buff a line.
// clang-format off

// Stats that every rule reads. M1 is a plain amount, M2 percent.
bool BuffWork::Attributes() {
    // Percentages are taken of the base stats here and not of the total, so these buffs don't
    // raise one another. Life, ranges, speed and cooldown take other bases, as their cases show.
    const BaseHData& base = status.baseHData;
    BaseHData& add = record.stats;
    const auto whole = [&](int of) { return RoundHalfEven(Amount(static_cast<float>(of))); };
    const float more = 1 + bonus;
    // A copy has its part of all this in the end. What is his for good takes no part of what soon ends.
    const auto life = [&] {
        // Dividing by copyPercent brings a copy back to full size: 600 life at 0.5 counts as 1200.
        int hp = RoundHalfEven(static_cast<float>(status.totalHData.Hp) / status.copyPercent);
        for (const auto& [id, held] : unit.buffManager.myOwnBuffDict) {
            // A duration below zero means the buff has no end. With 1500 life, 300 of it from a
            // timed buff, a lasting buff of 10 percent gives 120 and not 150. The record can't
            // subtract itself, as its own duration is below zero whenever this runs.
            if (record.buffDuration < 0 && held->buffDuration > 0) hp -= held->stats.Hp;
        }
        return hp;
    };
    switch (record.buffType()) {
        case BuffType::AddHp:
        case BuffType::AddHpPercent: add.Hp = whole(life()); return true;
        case BuffType::MinusHp:
        case BuffType::MinusHpPercent: add.Hp = -whole(life()); return true;
        case BuffType::AddAtk:
        // MoreAttack takes the share as a fraction, so an M2 of 20 goes in as 0.2. The bonus is
        // multiplied in beforehand because Amount isn't used on this path.
        case BuffType::AddAtkPercent: add = status.MoreAttack(M1 * more, M2 / 100 * more); return true;
        case BuffType::MinusAtk:
        case BuffType::MinusAtkPercent: add = status.MoreAttack(-M1 * more, -M2 / 100 * more); return true;
        case BuffType::AddAp:
        case BuffType::AddApPercent: add.Ap = Amount(base.Ap); return true;
        case BuffType::MinusAp:
        case BuffType::MinusApPercent: add.Ap = -Amount(base.Ap); return true;
        case BuffType::AddAtkAndAp:
        case BuffType::AddAtkAndApPercent:
            add.Atk = Amount(base.Atk);
            add.Ap = Amount(base.Ap);
            return true;
        case BuffType::MinusAtkAndAp:
        case BuffType::MinusAtkAndApPercent:
            add.Atk = -Amount(base.Atk);
            add.Ap = -Amount(base.Ap);
            return true;
        case BuffType::AddDef:
        case BuffType::AddDefPercent: add.Def = whole(base.Def); return true;
        case BuffType::MinusDef:
        case BuffType::MinusDefPercent: add.Def = -whole(base.Def); return true;
        case BuffType::AddMDef:
        case BuffType::AddMDefPercent: add.ApDef = whole(base.ApDef); return true;
        case BuffType::MinusMDef:
        case BuffType::MinusMDefPercent: add.ApDef = -whole(base.ApDef); return true;
        case BuffType::AddDefAndMDef:
        case BuffType::AddDefAndMDefPercent:
            add.Def = whole(base.Def);
            add.ApDef = whole(base.ApDef);
            return true;
        case BuffType::MinusDefAndMDef:
        case BuffType::MinusDefAndMDefPercent:
            add.Def = -whole(base.Def);
            add.ApDef = -whole(base.ApDef);
            return true;
        case BuffType::AddDex:
        case BuffType::AddDexPercent: add.Dex = whole(base.Dex); return true;
        // M1 is in hundredths here: 150 adds 1.5 to the range, before the percentage and the
        // bonus.
        case BuffType::AddAtkRange: add.AtkRange = Amount(unit.AttackRange, 100); return true;
        case BuffType::MinusAtkRange: add.AtkRange = -Amount(unit.AttackRange, 100); return true;
        case BuffType::AddMoveSpeedPercent: add.Move = Amount(unit.MoveSpeed, 100); return true;
        case BuffType::MinusMoveSpeedPercent: add.Move = -Amount(unit.MoveSpeed, 100); return true;
        // Faster attacks mean a shorter cooldown, hence the minus. M1 is in tenths: with a
        // cooldown of 2, M1 of 3 and M2 of 10 it drops by 0.3 + 0.2 = 0.5.
        case BuffType::AddAtkSpeedPercent: add.AtkCd = -Amount(unit.NormalAttackCD(), 10); return true;
        case BuffType::MinusAtkSpeedPercent: add.AtkCd = Amount(unit.NormalAttackCD(), 10); return true;
        case BuffType::AddAllNearAtk:
        case BuffType::AddAllCavalryAtk:
        case BuffType::AddAllArcherAtk:
            // The career follows from the kind's place: 150 asks for career 1, 151 for 2 and 152
            // for 3. A holder of another career gets nothing, but the kind still counts as
            // handled.
            if (unit.CareerId == row.Buffid - static_cast<int>(BuffType::AddAllNearAtk) + 1)
                add = status.MoreAttack(M1 * more, M2 / 100 * more);
            return true;
        case BuffType::AddDefByLv:
        case BuffType::AddAtkByLv: {
            // Grows with the level of the player in battle.home, not with one of the holder's.
            // Neither M2 nor the bonus plays a part.
            const float amount = M1 * static_cast<float>(battle.home.PlayerLevel);
            if (record.buffType() == BuffType::AddDefByLv)
                add.Def = RoundHalfEven(amount);
            else
                add = status.MoreAttack(static_cast<float>(RoundHalfEven(amount)));
            return true;
        }
        // Hands the kind on to the next topic in Begin.
        default: return false;
    }
}

// Percentages of blows dealt and taken.
bool BuffWork::Passives() {
    using A = BaseSkillAttribute;
    // A reference, so it shows what earlier buffs have already done to these values.
    const A& now = status.baseSkillAttr;
    // Stays in percent, unlike the fractions in Settings: an M2 of 20 with a bonus of 0.5 is 30.
    const float part = M2 * (1 + bonus);
    const int percent = RoundHalfEven(part);
    // Works from the present value, so the order in which buffs arrive matters. With a value of
    // 20, M1 of 5 and M2 of 10 it comes to 7, and a second such buff would start from 27. The undo
    // holds the finished amount, so they may end in another order.
    const auto grown = [&](int value) { return RoundHalfEven(Amount(static_cast<float>(value))); };
    const auto both = [&](float A::*physical, float A::*magic) {
        Add(physical, part);
        Add(magic, part);
    };
    switch (record.buffType()) {
        case BuffType::AddCritPercent: Add(&A::critAtkPercent, grown(now.critAtkPercent)); return true;
        case BuffType::MinusCritPercent: Add(&A::critAtkPercent, -grown(now.critAtkPercent)); return true;
        case BuffType::AddCritHurtPercent: Add(&A::critAtkHurt, grown(now.critAtkHurt)); return true;
        case BuffType::MinusCritHurtPercent: Add(&A::critAtkHurt, -grown(now.critAtkHurt)); return true;
        case BuffType::IgnoreDef: Add(&A::chuanTouVal, grown(now.chuanTouVal)); return true;
        case BuffType::IgnoreMDef: Add(&A::mochuanVal, grown(now.mochuanVal)); return true;
        case BuffType::IgnoreDefAndMDef:
            Add(&A::chuanTouVal, grown(now.chuanTouVal));
            Add(&A::mochuanVal, grown(now.mochuanVal));
            return true;
        case BuffType::IgnoreDefPercent: Add(&A::chuanTou, percent); return true;
        case BuffType::IgnoreMDefPercent: Add(&A::mochuan, percent); return true;
        case BuffType::IgnoreDefAndMDefPercent:
            Add(&A::chuanTou, percent);
            Add(&A::mochuan, percent);
            return true;
        case BuffType::PhysicalXiXue: Add(&A::xixue, percent); return true;
        case BuffType::MagicXiXue: Add(&A::fashuxixue, percent); return true;
        case BuffType::PhysicalAndMagicXiXue:
            Add(&A::xixue, percent);
            Add(&A::fashuxixue, percent);
            return true;
        // Reductions are kept as positive numbers in fields of their own, apart from the increases
        // in the AddPer fields, so the two don't cancel out in one value.
        case BuffType::MinusAtkHitPercent: Add(&A::atkHitjianshaoPer, part); return true;
        case BuffType::MinusApHitPercent: Add(&A::apHitjianshaoPer, part); return true;
        case BuffType::MinusHitPercent: both(&A::atkHitjianshaoPer, &A::apHitjianshaoPer); return true;
        case BuffType::MinusAtkDamagePercent: Add(&A::atkDamagejianshaoPer, part); return true;
        case BuffType::MinusApDamagePercent: Add(&A::apDamagejianshaoPer, part); return true;
        case BuffType::MinusDamagePercent: both(&A::atkDamagejianshaoPer, &A::apDamagejianshaoPer); return true;
        case BuffType::AddAtkHitPercent: Add(&A::atkHitAddPer, part); return true;
        case BuffType::AddApHitPercent: Add(&A::apHitAddPer, part); return true;
        case BuffType::AddHitPercent: both(&A::atkHitAddPer, &A::apHitAddPer); return true;
        case BuffType::AddAtkDamagePercent: Add(&A::atkDamageAddPer, part); return true;
        case BuffType::AddApDamagePercent: Add(&A::apDamageAddPer, part); return true;
        case BuffType::AddDamagePercent: both(&A::atkDamageAddPer, &A::apDamageAddPer); return true;
        case BuffType::MinusFarHitPercent: both(&A::atkFarHitjianshaoPer, &A::apFarHitjianshaoPer); return true;
        case BuffType::MinusFarAtkHitPercent: Add(&A::atkFarHitjianshaoPer, part); return true;
        case BuffType::MinusFarApHitPercent: Add(&A::apFarHitjianshaoPer, part); return true;
        // The three FanDan kinds take their number straight from the row, without the bonus.
        case BuffType::FanDanDamageByHurt: Add(&A::fanshang, RoundHalfEven(M2)); return true;
        case BuffType::FanDanDamageByMyHp: Add(&A::fanshangHp, M2); return true;
        case BuffType::FanDanDamage: Add(&A::fanshangVal, RoundHalfEven(M1)); return true;
        case BuffType::MissTargetDamage: Add(&A::mingzhong, -RoundHalfEven(M2)); return true;
        case BuffType::NormalAtkWithLoseHpPerHurt:
            // Rounded, then turned back into a float, because Add needs the amount in exactly the
            // field's type.
            Add(&A::normalAtkWithLoseHpPerHurt, static_cast<float>(RoundHalfEven(M2)));
            return true;
        case BuffType::MissDamage:
        case BuffType::MissDamage1: {
            auto& miss = status.baseSkillAttr.gailvMiss;
            // The chances of several such buffs add up, while the Effectmodel is that of the
            // latest.
            miss.first += RoundHalfEven(M2);
            miss.second = row.Effectmodel;
            record.undo.push_back([&miss, chance = RoundHalfEven(M2)] { miss.first -= chance; });
            return true;
        }
        default: return false;
    }
}

// What others ask about: damage, skills, shields.
bool BuffWork::Settings() {
    using A = BaseSkillAttribute;
    const int first = RoundHalfEven(M1);
    const float part = M2 / 100;
    switch (record.buffType()) {
        case BuffType::SkillAddBuffPercent:
        case BuffType::BuffAddBuffPercent: return true;  // asked for where it counts
        // The row's numbers aren't read: the value is a fixed 100.
        case BuffType::Relive: Add(&A::chongshengNew, 100); return true;
        case BuffType::AddSkillRange: AddEntry(&A::skillAoeRangeAddDict, first, part); return true;
        case BuffType::MinusAllSkillCd:
            Add(&A::allMainSkillCd, M1);
            Add(&A::allMainSkillCdPercent, part);
            return true;
        case BuffType::RepeatSkill:
            // One entry for a skill: a later buff with the same Skillid replaces the pair instead
            // of adding to it.
            status.baseSkillAttr.repeatSkill[row.Skillid] = {M1, M2};
            record.undo.push_back([&status = status, id = row.Skillid] { status.baseSkillAttr.repeatSkill.Remove(id); });
            return true;
        case BuffType::SkillMiaoSha:
            // The key joins the giver's UnitId and the skill, so the percentage belongs to that
            // skill from that unit. Without a giver nothing is entered.
            if (source && source->UnitC_)
                AddEntry(&A::beSkillMiaoshaPercent, std::pair(source->UnitC_->UnitId, row.Skillid), M2);
            return true;
        case BuffType::BrokenShieldDamage: Set(&A::brokenShieldDefDamage); return true;
        case BuffType::CompareMoveSpeedExtraDamage: Add(&A::compareSpeedMoreDamage, part); return true;
        case BuffType::KillTagetToAddMineral: Add(&A::killTagetToAddMineral, first); return true;
        case BuffType::ExtraDamageToWithBuff: AddEntry(&A::extraDamageToWithBuffDic, first, part); return true;
        case BuffType::FanDanMDamageByMagicDamage: Set(&A::fanDanMDamageByMagicDamage); return true;
        case BuffType::ShieldToAddDef: Set(&A::shieldToAddDef); return true;
        case BuffType::ShieldToChiXuAddHp: Set(&A::shieldToChiXuAddHp); return true;
        case BuffType::ShieldToNormalAtkWithAOE: Set(&A::shieldToNormalAtkWithAOE); return true;
        // Counted rather than switched on, so that when two of these overlap, the end of one
        // leaves the other in force.
        case BuffType::StopTargetMove: Add(&A::stopSelfMove, 1); return true;
        case BuffType::UpSelfAllHealAndHuDun: Add(&A::healAndHuDunUpPercent, part); return true;
        case BuffType::AddToJobDamagePercent:
            // M1 names the job, and percentage and plain damage are entered apart. M1 2, M2 15 and
            // M3 30 give job 2 a share of 0.15 and 30 points. A part that comes to nothing makes
            // no entry.
            if (part > 0) AddEntry(&A::addToJobDamagePercentDict, first, part);
            if (const int plain = RoundHalfEven(M3); plain >= 1) AddEntry(&A::addToJobDamageDict, first, plain);
            return true;
        case BuffType::DamageTargetToGetMineral: Set(&A::damageTargetToGetMineral); return true;
        case BuffType::HitChangeWarnRange:
            unit.WarnRange += M1;
            record.undo.push_back([&range = unit.WarnRange, more = M1] { range -= more; });
            return true;
        default: return false;
    }
}

// These start from the total stats at this moment, other buffs included. The points aren't worked
// out again when the stats change later.
bool BuffWork::Shields() {
    const BaseHData& total = status.totalHData;
    switch (record.buffType()) {
        case BuffType::AddDefToShield: Shield(static_cast<float>(total.Def)); return true;
        case BuffType::AddMDefToShield: Shield(static_cast<float>(total.ApDef)); return true;
        case BuffType::AddDefAndMDefToShield: Shield(static_cast<float>(total.Def + total.ApDef)); return true;
        case BuffType::AddAtkToShield: Shield(total.Atk); return true;
        case BuffType::AddApToShield: Shield(total.Ap); return true;
        case BuffType::AddShieldByHp: Shield(static_cast<float>(total.Hp)); return true;
        default: return false;
    }
}

// What is left of the points goes with the buff.
void BuffWork::Shield(float base) {
    // Notes the points that really arrived rather than those asked for: from 40 to 100 means 60
    // are taken back later.
    const int before = status.HuDunHp();
    status.AddHuDun(RoundHalfEven(Amount(base)));
    record.undo.push_back([&status = status, given = status.HuDunHp() - before] { TakeShield(status, given); });
}

void BuffWork::TakeShield(StatusC& status, int points) {
    // Must be read before the points are taken. A shield that blows had already used up doesn't
    // burst again when its buff ends; one with 50 points left that loses 60 does, if a row for
    // bursting is set.
    const bool had = status.HuDunHp() > 0;
    status.SetHuDunHp(status.HuDunHp() - points);
    const config::Buff* const bursts = status.baseSkillAttr.brokenShieldDefDamage;
    if (had && status.HuDunHp() < 1 && bursts) status.buffManager->BrokenShieldDamage(*bursts);
}

// Grows with each time it is set off, up to Maxvalue. What a kill has brought stays.
bool BuffWork::Growth() {
    const BaseHData& base = status.baseHData;
    // Lies on the status and not in the record, which is why these gains outlast the buff.
    BaseHData& gained = status.growthHData;
    const float more = 1 + bonus;
    const auto step = [&](float of) { return more * (M1 + M2 * of / 100); };
    // Read before the count goes up, so a Maxvalue of 3 allows three steps.
    const bool room = record.tempNum < row.Maxvalue;
    switch (record.buffType()) {
        case BuffType::KillAddAtk:
            if (room) gained += status.MoreAttack(more * M1, more * M2 / 100);
            break;
        case BuffType::KillAddAp:
            if (room) gained.Ap += step(base.Ap);
            break;
        case BuffType::KillAddHpMax:
            if (room) gained.Hp += RoundHalfEven(step(static_cast<float>(base.Hp)));
            break;
        case BuffType::KillAddDef:  // its limit counts percent
            if (!room) return true;
            gained.Def += RoundHalfEven(more * M2 * static_cast<float>(base.Def) / 100);
            gained.ApDef += RoundHalfEven(more * M2 * static_cast<float>(base.ApDef) / 100);
            // With M2 5 and Maxvalue 20 four kills count. The last step may pass the limit: with 6
            // the count goes 6, 12, 18, 24. Counting at least 1 makes sure a small M2 reaches the
            // limit too.
            record.tempNum += std::max(RoundHalfEven(M2), 1);
            return true;
        case BuffType::SkillAddApPercent:
            if (room) ++record.tempNum;
            // Worked out afresh from the count and set, not added, so being set off again at the
            // limit changes nothing. A base of 200, M2 of 5 and a count of 3 give 30.
            record.stats.Ap = base.Ap * M2 / 100 * more * static_cast<float>(record.tempNum);
            return true;
        case BuffType::NormalAtkAddAtkSpeed:
            if (room) ++record.tempNum;
            record.stats.AtkCd = -M1 / 10 * static_cast<float>(record.tempNum);
            return true;
        default: return false;
    }
    // The three kinds that left the switch by break are counted here.
    if (room) ++record.tempNum;
    return true;
}
// clang-format on

}  // namespace maze
