// The lawn before the castle, where the soldiers of the player's line-up practise: all day they strike and shoot at
// their targets.
#pragma once

#include <vector>

#include "engine/anim/Puppet.h"
#include "engine/ui/RectTransform.h"

class TrainingGround : public engine::Component {
public:
    // Whoever leads the line-up's soldiers now; called again, others take their places.
    void ShowXunLian();

private:
    std::vector<int> troops_;
};

// One who practises.
class Trainee : public engine::Component {
public:
    // Turns to the target. Without a shot he strikes it.
    void Begin(const std::string& puppet, engine::Vec2 place, engine::Vec2 target, std::string shot);
    void Update() override;

private:
    void AtkNear();

    engine::Ref<engine::Puppet> piece_;
    engine::Vec2 place_, target_;
    std::string shot_;
    float atkTime_ = 0, atkCd_ = 0;
};
