// Something in flight at an enemy: an arrow, a blow of a sword, a bolt of a spell. It hurts whom it was meant for, or,
// when it passes through, everybody in its way.
#pragma once

#include <functional>
#include <optional>
#include <vector>

#include "battle/maze/FieldThing.h"
#include "battle/maze/combat/Stats.h"

namespace maze {

class BuildC;
class StatusC;
class UnitC;

class BulletStatusC : public FieldObject {
public:
    BulletStatusC(MiGongManager& battle, std::string art, Vec2 from) : FieldObject(battle, std::move(art), from) {}

    struct Flight {
        float speed = 20;
        bool canThrough = false;
        bool isLaser = false;  // hits at once, and shows for a moment
        float radius = 0.6f;   // of what passes through
    };
    Flight flight;

    // A normal attack. ciyuanbo: percent of it that flies on through all; bounces: how many more it jumps to.
    void Setting(StatusC& atker, UnitC& target, int ciyuanbo, int bounces, float hurtFactor, bool isRealNormalAtk);
    // Of a skill; with a target, or to a point.
    void MagicSetting(const config::Skills& skill, StatusC& atker, UnitC* target, int chain, int chainPercent, std::optional<Vec2> lookAt);
    // At a building, with damage that was worked out.
    void BuildSetting(StatusC& atker, int damage, BuildC& target);

    void OnUpdate(float seconds) override;

private:
    void ToDoDamage(UnitC& target);
    void ToDoMagicDamage(UnitC& target);
    void HitBuild(BuildC& target);

    Ref<StatusC> atker_;
    BattleTeam shooter_ = BattleTeam::None;
    Ref<FieldThing> atkerHome_;  // the area he came from, for when he is gone
    Ref<UnitC> target_;
    Ref<BuildC> build_;
    const config::Skills* skill_ = nullptr;
    int totalDamage_ = 0, bounces_ = 0, chain_ = 0, chainPercent_ = 100;
    float hurtFactor_ = 1, flown_ = 0;
    bool isApAtk_ = false, isRealNormalAtk_ = false;
    std::vector<int> struck_;  // who was hit already on its way through
};

}  // namespace maze
