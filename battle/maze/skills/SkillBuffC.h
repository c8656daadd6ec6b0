// A skill's work on the ground or around a fighter: it hurts or heals everybody in its circle, once or again and again,
// and leaves a status on them.
#pragma once

#include "battle/maze/FieldThing.h"
#include "battle/maze/combat/Stats.h"

namespace maze {

class StatusC;

class SkillBuffC : public FieldObject {
public:
    using FieldObject::FieldObject;

    bool toFriend = false;
    bool isInMoveDamage = false;  // only while the caster moves
    bool isChixuDamage = false;   // once a second
    float DelayHitTime = 0;
    int buffId = 0;               // a row of Buff that it leaves, beside the skill's own status

    // Begins to work. Without destroyTime it stays until it is destroyed; onlyBuff leaves the status without damage.
    void SetBuffData(const config::Skills& skill, StatusC& magicer, float destroyTime, bool toFriend, bool onlyBuff);

    void OnUpdate(float seconds) override;

private:
    void Hit();
    void ApplyEffect(StatusC& target);

    Ref<StatusC> magicer_;
    const config::Skills* skill_ = nullptr;
    int hpChange_ = 0;
    float aoeRange_ = 0, destroyTime_ = 0, passed_ = 0;
    bool isApDamage_ = true, working_ = false;
};

}  // namespace maze
