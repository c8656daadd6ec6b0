// A rain of fire: one drop after the other comes down around a place and hurts whoever is under it.
#pragma once

#include "battle/maze/FieldThing.h"
#include "config/rows/Heroes.h"

namespace maze {

class StatusC;

class BulletRain : public FieldObject {
public:
    // Drops fall so far around.
    static constexpr float kWide = 3;

    BulletRain(MiGongManager& battle, const config::Skills& skill, StatusC& caster, Vec2 at);

    void OnUpdate(float seconds) override;

private:
    const config::Skills& skill_;
    Ref<StatusC> caster_;
    float wait_ = 0;
};

}  // namespace maze
