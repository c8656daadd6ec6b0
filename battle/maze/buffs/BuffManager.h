// The buffs of a piece: which it holds, from whom, for how long, and what sets each of them off. A buff is a row of the
// table Buff; there is at most one of each on a piece, and having it anew only lengthens it.
#pragma once

#include <functional>
#include <memory>
#include <set>
#include <vector>

#include "battle/common/InOrder.h"
#include "battle/common/Timers.h"
#include "battle/maze/FieldThing.h"
#include "battle/maze/buffs/BuffType.h"
#include "battle/maze/combat/Stats.h"

namespace maze {

class StatusC;
class UnitC;

struct BuffData {
    const config::Buff* buffDb = nullptr;
    float buffTime = -1, buffDuration = -1;  // seconds left and in all; -1 for good
    Ref<StatusC> formStatusC;                // who set it
    Ref<StatusC> hitByStatusC;               // who left it on its holder by a blow
    const config::Skills* ownedSkill = nullptr;
    Ref<FieldObject> buffEff;

    // While it is in force: what it adds to its holder's stats, and how to take back all else it did.
    bool isUsed = false;
    bool ofStats = false;  // what it gives is a part of them, however little that is yet
    BaseHData stats;
    std::vector<std::function<void()>> undo;
    Timers::Id routine = 0;

    int tempNum = 0;  // how often it has grown, or was used up
    Vec2 tempPos;     // where what set it off happened
    bool atWork = false;
    bool everySecond = false;  // as long as it is held

    BuffType buffType() const { return BuffType(buffDb->Buffid); }
    BuffTriggerType buffTriggerType() const { return BuffTriggerType(buffDb->React); }
    // It works on the side of who set it.
    bool toFriend() const {
        const auto target = BuffTargetType(buffDb->Target);
        return target != BuffTargetType::Enermy && target != BuffTargetType::AOEEnermy;
    }
};

class BuffManager {
public:
    explicit BuffManager(UnitC& unit) : unit_(unit) {}

    // By the buff's id. A record stays where it is until it is removed.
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
    // What all buffs that are in force add to the stats.
    BaseHData Stats() const;
    // Adds up his stats anew, and what gives him a share of his own strength for good. He keeps his part of his life.
    void GrowAlong();

    void BrokenShieldDamage(const config::Buff& buff);
    void AddMissBuffEffect();
    void OnUpdate(float seconds);

private:
    friend class BuffWork;
    BuffData* Find(int buffId);
    void ApplyBuff(int buffId, bool remove);
    void Undo(BuffData& record);
    void ShowEffect(BuffData& record);
    void UnitApplyBuff(const config::Buff& buff, bool onlySelf);
    std::vector<StatusC*> SureBuffTargets(const BuffData& record) const;
    void Receive(const BuffData& record);
    void TakeBack(int buffId);
    // How much stronger this buff is because of others.
    float GetBuffToBuffAdd(int buffId) const;

    UnitC& unit_;
    Ref<FieldObject> missEffect_;
    std::set<int> savedBy_;  // skills that save a life once
};

}  // namespace maze
