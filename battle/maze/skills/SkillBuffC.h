// A skill's work on the ground or around a fighter: it hurts or heals everybody in its circle, once or again and again,
// and leaves a status on them.
#pragma once

#include "battle/maze/FieldThing.h"
#include "battle/maze/combat/StatusC.h"

namespace maze {

class SkillBuffC : public FieldObject {
public:
    using FieldObject::FieldObject;

    bool isInMoveDamage = false;  // only while the caster moves
    bool isChixuDamage = false;   // once a second

    // Begins to work: on the caster's friends or on his enemies. It is gone so long after its first hit, without
    // destroyTime only when it is destroyed; onlyBuff leaves the status without damage.
    void SetBuffData(const config::Skills& skill, StatusC& magicer, float destroyTime, bool toFriend, bool onlyBuff);

    // How far it reaches, and whether it helps those within.
    float Reach() const { return aoeRange_; }
    bool ToFriend() const { return toFriend_; }

    void OnUpdate(float seconds) override;

private:
    void Hit();
    void ApplyEffect(StatusC& target);

    Ref<StatusC> magicer_;
    const config::Skills* skill_ = nullptr;
    int hpChange_ = 0;
    bool toFriend_ = false, hasHit_ = false;
    float aoeRange_ = 0, destroyTime_ = 0, sinceHit_ = 0, sinceFirst_ = 0;
};

}  // namespace maze
