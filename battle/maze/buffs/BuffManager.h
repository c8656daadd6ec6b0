// The buffs of a piece: which it holds, from whom, for how long, and what sets each of them off. A buff is a row of the
// table Buff; there is at most one of each on a piece, and having it anew only lengthens it.
#pragma once

#include <memory>
#include <vector>

#include "battle/maze/FieldThing.h"
#include "battle/maze/InOrder.h"
#include "battle/maze/Timers.h"
#include "battle/maze/buffs/BuffType.h"
#include "battle/maze/combat/Stats.h"

namespace maze {

class StatusC;
class UnitC;

struct BuffData {
    const config::Buff* buffDb = nullptr;
    float buffTime = -1, buffDuration = -1;  // seconds left and in all; -1 for good
    bool toFriend = true;
    Ref<StatusC> formStatusC;  // who set it
    Ref<StatusC> hitByStatusC;  // who left it on its holder by a blow
    const config::Skills* ownedSkill = nullptr;
    Ref<FieldObject> buffEff;
    bool isUsed = false;

    // Values that its effect keeps: how often, how much.
    float tempNum = 0, tempNum1 = 0, tempNum2 = 0;
    Vec2 tempPos;
    Timers::Id routine = 0;
    // What it adds to its holder's stats while it is in force.
    BaseHData stats;

    BuffType buffType() const { return BuffType(buffDb->Buffid); }
    BuffTriggerType buffTriggerType() const { return BuffTriggerType(buffDb->React); }
};

class BuffManager {
public:
    explicit BuffManager(UnitC& unit) : unit_(unit) {}
    ~BuffManager();

    // By the buff's id. Records stay where they are until they are removed.
    InOrder<int, std::unique_ptr<BuffData>> myOwnBuffDict;

    // All buffs of a skill.
    void SetBuff(const config::Skills& skill, bool remove);
    void SetBuff(int buffId, bool remove, StatusC* source = nullptr, const config::Skills* skill = nullptr);
    void SetBuffRemove(BuffType type);
    // Sets off all that wait for this. Group 0 is a blow without a skill.
    void ApplyHitOrAtkBuff(BuffTriggerType trigger, int skillGroup);
    // Leaves its enemy buffs on whom it has hit.
    void CheckEnemyHitOrDieBuff(StatusC& hit, bool normalAttack);
    // Its buff of this kind, set off when asked; `from` is remembered as the place.
    BuffData* IsExistBuff(BuffType type, bool apply, const Vec2* from = nullptr);
    // For a soldier who has just come: what the heroes have for all soldiers.
    void SpawnSetBuffByOldMainBuff();
    // What buffs add to a skill's amounts, and to its radius: parts of one.
    float GetSkillToBuffAdd(int skillGroup) const;
    float GetSkillExtraAOERange(int skillGroup) const;
    // What all buffs that are in force add to the stats; Move, AtkRange and AtkCd in what the unit itself counts in.
    BaseHData Stats() const;

    void BrokenShieldDamage(const config::Buff& buff);
    void AddMissBuffEffect();
    void OnUpdate(float seconds);

private:
    friend struct BuffEffects;
    void ApplyBuff(const config::Buff& buff, bool remove);
    void UnitApplyBuff(const config::Buff& buff, bool onlySelf);
    std::vector<StatusC*> SureBuffTargets(const config::Buff& buff);

    UnitC& unit_;
    Ref<FieldObject> missEffect_;
};

}  // namespace maze
