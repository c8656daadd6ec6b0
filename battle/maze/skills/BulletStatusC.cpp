#include "battle/maze/skills/BulletStatusC.h"

#include <fmt/format.h>

#include "battle/maze/buildings/BuildC.h"
#include "battle/maze/field/MiGongManager.h"
#include "battle/maze/skills/Shots.h"
#include "battle/maze/units/UnitC.h"
#include "engine/base/Numbers.h"

namespace maze {

// Side and home are copied at launch, so the blow still counts for the side he fought for then,
// even if that changes during the flight.
void BulletStatusC::Arm(StatusC& atker, int damage) {
    atker_ = &atker;
    shooter_ = atker.FightsFor();
    atkerHome_ = atker.UnitC_ ? atker.UnitC_->ownAreaC : nullptr;
    totalDamage_ = damage;
}

void BulletStatusC::Setting(StatusC& atker, UnitC& target, int ciyuanbo, int bounces, float hurtFactor,
                            bool isRealNormalAtk) {
    const BaseHData& stats = atker.totalHData;
    isRealNormalAtk_ = isRealNormalAtk;
    isApAtk_ = isRealNormalAtk && stats.Ap > stats.Atk;
    const float strength = isApAtk_ ? stats.Ap : stats.Atk;
    // A percentage makes a piercing shot with a share of the strength: 45 at 50 percent is 22.5,
    // which rounds to the even 22. At 0 the shot homes in with full strength.
    Arm(atker, engine::RoundHalfEven(ciyuanbo > 0 ? strength * ciyuanbo / 100 : strength));
    target_ = &target;
    direction = target.position - position;
    if (ciyuanbo > 0) flight.canThrough = true;
    bounces_ = bounces;
    hurtFactor_ = hurtFactor;
}

void BulletStatusC::MagicSetting(const config::Skills& skill, StatusC& atker, UnitC* target,
                                 std::optional<Vec2> lookAt) {
    constexpr int magic = 1;
    skill_ = &skill;
    isApAtk_ = skill.IsEffectByWisdom == magic;
    Arm(atker, SkillPower(skill, atker));
    target_ = target;
    lookAt_ = lookAt;
}

void BulletStatusC::BuildSetting(StatusC& atker, int damage, BuildC& target) {
    Arm(atker, damage);
    build_ = &target;
}

bool BulletStatusC::FlyTo(Vec2 at, float near, float seconds) {
    const Vec2 way = at - position;
    const float distance = way.Length(), step = flight.speed * seconds;
    if (distance > 0.001f) direction = way * (1 / distance);
    // Counting the step in keeps a fast shot from jumping over its goal. With distance 5, near 1
    // and step 2 it moves on to distance 3; on the next tick 3 <= 1 + 2 holds, and it is set down
    // exactly 1 away.
    if (flight.atOnce || distance <= near + step) {
        position = flight.atOnce ? at : position + direction * std::max(distance - near, 0.0f);
        return true;
    }
    position += direction * step;
    return false;
}

void BulletStatusC::PassThrough() {
    for (UnitC* const unit : EnemiesNear(position, flight.radius)) {
        // A slow shot overlaps the same unit for several ticks, so ids are kept to strike each one
        // only once.
        if (std::find(struck_.begin(), struck_.end(), unit->InstanceId()) != struck_.end()) continue;
        struck_.push_back(unit->InstanceId());
        ToDoDamage(*unit);
    }
}

void BulletStatusC::OnUpdate(float seconds) {
    FieldObject::OnUpdate(seconds);
    flown_ += seconds;
    if (Gone() || !atker_ || flown_ > flight.seconds) return Destroy();

    if (flight.canThrough) {
        if (const float length = direction.Length(); length > 0)
            position += direction * (flight.speed * seconds / length);
        return PassThrough();
    }
    // A target that died on the way gets no blow and no replacement: no branch applies, and the
    // shot is destroyed below.
    if (target_ && !target_->Dead()) {
        if (!FlyTo(target_->position, UnitGrid::kBody, seconds)) return;
        ToDoDamage(*target_);
    } else if (build_ && !build_->isBroke) {
        if (!FlyTo(build_->position, build_->Radius, seconds)) return;
        HitBuild(*build_);
    } else if (!target_.Ended() && !target_ && lookAt_) {
        if (!FlyTo(*lookAt_, 0, seconds)) return;
    }
    Destroy();
}

void BulletStatusC::HitBuild(BuildC& target) {
    constexpr float size = 1.2f;
    battle.Say(fmt::format("-{}", totalDamage_), target.position, colors::red, size);
    battle.Happen({.kind = Happening::Kind::Effect, .text = "hit", .at = position});
    target.TakeDamage({static_cast<float>(totalDamage_), atker_.Get(), shooter_, atkerHome_});
}

void BulletStatusC::ToDoDamage(UnitC& target) {
    StatusC& struck = target.statusC;
    if (target.team == shooter_) return;
    // Magic knows no factor of its own.
    const float factor = isApAtk_ ? hurtFactor_ : 1;
    const bool crit = struck.CalDamage({.atker = atker_.Get(),
                                        .amount = engine::RoundHalfEven(factor * static_cast<float>(totalDamage_)),
                                        .magicSys = skill_ ? Elementala(skill_->MagicSys) : Elementala::Normal,
                                        .skills = skill_,
                                        .isRealNormalAtk = isRealNormalAtk_,
                                        .hurtFactor = hurtFactor_,
                                        .from = position - direction},
                                       isApAtk_);
    const std::string effect = skill_ ? skill_->Icon : crit ? "spark" : "hit";
    battle.Happen({.kind = Happening::Kind::Effect, .text = effect, .at = target.position});
    // A skill leaves its own status and stops here; the extras below belong to normal attacks, and
    // those that strike with Ap get just the first two.
    if (skill_) return LeaveStatus(*skill_, *atker_, struck);

    HunDunGongJi(struck);
    Afflict(struck);
    if (isApAtk_) return;
    AOEDamage(target);
    ElementBlows(target);
    TanSheAtk(target);
}

}  // namespace maze
