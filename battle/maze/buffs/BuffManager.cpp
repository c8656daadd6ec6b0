/*
 * Gives buffs to pieces, sets them off, counts them down and takes them back. Holding and working
 * are separate: Receive only puts a record in the holder's list or renews its time, while
 * UnitApplyBuff rolls the chance and hands over to ApplyBuff. There the old effect is undone,
 * BuffWork starts the new one and the holder's status is calculated again. Records for several
 * targets lie in each target's own manager, so a target must have received its record before it
 * can be applied.
 */
#include "battle/maze/buffs/BuffManager.h"

#include <algorithm>

#include "battle/maze/buffs/BuffWork.h"
#include "battle/maze/field/MiGongManager.h"
#include "battle/maze/skills/SkillArea.h"
#include "battle/maze/units/HeroUnitC.h"
#include "battle/maze/units/SoldierUnitC.h"
#include "config/client/ConfigManager.h"
#include "engine/base/Log.h"
#include "engine/base/Numbers.h"
#include "engine/base/Text.h"

using RQFramework::ConfigManager;

namespace maze {

namespace {

// Loops that may apply or remove buffs walk over this copy, because the list itself can change
// under them. An id may be gone by its turn, so such loops look each one up again with Find.
std::vector<int> Ids(const InOrder<int, std::unique_ptr<BuffData>>& records) {
    std::vector<int> ids;
    for (const auto& [id, record] : records) ids.push_back(id);
    return ids;
}

// Another's record for the one who holds it now.
std::unique_ptr<BuffData> CopyOf(const BuffData& record) {
    // Only the row, times, skill and setter go over. What the record has in force stays behind:
    // stats, undo steps, timer and effect belong to the other holder, and undoing them here would
    // reach into his state.
    auto copy = std::make_unique<BuffData>();
    copy->buffDb = record.buffDb;
    copy->buffTime = record.buffTime;
    copy->buffDuration = record.buffDuration;
    copy->ownedSkill = record.ownedSkill;
    copy->formStatusC = record.formStatusC;
    return copy;
}

}  // namespace

BuffData* BuffManager::Find(int buffId) {
    const auto* record = myOwnBuffDict.Find(buffId);
    return record ? record->get() : nullptr;
}

// Buffandid holds ids parted by a bar, so "12|15" sets or removes buffs 12 and 15. Removal takes
// the buff from this piece first, then from those who had it through him.
void BuffManager::SetBuff(const config::Skills& skill, bool remove) {
    if (skill.Buffandid.empty() || skill.Buffandid == "0") return;
    for (const int id : engine::ParseInts(skill.Buffandid, '|')) {
        SetBuff(id, remove, &unit_.statusC, &skill);
        if (remove) TakeBack(id);
    }
}

// The record goes to this piece first and then to the other targets, since SureBuffTargets needs
// it to work them out. Removal touches this piece alone.
void BuffManager::SetBuff(int buffId, bool remove, StatusC* source, const config::Skills* skill) {
    const config::Buff* row = ConfigManager::Instance().FightBuffDict.Find(buffId);
    if (!row) {
        engine::log::Error("ID为{}的buff配置不存在，请检查", buffId);
        return;
    }
    if (remove) {
        ApplyBuff(buffId, true);
        return;
    }
    BuffData fresh;
    fresh.buffDb = row;
    // A Time below 1 means for good: 0 gives -1 in both fields, while 5 gives five seconds left of
    // five.
    fresh.buffTime = fresh.buffDuration = row->Time < 1 ? -1 : static_cast<float>(row->Time);
    fresh.ownedSkill = skill;
    fresh.formStatusC = source ? source : &unit_.statusC;
    Receive(fresh);
    // Receive has just made sure the record exists. If it was there already it keeps its first
    // setter, and the targets are then reckoned from that one, not from the source passed in.
    BuffData& own = *Find(buffId);
    for (StatusC* target : SureBuffTargets(own)) {
        if (target != own.formStatusC && target->buffManager && target != &unit_.statusC)
            target->buffManager->Receive(fresh);
    }
    // Only a buff that he set himself is applied to all its targets. One that came from another is
    // applied to him alone.
    if (row->React == static_cast<int>(BuffTriggerType::AtOnce)) UnitApplyBuff(*row, source != &unit_.statusC);
}

// Friends who have it from him lose it too, or each level of a skill would add to the one before.
void BuffManager::TakeBack(int buffId) {
    if (ConfigManager::Instance().FightBuffDict.At(buffId).Target == static_cast<int>(BuffTargetType::Self)) return;
    // The setter is compared because a friend may hold the same buff from somebody else, and that
    // one must stay.
    for (UnitC* unit : unit_.battle.spawnPlayerC.GetSpawnUnit(unit_.team)->All()) {
        const BuffData* record = unit->buffManager.Find(buffId);
        if (record && record->formStatusC == &unit_.statusC) unit->buffManager.ApplyBuff(buffId, true);
    }
}

// Time left is replaced, not added: a buff with 2 seconds left that comes again with 5 has 5, not
// 7. The setter, the skill and whatever is in force stay as they were.
void BuffManager::Receive(const BuffData& record) {
    if (BuffData* own = Find(record.buffDb->ID))
        own->buffTime = record.buffTime;
    else
        myOwnBuffDict[record.buffDb->ID] = CopyOf(record);
}

void BuffManager::SetBuffRemove(BuffType type) {
    for (const int id : Ids(myOwnBuffDict)) {
        if (const BuffData* record = Find(id); record && record->buffType() == type) ApplyBuff(id, true);
    }
}

// The source stands for who set the buff, and targets are mostly picked from his side. The result
// is a list of its own, so applying buffs while walking over it is fine.
std::vector<StatusC*> BuffManager::SureBuffTargets(const BuffData& record) const {
    std::vector<StatusC*> targets;
    StatusC* source = record.formStatusC.Get();
    // Once the setter is gone, only a buff that waits for death still finds targets, with the
    // holder taking the setter's place.
    if (!source) {
        if (record.buffTriggerType() != BuffTriggerType::Die) return targets;
        source = &unit_.statusC;
    }
    // The source is left out here because he is added separately, otherwise he would be in the
    // list twice.
    const auto all = [&](BattleTeam team, auto wanted) {
        BattleTeamSpawnUnit* side = unit_.battle.spawnPlayerC.GetSpawnUnit(team);
        if (!side) return;
        for (UnitC* unit : side->All()) {
            if (&unit->statusC != source && wanted(*unit)) targets.push_back(&unit->statusC);
        }
    };
    const auto target = BuffTargetType(record.buffDb->Target);
    // AllMyHero is excepted because the source may be a soldier; its own case adds him only if he
    // is a hero.
    if (record.toFriend() && target != BuffTargetType::AllMyHero) targets.push_back(source);
    switch (target) {
        case BuffTargetType::Self: break;
        case BuffTargetType::AllFriend: all(source->myTeam(), [](UnitC&) { return true; }); break;
        case BuffTargetType::SelfAndSelfSoldier:
            all(source->myTeam(), [&](UnitC& unit) {
                const auto* soldier = unit.Soldier() ? static_cast<SoldierUnitC*>(&unit) : nullptr;
                return soldier && soldier->ownHeroUnit && &soldier->ownHeroUnit->statusC == source;
            });
            break;
        case BuffTargetType::SelfAndAllSoldier:
            all(source->myTeam(), [](UnitC& unit) { return unit.Soldier(); });
            break;
        case BuffTargetType::AllMyHero:
            if (source->UnitC_ && source->UnitC_->Hero()) targets.push_back(source);
            all(unit_.team, [](UnitC& unit) { return unit.Hero(); });
            break;
        case BuffTargetType::Enermy:
            if (UnitC* const struck = source->UnitC_ ? source->UnitC_->Struck() : nullptr)
                targets.push_back(&struck->statusC);
            break;
        case BuffTargetType::AOEEnermy: {
            if (!source->UnitC_ || !source->UnitC_->Struck() || !record.ownedSkill || !source->buffManager) break;
            const float more = source->buffManager->GetSkillExtraAOERange(record.ownedSkill->skillid);
            // The addition is a part of one: a range of 4 with 0.5 more gives a radius of 6. It is
            // measured around the holder, not around the source.
            const float radius = (1 + more) * static_cast<float>(record.ownedSkill->AOERange);
            for (UnitC* unit : unit_.battle.grid.Near(unit_.position, radius)) {
                if (unit->team != source->myTeam()) targets.push_back(&unit->statusC);
            }
            break;
        }
    }
    return targets;
}

void BuffManager::UnitApplyBuff(const config::Buff& buff, bool onlySelf) {
    // One roll decides for all targets together, so either everyone is tried or nobody.
    if (unit_.battle.dice.Int(1, 101) > buff.Probability) return;
    const auto apply = [&](BuffManager& manager) {
        // Each target needs a record of its own that is permanent or has time left. Being in the
        // target list is not enough.
        const BuffData* record = manager.Find(buff.ID);
        if (record && (record->buffDuration == -1 || record->buffTime > 0)) manager.ApplyBuff(buff.ID, false);
    };
    if (onlySelf) {
        apply(*this);
    } else if (const BuffData* own = Find(buff.ID)) {
        for (StatusC* target : SureBuffTargets(*own)) {
            if (target->buffManager) apply(*target->buffManager);
        }
    }
}

void BuffManager::ApplyHitOrAtkBuff(BuffTriggerType trigger, int skillGroup) {
    for (const int id : Ids(myOwnBuffDict)) {
        const BuffData* record = Find(id);
        if (!record || record->buffTriggerType() != trigger) continue;
        const config::Buff& row = *record->buffDb;
        // Skillid 0 answers to every blow; any other value only to its own group, so a blow
        // without a skill, group 0, does not set it off.
        if (row.Skillid != 0 && row.Skillid != skillGroup) continue;
        const StatusC* source = record->formStatusC.Get();
        // A friendly buff goes off when its setter is on the holder's side, a hostile one when he
        // is on the other. So a striker who carries a hostile buff for his enemies does not suffer
        // it himself. A setter who is gone counts as the same side.
        const bool sameSide = !source || source->myTeam() == unit_.team;
        if (record->toFriend() == sameSide) UnitApplyBuff(row, source != &unit_.statusC);
    }
}

void BuffManager::CheckEnemyHitOrDieBuff(StatusC& hit, bool normalAttack) {
    // Leaving out the piece itself also keeps the loop below sound: it walks over the list
    // directly, and Receive may add only to the other's.
    if (!hit.buffManager || &hit == &unit_.statusC) return;
    for (const auto& [id, record] : myOwnBuffDict) {
        const BuffTriggerType trigger = record->buffTriggerType();
        const bool leaves = trigger == BuffTriggerType::Hit || trigger == BuffTriggerType::Die ||
                            trigger == BuffTriggerType::NearDie ||
                            trigger == (normalAttack ? BuffTriggerType::NormalAtkHit : BuffTriggerType::SkillHit);
        if (record->toFriend() || !leaves) continue;
        hit.buffManager->Receive(*record);
        // It belongs to whoever struck him with it first, also when it was set on him before any blow.
        BuffData& his = *hit.buffManager->Find(id);
        // Later blows renew the time above but do not change whom the buff is credited to.
        if (his.hitByStatusC) continue;
        his.hitByStatusC = &unit_.statusC;
        his.formStatusC = record->formStatusC;
    }
}

// With several of this kind, each gets the place and is applied, and the last is returned. The
// place is stored before applying so that the work can already read it. The closing Find matters
// because applying may have removed the record.
BuffData* BuffManager::IsExistBuff(BuffType type, bool apply, const Vec2* from) {
    int last = 0;
    for (const int id : Ids(myOwnBuffDict)) {
        BuffData* record = Find(id);
        if (!record || record->buffType() != type) continue;
        last = id;
        if (from) record->tempPos = *from;
        if (apply) UnitApplyBuff(*record->buffDb, true);
    }
    return Find(last);
}

void BuffManager::SpawnSetBuffByOldMainBuff() {
    if (!unit_.Soldier()) return;
    const auto& soldier = static_cast<const SoldierUnitC&>(unit_);
    for (const auto& [key, hero] : unit_.battle.spawnPlayerC.GetSpawnUnit(unit_.team)->spawnHeroObjDict) {
        if (hero->Dead()) continue;
        for (const int id : Ids(hero->buffManager.myOwnBuffDict)) {
            const BuffData* record = hero->buffManager.Find(id);
            const auto target = BuffTargetType(record->buffDb->Target);
            const bool his = target == BuffTargetType::SelfAndSelfSoldier && soldier.ownHeroUnit == hero;
            // Only what the hero set himself is passed on; buffs he holds from others would
            // otherwise spread further. SetBuff starts with the full time from the table, not with
            // what the hero has left.
            if (record->formStatusC == &hero->statusC && (his || target == BuffTargetType::SelfAndAllSoldier))
                SetBuff(id, false, &hero->statusC, record->ownedSkill);
        }
    }
}

// The first fitting buff in force decides; several do not add up.
float BuffManager::GetSkillToBuffAdd(int skillGroup) const {
    for (const auto& [id, record] : myOwnBuffDict) {
        const config::Buff& row = *record->buffDb;
        if (record->isUsed && record->buffType() == BuffType::SkillAddBuffPercent && row.Skillid == skillGroup)
            return row.Modulus1 + row.Modulus2 / 100;
    }
    return 0;
}

float BuffManager::GetBuffToBuffAdd(int buffId) const {
    for (const auto& [id, record] : myOwnBuffDict) {
        const config::Buff& row = *record->buffDb;
        if (!record->isUsed || record->buffType() != BuffType::BuffAddBuffPercent || row.Buffzy.empty()) continue;
        // Buffzy lists the buffs that this one strengthens: "10|12" helps 10 and 12. Here too the
        // first match counts alone.
        const std::vector<int> stronger = engine::ParseInts(row.Buffzy, '|');
        if (std::find(stronger.begin(), stronger.end(), buffId) != stronger.end())
            return row.Modulus1 + row.Modulus2 / 100;
    }
    return 0;
}

float BuffManager::GetSkillExtraAOERange(int skillGroup) const {
    const float* more = unit_.statusC.baseSkillAttr.skillAoeRangeAddDict.Find(skillGroup);
    return more ? *more : 0;
}

BaseHData BuffManager::Stats() const {
    BaseHData sum;
    // The sum has to start from nothing, whatever AtkCd a new BaseHData begins with.
    sum.AtkCd = 0;
    for (const auto& [id, record] : myOwnBuffDict) {
        if (record->isUsed) sum += record->stats;
    }
    return sum;
}

void BuffManager::GrowAlong() {
    std::vector<int> growing;
    for (const auto& [id, record] : myOwnBuffDict) {
        const bool forGood = record->buffDuration < 0 && record->buffTriggerType() == BuffTriggerType::AtOnce;
        if (record->isUsed && forGood && record->ofStats) growing.push_back(id);
    }
    StatusC& status = unit_.statusC;
    // Taken before anything is undone, since the steps below move both life and maximum. With 150
    // of 300 the part is 0.5, and a new maximum of 400 leaves him 200. The lower bound of 1 avoids
    // dividing by zero.
    const double left = static_cast<double>(status.curHp) / std::max(status.totalHData.Hp, 1);
    // None is there while the first is measured anew, or what adds life would count the others again each time.
    for (const int id : growing) Undo(*Find(id));
    status.CalculateStatus();
    for (const int id : growing) ApplyBuff(id, false);
    const int most = std::max(status.totalHData.Hp, 1);
    if (status.curHp > 0) status.curHp = std::clamp(engine::RoundHalfEven(left * most), 1, most);
}

// The effect goes even if the buff is not in force. The rest runs once per use: isUsed is cleared
// first, so a step that leads back here finds nothing more to do.
void BuffManager::Undo(BuffData& record) {
    if (record.buffEff) record.buffEff->Destroy();
    record.buffEff = nullptr;
    if (!record.isUsed) return;
    record.isUsed = false;
    record.stats = {};
    unit_.battle.timers.Stop(record.routine);
    record.routine = 0;
    // The steps are moved out before they run, and go backwards, so that what was done last is
    // taken back first.
    const auto undo = std::exchange(record.undo, {});
    for (auto step = undo.rbegin(); step != undo.rend(); ++step) (*step)();
}

// Applying a buff that is already in force means undoing it and beginning anew, so its stats never
// count twice. Removal stops after the undoing.
void BuffManager::ApplyBuff(int buffId, bool remove) {
    BuffData* record = Find(buffId);
    // A buff whose own damage sets it off again works once.
    if (!record || (record->atWork && !remove)) return;
    // What comes every second goes on as it is, or each renewal would bring it once more.
    if (record->everySecond && record->isUsed && !remove) return;
    const bool wasUsed = record->isUsed;
    StatusC& status = unit_.statusC;
    // Both are read before Undo, which empties the stats.
    const int life = status.curHp, hadHp = record->stats.Hp;
    if (remove) {
        // Out of the list first: what it takes back may look at the list.
        const std::unique_ptr<BuffData> gone = std::move(*myOwnBuffDict.Find(buffId));
        myOwnBuffDict.Remove(buffId);
        Undo(*gone);
    } else {
        Undo(*record);
    }
    const auto recalculate = [&](int life) {
        status.CalculateStatus();
        // Buffs leave his life as it is, but for what is above the new maximum.
        // Who has just been felled stays so.
        if (status.curHp > 0) status.curHp = std::clamp(life, 1, std::max(status.totalHData.Hp, 1));
    };
    // The old share must leave the totals before the buff starts again, or BuffWork would begin
    // from a status that still contains it.
    if (wasUsed) recalculate(status.curHp);
    if (remove) return;

    record->isUsed = record->atWork = true;
    ShowEffect(*record);
    BuffWork(unit_, *record).Begin();
    // The work may have removed this very buff, for instance through its own damage, so the old
    // pointer cannot be used.
    record = Find(buffId);
    if (!record) return;
    record->atWork = false;
    if (status.isDead) return;
    // More life is there at once, but renewing it heals nobody.
    const float more = status.copyPercent * static_cast<float>(std::max(record->stats.Hp - hadHp, 0));
    // Life from before the undoing is used because the lower maximum may have cut it. Say he has
    // 400 of 400, 100 of it from this buff: undoing leaves 300, and renewing restores 400. If the
    // buff grows from 100 to 150, he gains 50 times copyPercent. Without added life, the current
    // value stands, so damage done by the work remains.
    recalculate(record->stats.Hp > 0 ? life + engine::RoundHalfEven(more) : status.curHp);
}

void BuffManager::ShowEffect(BuffData& record) {
    const config::Buff& row = *record.buffDb;
    // Whoever carries a hostile buff for others does not show it on himself when Ground is 1.
    const bool ownEnemyBuff = record.formStatusC == &unit_.statusC && !record.toFriend() && row.Ground == 1;
    if (row.Effectmodel.empty() || row.Effectmodel == "0" || ownEnemyBuff) return;
    const bool works = record.buffType() == BuffType::JuRen || record.buffType() == BuffType::AOEOnGroundBuff;
    // Permanent buffs that begin anew with each blow show for a moment only.
    const float seconds = record.buffDuration > 0                               ? record.buffDuration
                          : record.buffTriggerType() == BuffTriggerType::AtOnce ? 0
                                                                                : 1;
    FieldObject& effect =
        works ? static_cast<FieldObject&>(unit_.battle.Add<SkillArea>(row.Effectmodel, unit_.position, seconds))
              : unit_.battle.Add<FieldObject>(row.Effectmodel, unit_.position, seconds);
    if (row.Ground != 0) effect.carrier = &unit_;
    const StatusC* source = record.formStatusC.Get();
    // The picture grows by the same part as the radius in SureBuffTargets, so an addition of 0.5
    // raises the scale by 0.5.
    if (record.ownedSkill && source && source->buffManager)
        effect.scale += source->buffManager->GetSkillExtraAOERange(record.ownedSkill->skillid);
    // Kept so that Undo can destroy it when the buff ends or begins anew.
    record.buffEff = &effect;
}

void BuffManager::AddMissBuffEffect() {
    // The previous one goes first, so repeated misses do not pile up effects.
    if (missEffect_) missEffect_->Destroy();
    const std::string& art = unit_.statusC.baseSkillAttr.gailvMiss.second;
    if (art.empty() || art == "0") return;
    FieldObject& effect = unit_.battle.Add<FieldObject>(art, unit_.position, 2.0f);
    effect.carrier = &unit_;
    missEffect_ = &effect;
}

void BuffManager::OnUpdate(float seconds) {
    if (myOwnBuffDict.empty()) return;
    for (const int id : Ids(myOwnBuffDict)) {
        BuffData* record = Find(id);
        if (!record) continue;
        const bool lastWord = record->buffTriggerType() == BuffTriggerType::Die;
        // Death ends timed buffs, except those that wait for it; permanent ones stay in the list.
        if (unit_.Dead()) {
            if (record->buffDuration > 0 && !lastWord) ApplyBuff(id, true);
        } else if (!record->formStatusC) {
            if (!lastWord) ApplyBuff(id, true);
        } else if (record->buffDuration > 0) {
            // Time is checked before it is lowered, so a buff with 0.1 left after a step of 0.25
            // stands at -0.15 and goes at the next update. Until then UnitApplyBuff no longer sets
            // it off.
            if (record->buffTime <= 0)
                ApplyBuff(id, true);
            else
                record->buffTime -= seconds;
        }
    }
}

}  // namespace maze
