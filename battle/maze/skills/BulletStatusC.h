// Something on its way to an enemy: an arrow, a blow of a sword, a bolt of a spell. It hurts whom it was meant for, or,
// when it passes through, everybody in its way.
#pragma once

#include <optional>
#include <vector>

#include "battle/maze/FieldThing.h"
#include "battle/maze/combat/Stats.h"
#include "battle/maze/combat/StatusC.h"

namespace maze {

class AreaC;
class BuildC;
class UnitC;

class BulletStatusC : public FieldObject {
public:
    BulletStatusC(MiGongManager& battle, std::string art, Vec2 from) : FieldObject(battle, std::move(art), from) {}

    struct Flight {
        float speed = 20;
        bool canThrough = false;
        bool atOnce = false;  // needs no time to get there
        float radius = 0.6f;  // of what passes through
        float seconds = 5;    // then it is gone, wherever it is
    };
    Flight flight;

    // A normal attack. ciyuanbo: percent of it that flies on through all; bounces: how many more it jumps to.
    void Setting(StatusC& atker, UnitC& target, int ciyuanbo, int bounces, float hurtFactor, bool isRealNormalAtk);
    // Of a skill; with a target, or to a point.
    void MagicSetting(const config::Skills& skill, StatusC& atker, UnitC* target, std::optional<Vec2> lookAt);
    // At a building, with damage that was worked out.
    void BuildSetting(StatusC& atker, int damage, BuildC& target);

    void OnUpdate(float seconds) override;

private:
    void Arm(StatusC& atker, int damage);
    // True once it is there.
    bool FlyTo(Vec2 at, float near, float seconds);
    void PassThrough();
    void ToDoDamage(UnitC& target);
    void HitBuild(BuildC& target);

    // What normal attacks can bring with them (BulletExtras.cpp).
    void Afflict(StatusC& target);
    void HunDunGongJi(StatusC& target);
    void AOEDamage(UnitC& target);
    void ElementBlows(UnitC& target);
    void TanSheAtk(UnitC& target);
    std::vector<UnitC*> EnemiesNear(Vec2 at, float radius) const;

    Ref<StatusC> atker_;
    BattleTeam shooter_ = BattleTeam::None;
    AreaC* atkerHome_ = nullptr;
    Ref<UnitC> target_;
    Ref<BuildC> build_;
    std::optional<Vec2> lookAt_;
    const config::Skills* skill_ = nullptr;
    int totalDamage_ = 0, bounces_ = 0;
    float hurtFactor_ = 1, flown_ = 0;
    bool isApAtk_ = false, isRealNormalAtk_ = false;
    std::vector<int> struck_;  // who was hit already on its way through
};

}  // namespace maze
