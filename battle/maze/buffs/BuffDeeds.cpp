// The kinds of buffs that do something: at once, after a while, or again and again.
#include <algorithm>
#include <array>
#include <cmath>
#include <functional>
#include <optional>

#include "battle/maze/buffs/BuffWork.h"
#include "battle/maze/buildings/BuildKinds.h"
#include "battle/maze/buildings/BuildManager.h"
#include "battle/maze/field/MiGongManager.h"
#include "battle/maze/skills/SkillArea.h"
#include "battle/maze/units/HeroUnitC.h"
#include "battle/maze/units/MonsterUnitC.h"
#include "battle/maze/units/SoldierUnitC.h"
#include "engine/base/Log.h"
#include "engine/base/Numbers.h"
#include "engine/base/Text.h"

using engine::RoundHalfEven;

namespace maze {

namespace {

// A place of 0 to 19 among the skills of a piece; -1 when it has none of these.
template <class Matches>
int SkillPlace(const KnownSkills& skills, Matches matches) {
    // The first match wins and empty places are skipped. The result is used as an index into
    // skillCdList, so callers must rule out -1 before they cast it to size_t.
    for (size_t i = 0; i < skills.skill.size(); ++i) {
        if (skills.skill[i] && matches(*skills.skill[i])) return static_cast<int>(i);
    }
    return -1;
}

// A buff may speak of a skill at one level, or by its first level of the whole skill.
bool Means(int skillId, const config::Skills& skill) {
    return skillId == skill.ID || skillId == skill.skillid;
}

// Of one side, around a place.
void HurtNear(MiGongManager& battle, Vec2 at, float radius, const std::function<bool(const UnitC&)>& meant,
              float amount, bool magic, StatusC* by) {
    // The side is chosen by `meant` alone, and whoever does the harm is spared even if he would
    // match. Without `by` nobody is spared, and the harm has no author.
    for (UnitC* near : battle.grid.Near(at, radius)) {
        const bool himself = by && near == by->UnitC_;
        if (!near->Dead() && !himself && meant(*near)) near->statusC.Suffer(amount, magic, by);
    }
}

// Stops at 0: a cooldown of 2 shortened by 3 becomes 0, not -1.
void Shorten(float& cooldown, float seconds) {
    cooldown = std::max(cooldown - seconds, 0.0f);
}

}  // namespace

void BuffWork::HealHolder(float amount) const {
    status.Heal(RoundHalfEven(amount), true);
}

void BuffWork::After(float seconds, std::function<void(UnitC&, BuffData&)> deed) {
    // Captures the id and not the record, because the buff may be over when the time comes; then
    // nothing happens. The unit can be held by reference, since the timer belongs to it and isn't
    // called once it is gone.
    const auto call = [&unit = unit, id = row.ID, deed = std::move(deed)] {
        if (BuffData* held = unit.buffManager.Find(id)) deed(unit, *held);
    };
    record.routine = battle.timers.After(seconds, &unit, call);
}

// A kind of buff a line.
// clang-format off

// What happens once, when it is set off.
bool BuffWork::Moments() {
    // True means that the kind belongs here, even if there was nothing to do, such as no target or
    // no matching skill. False only says that the kind isn't one of these.
    const BaseHData& total = status.totalHData;
    const auto maxHp = static_cast<float>(total.Hp);
    KnownSkills& skills = unit.knownSkills;
    switch (record.buffType()) {
        // M1 is a fixed amount and M2 a percentage: with M1 = 10, M2 = 50 and Atk 200 he is healed
        // by 10 + 100 = 110.
        case BuffType::AddCurHpByAtk: HealHolder(M1 + total.Atk * M2 / 100); return true;
        case BuffType::AddCurHpByAp: HealHolder(M1 + total.Ap * M2 / 100); return true;
        // Gives back a share of what was lost since lastCurHp. From 100 down to 70, with M2 = 50
        // and a bonus of 0.2, that is 50 * 30 / 100 * 1.2 = 18. If he has lost nothing, nothing is
        // healed.
        case BuffType::AddHpByHurtPercent:
            if (status.curHp < status.lastCurHp)
                HealHolder(M2 * static_cast<float>(status.lastCurHp - status.curHp) / 100 * (1 + bonus));
            return true;
        case BuffType::AddHpByLoseHpPercent: HealHolder(M2 * (maxHp - static_cast<float>(status.curHp)) / 100); return true;
        case BuffType::KillAddCurHp:
        case BuffType::AtkAddSelfCurHpByHpMax: HealHolder(M2 * maxHp / 100); return true;
        case BuffType::AddCurHpPercentToShield:
        case BuffType::CostSelfCurHpToOtherHeroHp: {
            // The gift is worked out before he pays, from the life he has now: of 200 with M2 = 30
            // he gives 60 and keeps 140. The payment can't kill him, as he keeps at least 1.
            const int given = RoundHalfEven(M2 * static_cast<float>(status.curHp) / 100);
            status.curHp = std::max(status.curHp - given, 1);
            if (record.buffType() == BuffType::AddCurHpPercentToShield) {
                status.AddHuDun(given);
                return true;
            }
            // Each other living real hero of his side gets the whole amount, not a share of it.
            // Comparing UnitId leaves out the giver himself.
            for (const auto& [id, hero] : battle.spawnPlayerC.GetSpawnUnit(unit.team)->spawnHeroObjDict) {
                if (!hero->Dead() && hero->RealHero() && hero->UnitId != unit.UnitId) hero->statusC.Heal(given, true);
            }
            return true;
        }
        case BuffType::DamageByTargetAp:
            // The holder's own Ap sets the amount, while `source` counts as the one who deals it.
            status.OnMagicDamage({.atker = source, .amount = RoundHalfEven(total.Ap * M2 / 100)});
            return true;
        case BuffType::ResetCurSkillCd:
            if (const int place = SkillPlace(skills, [&](auto& skill) { return Means(row.Skillid, skill); }); place >= 0)
                skills.skillCdList[static_cast<size_t>(place)] = 0;
            return true;
        case BuffType::ResetAllSkillCd: skills.skillCdList.fill(0); return true;
        case BuffType::MinusSkillCD:
            // Unlike the reset above, this matches only the number of the whole skill, not that of
            // one level. M1 is in seconds and grows with the bonus: M1 = 2 with a bonus of 0.5
            // takes off 3.
            if (const int place = SkillPlace(skills, [&](auto& skill) { return skill.skillid == row.Skillid; }); place >= 0)
                Shorten(skills.skillCdList[static_cast<size_t>(place)], M1 * (1 + bonus));
            return true;
        case BuffType::AtkMorePercent: AttackMore(); return true;
        case BuffType::SneerNearEnemy: Taunt(); return true;
        case BuffType::RandomRemoveOneDebuff: RemoveOneDebuff(); return true;
        case BuffType::MinusSkillCDByKillBuffTarget: KillerSkillCooldown(); return true;
        case BuffType::CallUnitByKillTarget: Call(record.tempPos); return true;
        case BuffType::CallUnitByTriggerMainSkill:
        case BuffType::ContactCallUnitMax: Call(PlaceBeside()); return true;
        case BuffType::AtkAddRandomHeroCurHpByAp:
        case BuffType::AtkAddRandomFriendCurHpByAp: {
            // A list of our own, so thinning it out leaves the side's pieces alone. The holder
            // isn't left out and may be picked himself. The list can end up empty, hence the check
            // before the dice are asked.
            std::vector<UnitC*> friends = battle.spawnPlayerC.GetSpawnUnit(unit.team)->All();
            const bool heroes = record.buffType() == BuffType::AtkAddRandomHeroCurHpByAp;
            std::erase_if(friends, [&](UnitC* one) { return one->Dead() || (heroes && !one->RealHero()); });
            if (!friends.empty()) battle.dice.Pick(friends)->statusC.Heal(RoundHalfEven(total.Ap * M2 / 100), true);
            return true;
        }
        case BuffType::DamageTargetIfDoubleWithBuff: {
            // By the strength of whoever found the spot.
            if (!source) return true;
            // M3 chooses between Ap and Atk, and with it the kind of damage.
            const bool magic = M3 == 1;
            const BaseHData& his = source->totalHData;
            float amount = (1 + bonus) * (M1 + M2 * (magic ? his.Ap : his.Atk) / 100);
            // M4 is the id of another buff on the holder, which doubles the blow while it is
            // marked as used. With M1 = 20, M2 = 50, Atk 200 and no bonus the blow is 120, or 240
            // with the mark.
            if (const BuffData* mark = unit.buffManager.Find(static_cast<int>(M4)); mark && mark->isUsed) amount *= 2;
            status.Suffer(amount, magic, source);
            return true;
        }
        case BuffType::HuDunHpToCurHp:
            // Nothing happens now; the undo turns what is left of the shield into life. It must be
            // counted before TakeShield removes it. At 80 of 100 life, a shield of 50 brings him
            // to 100 and the rest is lost. The dead lose the shield without getting life.
            record.undo.push_back([&status = status] {
                if (!status.isDead) status.curHp = std::min(status.curHp + status.HuDunHp(), status.totalHData.Hp);
                TakeShield(status, status.HuDunHp());
            });
            return true;
        case BuffType::MissDamageByBrokenMirror: BreakMirror(); return true;
        case BuffType::MirrorHero: MirrorHero(); return true;
        case BuffType::CallUnitWithSkill: MirrorHeroUnit(); return true;
        case BuffType::JuRen: Giant(); return true;
        case BuffType::AtkAddRandomFriendApPercent: Strengthen(false, 3); return true;
        case BuffType::AtkAddRandomSoldierAtkPercent: Strengthen(true, 1); return true;
        case BuffType::AtkAddRandomSoldierDefPercent: Strengthen(true, 2); return true;
        case BuffType::UpCallUnitProp: CallUnitProp(); return true;
        default: return false;
    }
}

// What goes on for a while, or comes later.
bool BuffWork::Lasting() {
    const BaseHData& total = status.totalHData;
    // Null when there is no source. The area kinds that need his values then do nothing, but still
    // count as handled.
    const BaseHData* theirs = source ? &source->totalHData : nullptr;
    // M1 counts in wholes and M2 in percent: M1 = 1 and M2 = 50 make 1.5, so an Atk of 200 gives
    // 300 each second before the bonus.
    const float part = M1 + M2 / 100;
    const auto bleed = [&](float base, bool magic) {
        // Fixed when the buff is set, from the holder's own values, so later changes to them don't
        // alter the bleeding; `mend` below reckons anew each time. Whoever set the buff may be
        // gone before it ends, so he is kept as a Ref.
        const float amount = base * part * (1 + bonus);
        EachSecond(
            [amount, magic, by = record.formStatusC](UnitC& holder) { holder.statusC.Suffer(amount, magic, by.Get()); },
            true);
    };
    // By what he is worth at that moment.
    const auto mend = [&](auto amount) {
        EachSecond([amount, id = row.ID](UnitC& holder) {
            // Find can't be null here, because EachSecond looks for the buff right before it calls
            // the deed. A new BuffWork is made so that the bonus is the present one.
            const BuffWork work(holder, *holder.buffManager.Find(id));
            work.HealHolder(amount(holder.statusC.totalHData) * (1 + work.bonus));
        }, true);
    };
    switch (record.buffType()) {
        case BuffType::AoeDamageByAtk:
        case BuffType::AoeDamageByAtkAndTargetDie: if (theirs) HitAround(theirs->Atk, false); return true;
        case BuffType::AoeDamageByAp:
        case BuffType::AoeDamageByApAndTargetDie: if (theirs) HitAround(theirs->Ap, true); return true;
        case BuffType::AoeDamageByMyHp:
        case BuffType::AoeDamageByMyHpAndTargetDie:
            if (theirs) HitAround(static_cast<float>(theirs->Hp), false);
            return true;
        case BuffType::AoeDamageByEnemyHp:
        case BuffType::AoeDamageByEnemyHpAndTargetDie:
            // On an enemy the holder is himself the enemy, so his own full life counts. On a
            // friend it is that of the piece he has struck, and without one nothing happens.
            if (!record.toFriend())
                HitAround(static_cast<float>(total.Hp), false);
            else if (const UnitC* const struck = unit.Struck())
                HitAround(static_cast<float>(struck->statusC.totalHData.Hp), false);
            return true;
        case BuffType::ChiXuDamageByAtk: bleed(total.Atk, false); return true;
        case BuffType::ChiXuDamageByAp: bleed(total.Ap, true); return true;
        case BuffType::ChiXuDamage: bleed(1, false); return true;
        case BuffType::ChiXuAddHpByAtk: mend([part](const BaseHData& his) { return his.Atk * part; }); return true;
        case BuffType::ChiXuAddHpByAp: mend([part](const BaseHData& his) { return his.Ap * part; }); return true;
        // Here M1 is a fixed amount, not a multiple as in `part`: M1 = 5, M2 = 2 and 1000 life
        // heal 25 a second before the bonus.
        case BuffType::UpHpAddSpeed: 
            mend([M1 = M1, M2 = M2](const BaseHData& his) { return M1 + M2 * static_cast<float>(his.Hp) / 100; });
            return true;
        case BuffType::StunNew:
            status.stun = true;
            // Asks for BuffStun instead of simply clearing the flag, so that he stays stunned
            // while such a buff still holds him.
            record.undo.push_back([&status = status] { status.stun = status.Has(BuffType::BuffStun); });
            if (M3 > 0) {
                const auto end = [](UnitC& holder, BuffData& held) { holder.buffManager.ApplyBuff(held.buffDb->ID, true); };
                // Whole seconds and one more: M3 = 2.5 ends the stun after 3 seconds. With M3 at 0
                // or below, no end is set here.
                After(std::floor(M3) + 1, end);
            }
            return true;
        case BuffType::WuDiOnceByLowerHp: {
            const float share = static_cast<float>(status.curHp) / static_cast<float>(std::max(total.Hp, 1));
            const int skill = record.ownedSkill ? record.ownedSkill->skillid : 0;
            // Saves only a living piece at or below M2 percent: with M2 = 20, 150 of 1000 life is
            // low enough and 250 isn't. It does nothing if he is invulnerable already or if this
            // skill has saved him before. Buffs without an owned skill all share the number 0.
            if (share <= 0 || share > M2 / 100 || status.wudi || unit.buffManager.savedBy_.contains(skill)) return true;
            status.wudi = true;
            // It runs out by itself, or a skill that rises meanwhile, and so changes its buffs, would end it.
            battle.timers.After(M1 + 0.1f, &unit, [&unit = unit, skill] {
                // Noted only when the time is up; until then the wudi flag itself keeps the buff
                // from starting again. Afterwards he stays invulnerable only if a BuffWuDi still
                // holds.
                unit.buffManager.savedBy_.insert(skill);
                unit.statusC.wudi = unit.statusC.Has(BuffType::BuffWuDi);
            });
            return true;
        }
        case BuffType::ExtraOnceDamage:
            After(row.Shyanchi, [](UnitC& holder, BuffData& held) {
                StatusC* by = held.formStatusC.Get();
                // Only a blow of the one who set the buff counts. If somebody else was the last to
                // hit the holder, or the holder has died during the delay, there is no extra
                // damage.
                if (!by || held.hitByStatusC != by || holder.Dead()) return;
                const config::Buff& buff = *held.buffDb;
                // Modulus1 = 1 always takes Ap and magic, 2 follows the way the setter's own blows
                // strike, and any other value does nothing.
                if (buff.Modulus1 != 1 && buff.Modulus1 != 2) return;
                // More of his blows, which may be magic.
                const bool magic = buff.Modulus1 == 1 || by->strikesWithMagic;
                const float of = magic ? by->totalHData.Ap : by->totalHData.Atk;
                holder.statusC.Suffer(of * buff.Modulus2 / 100, magic, by);
            });
            return true;
        case BuffType::PerMSkillAddFriendHp:
            After(row.Shyanchi, [](UnitC& holder, BuffData& held) {
                // Modulus1 is the radius. Each living friend in it gets Modulus2 percent of his
                // own full life, not of the holder's: with 5, one of 1000 gets 50 and one of 400
                // gets 20.
                for (UnitC* near : holder.battle.grid.Near(holder.position, held.buffDb->Modulus1)) {
                    const auto maxHp = static_cast<float>(near->statusC.totalHData.Hp);
                    if (near->team == holder.team && !near->Dead())
                        near->statusC.Heal(RoundHalfEven(held.buffDb->Modulus2 * maxHp / 100), true);
                }
            });
            return true;
        case BuffType::HitAddRamdomSelfDefPercent:
            // Reckoned from baseHData, not from the totals that buffs go into, so the bonus
            // doesn't feed on itself: M1 = 10, M2 = 20 and a Def of 50 give 20.
            record.stats.Def = RoundHalfEven(M1 + M2 * static_cast<float>(status.baseHData.Def) / 100);
            record.stats.ApDef = RoundHalfEven(M1 + M2 * static_cast<float>(status.baseHData.ApDef) / 100);
            if (M3 > 0) {
                After(M3 + 1, [](UnitC& holder, BuffData& held) {
                    // The buff itself stays on and only its values are emptied. The totals still
                    // contain them until CalculateStatus has run, so it has to come after.
                    held.stats = {};
                    holder.statusC.CalculateStatus();
                });
            }
            return true;
        case BuffType::FanTanRangeDamage:
            After(row.Shyanchi, [](UnitC& holder, BuffData& held) {
                const config::Buff& buff = *held.buffDb;
                const bool magic = buff.Modulus3 == 1;
                const float of = magic ? holder.statusC.totalHData.Ap : holder.statusC.totalHData.Atk;
                // Read when the delay is over, so it is the holder's strength at that moment that
                // counts. Modulus1 = 10, Modulus2 = 50 and 200 Atk make 110 without a bonus, for
                // enemies within Modulus4.
                const float amount = (1 + BuffWork(holder, held).bonus) * (buff.Modulus1 + buff.Modulus2 * of / 100);
                const auto enemy = [&](const UnitC& near) { return near.team != holder.team; };
                HurtNear(holder.battle, holder.position, buff.Modulus4, enemy, amount, magic, &holder.statusC);
            });
            return true;
        case BuffType::AOEOnGroundBuff:
            // The effect need not be a SkillArea, and the buff need not come from a skill. Without
            // both there is nothing to set up on the ground, and the kind still counts as handled.
            if (auto* ground = dynamic_cast<SkillArea*>(record.buffEff.Get()); ground && record.ownedSkill) {
                ground->isChixuDamage = true;
                ground->isInMoveDamage = M1 == 0;
                // Its holder leaves it behind, but it is for his enemies.
                ground->SetBuffData(*record.ownedSkill, status, record.buffDuration, false, M2 == 0);
            }
            return true;
        default: return false;
    }
}
// clang-format on

// M3 = n: n + 1 times, the first at once, and then the buff is over; else as long as it lasts.
void BuffWork::EachSecond(std::function<void(UnitC&)> deed, bool first) {
    // -1 stands for no limit. With M3 = 3 and `first`, the deed is done at once and after 1, 2 and
    // 3 seconds; at the fourth second `done` is 4, and the buff is ended instead.
    const int times = M3 > 0 ? static_cast<int>(M3) : -1;
    record.everySecond = times < 0;
    if (first) {
        // Even the first deed goes through a timer, so it comes with a later tick and not in the
        // midst of setting the buff. By then the buff must be found under its id, or the deed is
        // left out.
        battle.timers.After(0, &unit, [&unit = unit, id = row.ID, deed] {
            if (unit.buffManager.Find(id) && !unit.Dead()) deed(unit);
        });
    }
    record.routine = battle.timers.Every(1, &unit, [&unit = unit, id = row.ID, deed, times, done = 0]() mutable {
        if (!unit.buffManager.Find(id) || unit.Dead()) return false;
        if (times >= 0 && ++done > times) {
            // Ending the buff may stop this very timer. Timers allows that during a call, and
            // returning false ends it in any case.
            unit.buffManager.ApplyBuff(id, true);
            return false;
        }
        deed(unit);
        return true;
    });
}

// On who sets it, it strikes his target and those around; left on an enemy, him and those around him.
void BuffWork::HitAround(float of, bool magic) {
    // On a friend the holder is the one who strikes, so he is entered as the striker and passes
    // the check below. On an enemy the check demands that the last hit came from whoever set the
    // buff.
    if (record.toFriend()) record.hitByStatusC = &status;
    const float amount = of * M2 / 100;
    const Ref<UnitC> centre = record.toFriend() ? unit.Struck() : &unit;
    const Ref<StatusC> by = record.formStatusC;
    if (!centre || !by || record.hitByStatusC != by) return;
    // The dead still burst: this belongs to the place.
    battle.timers.After(
        row.Shyanchi, by,
        [&battle = battle, centre, at = centre->position, side = centre->team, by, amount, magic, radius = M1] {
            // The side was noted at the start, together with the place, because the centre may be
            // gone after the delay. While he still exists the burst follows him. He is of that
            // side himself, so he is hit as well.
            const auto meant = [&](const UnitC& near) { return near.team == side; };
            HurtNear(battle, centre ? centre->position : at, radius, meant, amount, magic, by.Get());
        });
}

void BuffManager::BrokenShieldDamage(const config::Buff& buff) {
    // The timer keeps the row by reference, so `buff` must outlive the delay; a copy made for the
    // call would not do. Def is read when the burst comes: 80 with Modulus2 = 150 deals 120.
    unit_.battle.timers.After(buff.Shyanchi, &unit_, [&unit = unit_, &buff] {
        const float amount = buff.Modulus2 * static_cast<float>(unit.statusC.totalHData.Def) / 100;
        const auto enemy = [&](const UnitC& near) { return near.team != unit.team; };
        HurtNear(unit.battle, unit.position, buff.Modulus1, enemy, amount, false, &unit.statusC);
    });
}

void BuffWork::AttackMore() {
    // M1 is the number of further enemies. The one he is attacking anyway is skipped and doesn't
    // use up a place: with M1 = 2 and A, target, B, C in reach, A and B are struck. M2 = 80 with a
    // bonus of 0.25 gives a factor of 1.
    int left = static_cast<int>(M1);
    for (UnitC* enemy : unit.Enemies(unit.position, std::max(unit.WarnRange, unit.AttackRange))) {
        if (left <= 0) return;
        if (unit.AttackTarget == enemy) continue;
        status.AtkBaseNear(*enemy, M2 / 100 * (1 + bonus), true);
        --left;
    }
}

void BuffWork::Taunt() {
    std::vector<Ref<UnitC>> taunted;
    // M1 is in hundredths of a map unit, so 500 reaches 5 units.
    for (UnitC* enemy : unit.Enemies(unit.position, M1 / 100)) {
        if (enemy->Dead()) continue;
        enemy->sneeredBy = &unit;
        // An enemy busy with a building has to let go of it, as he is to turn to the holder.
        enemy->SetAttackBuild(nullptr);
        enemy->AttackTarget = &unit;
        taunted.push_back(enemy);
    }
    record.undo.push_back([&unit = unit, taunted] {
        for (const Ref<UnitC>& enemy : taunted) {
            // The enemy may be gone, or someone else may have taunted him since. In that case his
            // new target must be left alone.
            if (!enemy || enemy->sneeredBy != &unit) continue;
            enemy->sneeredBy = nullptr;
            enemy->AttackTarget = nullptr;
        }
    });
}

void BuffWork::RemoveOneDebuff() {
    std::vector<int> harmful;
    // The ids are gathered first and one is ended after the loop, so that the dictionary isn't
    // changed while it is walked.
    for (const auto& [id, held] : unit.buffManager.myOwnBuffDict) {
        if (held->buffDb->Debuff == 1) harmful.push_back(id);
    }
    if (!harmful.empty()) unit.buffManager.ApplyBuff(battle.dice.Pick(harmful), true);
}

void BuffWork::KillerSkillCooldown() {
    // The buff sits on the victim, and whoever hit him last counts as the killer. He or his piece
    // may be gone already.
    StatusC* killer = record.hitByStatusC.Get();
    if (!killer || !killer->UnitC_) return;
    KnownSkills& skills = killer->UnitC_->knownSkills;
    const int place = SkillPlace(skills, [&](auto& skill) { return Means(row.Skillid, skill); });
    // If the killer has the named skill, only that one gains a second. If he hasn't, all his
    // cooldowns do, provided that a skill is named at all; a Skillid below 1 then does nothing.
    if (place >= 0) {
        Shorten(skills.skillCdList[static_cast<size_t>(place)], 1);
    } else if (row.Skillid >= 1) {
        for (float& cooldown : skills.skillCdList) Shorten(cooldown, 1);
    }
}

Vec2 BuffWork::PlaceBeside() const {
    // Tries up to 30 places in a square of 3 units to each side and takes the first that can be
    // walked on; otherwise his own place has to do. The chance must come from battle.dice, or the
    // same seed would no longer give the same battle.
    for (int tries = 0; tries < 30; ++tries) {
        const Vec2 at = unit.position + Vec2{battle.dice.Float(-3, 3), battle.dice.Float(-3, 3)};
        if (battle.walk.Nearest(at, 0.01f)) return at;
    }
    return unit.position;
}

// Followers are counted by buff, hero and kind; buffs that name each other share one count.
void BuffWork::Call(Vec2 at) {
    // The effect is moved even when the holder isn't a real hero and nobody will be called.
    if (record.buffEff) record.buffEff->position = at;
    if (!unit.RealHero()) return;
    const int soldier = RoundHalfEven(M1), most = RoundHalfEven(M2);
    const std::array key{row.ID, unit.UnitId, soldier};
    // The limit is tested when the delay is over, not here. Several calls that wait at the same
    // time would otherwise all see the old count and exceed it.
    battle.timers.After(row.Shyanchi, &unit, [&unit = unit, &row = row, at, soldier, most, key] {
        if (unit.Dead()) return;
        auto& counts = unit.statusC.baseSkillAttr.callUnitsDict;
        std::optional<std::array<int, 3>> shared;
        if (!row.Buffzy.empty() && row.Buffzy != "0") {
            // Buffzy lists ids of buffs, separated by '|'. The first of them that has a count
            // already provides the shared one.
            for (const int id : engine::ParseInts(row.Buffzy, '|')) {
                for (const auto& [other, count] : counts) {
                    if (!shared && other[0] == id) shared = other;
                }
            }
        }
        // A buff that calls for the first time takes over the shared count. With at most 3 and a
        // shared count of 2, it starts at 2, one follower brings both to 3, and the next is
        // refused.
        if (!counts.Has(key)) counts[key] = shared ? counts[*shared] : 0;
        if (counts[key] >= most) return;
        if (!unit.battle.SkillCallUnit(soldier, unit.UnitId, at, row.ID, row.Modulus3 / 100, unit.team)) return;
        // Both counts go up, and only after the follower has really come. A buff that names itself
        // must not be counted twice, hence the comparison.
        if (shared && shared != key) ++counts[*shared];
        ++counts[key];
    });
}

void BuffWork::Dismiss(HeroUnitC& copy) {
    // The flag and the state are set before OnDie, so that the copy is already dead for whatever
    // is done there.
    copy.statusC.isDead = true;
    copy.SetUnitState(UnitState::Dead);
    copy.OnDie({});
}

// A copy from the mirror tower; all heroes together have M1 at most.
void BuffWork::MirrorHero() {
    DefenceTowerBuildC* tower = battle.buildManager->GetDefenceTowerBuildC(BuildType::MirrorTower);
    FightHeroData* hero = battle.data.GetHeroData(unit.UnitId);
    if (!unit.RealHero() || !tower || !hero) return;
    auto& real = static_cast<HeroUnitC&>(unit);
    // Noted before the limits are tested: a buff that is set anew may bring no further copy, but
    // its end must still dismiss the one that is there.
    record.undo.push_back([&real, hero, id = row.ID] {
        // Set anew it leaves him the copy that he has, and the wait for the one that fell.
        if (real.buffManager.Find(id)) return;
        for (HeroUnitC* copy : real.GetOwnedCopyHeroList(static_cast<int>(BuffType::MirrorHero))) Dismiss(*copy);
        hero->curCopyMirrorHeroNum = 0;
        hero->curCopyMirrorHeroFuhuoCd = 0;
    });
    // The limit M1 spans all heroes: with M1 = 3 and one copy each for three heroes, nobody gets
    // another, even if his own limit would allow it.
    int all = 0;
    for (const FightHeroData& other : battle.data.heroes) all += other.curCopyMirrorHeroNum;
    if (hero->curCopyMirrorHeroNum >= hero->copyMirrorMaxHeroNum || hero->curCopyMirrorHeroFuhuoCd != 0 ||
        all >= RoundHalfEven(M1))
        return;
    if (battle.SpawnCopyHero(real, row, tower->SpawnPoint())) ++hero->curCopyMirrorHeroNum;
}

void BuffWork::MirrorHeroUnit() {
    FightHeroData* hero = battle.data.GetHeroData(unit.UnitId);
    if (!unit.RealHero() || !hero) return;
    auto& real = static_cast<HeroUnitC&>(unit);
    int& count = hero->curCopyHeroNumDict[row.ID];
    // M1 sets the limit only if there is none for this buff yet; one entered earlier stands. The
    // loop below fills up to it and stops at the first copy that can't be placed.
    if (!hero->copyMaxHeroNumDict.Has(row.ID)) hero->copyMaxHeroNumDict[row.ID] = RoundHalfEven(M1);
    while (count < hero->copyMaxHeroNumDict[row.ID] && battle.SpawnCopyHero(real, row, PlaceBeside())) ++count;
    record.undo.push_back([&real, hero, id = row.ID] {
        for (HeroUnitC* copy : real.GetOwnedCopyHeroList(0)) {
            // The list may hold copies made by other buffs too, and those must stay.
            if (copy->buffDbID == id) Dismiss(*copy);
        }
        hero->curCopyHeroNumDict[id] = 0;
    });
}

// A hero gives up his copies, is healed, and the next blow does nothing.
void BuffWork::BreakMirror() {
    // tempNum counts how often this buff has worked. With M3 = 2 the third time does nothing; with
    // M3 at 0 there is no limit. The cast below relies on the check for a hero.
    if ((M3 > 0 && static_cast<float>(record.tempNum) >= M3) || !unit.Hero()) return;
    if (M1 == 1) {
        for (HeroUnitC* copy : static_cast<HeroUnitC&>(unit).GetOwnedCopyHeroList(0)) Dismiss(*copy);
    }
    HealHolder(M2 * static_cast<float>(status.totalHData.Hp) / 100);
    status.baseSkillAttr.isMissDamageByBrokenMirror = true;
    record.undo.push_back([&status = status] { status.baseSkillAttr.isMissDamageByBrokenMirror = false; });
    ++record.tempNum;
}

void BuffWork::Giant() {
    const float grown = 1 + M2 / 100;
    unit.modelScale *= grown;
    // Divides by its own factor instead of restoring the old size, so that other growth survives:
    // 1 * 1.5 * 1.2 = 1.8, and 1.8 / 1.5 leaves 1.2.
    record.undo.push_back([&scale = unit.modelScale, grown] { scale /= grown; });
    auto* stamp = dynamic_cast<SkillArea*>(record.buffEff.Get());
    // He has grown by now in any case; without a SkillArea or a skill only the damage of his steps
    // is missing, which the log reports.
    if (!stamp || !record.ownedSkill) {
        engine::log::Error("巨大化移动伤害未生效，配置表没有配buff预制体或者预制体路径不对");
        return;
    }
    stamp->isChixuDamage = true;
    stamp->isInMoveDamage = M1 == 0;
    stamp->SetBuffData(*record.ownedSkill, status, 0, false, false);
}

// One friend's magic, or all soldiers' attack (1) or armour (2), by M2 percent.
void BuffWork::Strengthen(bool soldiers, int property) {
    std::vector<UnitC*> friends = battle.spawnPlayerC.GetSpawnUnit(unit.team)->All();
    std::erase_if(friends, [&](UnitC* one) { return one->Dead() || (soldiers && !one->Soldier()); });
    if (!soldiers && !friends.empty()) {
        std::vector<UnitC*> heroes = friends;
        std::erase_if(heroes, [](UnitC* one) { return !one->RealHero(); });
        // Heroes come first; another friend is picked only when no real hero is alive.
        friends = {battle.dice.Pick(heroes.empty() ? friends : heroes)};
    }
    for (UnitC* one : friends) {
        auto& given = soldiers ? one->statusC.baseSkillAttr.soldierTempAddPropDict
                               : one->statusC.baseSkillAttr.tempAddOnePropDict;
        // Whoever has this property raised already is passed over. So it doesn't pile up, and each
        // entry belongs to just one undo.
        if (given.Has(property)) continue;
        const BaseHData& total = one->statusC.totalHData;
        BaseHData more;
        // `more` is added as a whole, so its AtkCd has to be 0 to leave the pace of attacks
        // unchanged.
        more.AtkCd = 0;
        if (property == 1) more.Atk = total.Atk * M2 / 100;
        if (property == 2) more.Def = RoundHalfEven(M2 * static_cast<float>(total.Def) / 100);
        // Soldiers who strike with magic would gain nothing from Atk alone, so their Ap rises as
        // well.
        if (property == 3 || (property == 1 && one->statusC.strikesWithMagic)) more.Ap = total.Ap * M2 / 100;
        given[property] = M2;
        one->statusC.growthHData += more;
        one->statusC.CalculateStatus();
        // Takes back the very amounts that were added instead of reckoning the percentage again,
        // since the totals may have changed: 10 percent of 200 gave 20, and 20 is taken off even
        // if he has 250 by then.
        record.undo.push_back([one = Ref<UnitC>(one), more, property, soldiers] {
            if (!one) return;
            StatusC& friendly = one->statusC;
            friendly.growthHData.Atk -= more.Atk;
            friendly.growthHData.Def -= more.Def;
            friendly.growthHData.Ap -= more.Ap;
            (soldiers ? friendly.baseSkillAttr.soldierTempAddPropDict : friendly.baseSkillAttr.tempAddOnePropDict)
                .Remove(property);
            friendly.CalculateStatus();
        });
    }
}

// Followers that his buffs have called live longer the higher he is.
void BuffWork::CallUnitProp() {
    // M1 is the life for each level: 15 at level 10 makes 150. Only followers who are there now
    // get it, not those called later.
    const int more = RoundHalfEven(M1 * static_cast<float>(unit.UnitLevel));
    for (SoldierUnitC* soldier : battle.spawnPlayerC.GetSpawnUnit(unit.team)->SoldiersOf(unit.UnitId)) {
        if (soldier->Dead() || soldier->callIndex != -1 || soldier->buffDbID <= 0) continue;
        soldier->statusC.growthHData.Hp += more;
        soldier->statusC.CalculateStatus();
        // A follower may fall and be freed before the buff ends, so the undo holds a Ref and skips
        // him then.
        record.undo.push_back([soldier = Ref<SoldierUnitC>(soldier), more] {
            if (!soldier) return;
            soldier->statusC.growthHData.Hp -= more;
            soldier->statusC.CalculateStatus();
        });
    }
}

}  // namespace maze
