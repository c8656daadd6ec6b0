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

class Shot : public FieldObject {
public:
    Shot(MiGongManager& battle, std::string art, Vec2 from) : FieldObject(battle, std::move(art), from) {}

    struct Flight {
        float speed = 20;
        bool canThrough = false;
        bool atOnce = false;  // needs no time to get there
        float radius = 0.6f;  // of what passes through
        float seconds = 5;    // then it is gone, wherever it is
        float delay = 0;      // it waits so long before it sets out
        float again = 0;      // what passes through strikes everybody anew each time after so many seconds
        bool beam = false;    // a ray to its target: there at once, and seen for a moment
        float falls = 0;      // it comes from the sky, lands after so many seconds and strikes whoever is there
    };
    Flight flight;

    // A normal attack. ciyuanbo: percent of it that flies on through all; bounces: how many more it jumps to.
    void Setting(StatusC& atker, UnitC& target, int ciyuanbo, int bounces, float hurtFactor, bool isRealNormalAtk);
    // Of a skill; with a target, or to a point. With jumps it leaps from enemy to enemy like lightning, and has so many
    // percent of its strength.
    void MagicSetting(const config::Skills& skill, StatusC& atker, UnitC* target, std::optional<Vec2> lookAt,
                      int jumps = 0, int percent = 100);
    // At a building, with damage that was worked out.
    void BuildSetting(StatusC& atker, int damage, BuildC& target);

    // A part of another shot, which hurts as much as the whole.
    void GetDamage(const Shot& master);

    void OnUpdate(float seconds) override;

    // For its picture. Whom it sets out from and whom it flies at are none when they are gone, or for a building.
    const UnitC* From() const { return from_.Get(); }
    const UnitC* Target() const { return target_.Get(); }
    Vec2 Goal() const;

private:
    void Arm(StatusC& atker, int damage);
    // True once it is there.
    bool FlyTo(Vec2 at, float near, float seconds);
    void PassThrough(float seconds);
    void LaserDamage();
    bool AtWall() const;
    void ToDoDamage(UnitC& target);
    void ToDoMagicDamage(UnitC& target);
    void HitBuild(BuildC& target);

    // What normal attacks can bring with them (BulletExtras.cpp).
    void Afflict(StatusC& target);
    void HunDunGongJi(StatusC& target);
    void AOEDamage(UnitC& target);
    void ElementBlows(UnitC& target);
    void TanSheAtk(UnitC& target);
    void LianSuoShanDian(UnitC& target);
    std::vector<UnitC*> EnemiesNear(Vec2 at, float radius) const;

    Ref<StatusC> atker_;
    AreaC* atkerHome_ = nullptr;
    Ref<UnitC> from_;  // the shooter, or whoever it leapt from
    Ref<UnitC> target_;
    Ref<BuildC> build_;
    std::optional<Vec2> lookAt_;
    const config::Skills* skill_ = nullptr;
    int totalDamage_ = 0, bounces_ = 0, jumps_ = 0, jumpPercent_ = 100;
    float hurtFactor_ = 1, flown_ = 0, sinceStruck_ = 0;
    bool isApAtk_ = false, isRealNormalAtk_ = false, landed_ = false;
    std::vector<int> struck_;  // who was hit already on its way through
};

}  // namespace maze
