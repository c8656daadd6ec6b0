// A skill's work on the ground or around a fighter: it hurts or heals everybody in its circle, once or again and again,
// and leaves a status on them.
#pragma once

#include "battle/maze/FieldThing.h"
#include "battle/maze/combat/StatusC.h"

namespace maze {

class SkillArea : public FieldObject {
public:
    using FieldObject::FieldObject;

    bool isInMoveDamage = false;  // only while the caster moves
    bool isChixuDamage = false;   // once a second
    int ID = 0;                   // a buff that it leaves on everybody, in place of the skill's own status
    float DelayHitTime = 0;       // before each hit
    bool isShenFa = false;        // sparks that may paralyse, if its caster can do that

    // Begins to work: on the caster's friends or on his enemies. It is gone so long after its first hit, without
    // destroyTime only when it is destroyed; onlyBuff leaves the status without damage.
    void SetBuffData(const config::Skills& skill, StatusC& magicer, float destroyTime, bool toFriend, bool onlyBuff);

    // Without a skill: so much damage or healing, and a buff if there is one.
    void SetBuffData(int amount, StatusC& magicer, int buffId, float radius, bool isApDamage, float destroyTime,
                     bool toFriend);

    // How far it reaches, and whether it helps those within.
    float Reach() const { return aoeRange_; }
    bool ToFriend() const { return toFriend_; }

    void OnUpdate(float seconds) override;

private:
    void Begin(StatusC& magicer, float destroyTime, bool toFriend);
    void Hit();
    void ApplyEffect(StatusC& target);
    void LeaveBuff(StatusC& target);

    Ref<StatusC> magicer_;
    const config::Skills* skill_ = nullptr;
    int hpChange_ = 0;
    Elementala magicSys_ = Elementala::Normal;
    bool isApDamage_ = true, toFriend_ = false;
    bool armed_ = false, hasHit_ = false;
    float aoeRange_ = 0, destroyTime_ = 0, sinceHit_ = 0, sinceFirst_ = 0;
};

}  // namespace maze
