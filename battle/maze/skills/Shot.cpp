#include "battle/maze/skills/Shot.h"

#include <fmt/format.h>

#include <algorithm>

#include "battle/maze/buildings/BuildC.h"
#include "battle/maze/field/MiGongManager.h"
#include "battle/maze/skills/Shots.h"
#include "battle/maze/units/UnitC.h"
#include "engine/base/Numbers.h"

namespace maze {

void Shot::Arm(StatusC& atker, int damage) {
    atker_ = &atker;
    from_ = atker.UnitC_;
    team = atker.FightsFor();
    atkerHome_ = atker.UnitC_ ? atker.UnitC_->ownAreaC : nullptr;
    totalDamage_ = damage;
}

void Shot::Setting(StatusC& atker, UnitC& target, int ciyuanbo, int bounces, float hurtFactor, bool isRealNormalAtk) {
    const BaseHData& stats = atker.totalHData;
    isRealNormalAtk_ = isRealNormalAtk;
    isApAtk_ = isRealNormalAtk && stats.Ap > stats.Atk;
    const float strength = isApAtk_ ? stats.Ap : stats.Atk;
    Arm(atker, engine::RoundHalfEven(ciyuanbo > 0 ? strength * ciyuanbo / 100 : strength));
    target_ = &target;
    direction = target.position - position;
    // Any percentage above 0 also makes the shot pierce, so it flies on along the direction set
    // above instead of following the target.
    if (ciyuanbo > 0) flight.canThrough = true;
    bounces_ = bounces;
    hurtFactor_ = hurtFactor;
}

void Shot::MagicSetting(const config::Skills& skill, StatusC& atker, UnitC* target, std::optional<Vec2> lookAt,
                        int jumps, int percent) {
    constexpr int magic = 1, weaker = 60;
    skill_ = &skill;
    isApAtk_ = skill.IsEffectByWisdom == magic;
    const int power = SkillPower(skill, atker);
    // The percentage counts only with jumps. If each leap hands on jumpPercent_, a power of 200
    // falls from 200 to 120 to 72, as 100 percent becomes 60 and then 36.
    Arm(atker, jumps > 0 ? percent * power / 100 : power);
    jumps_ = jumps;
    jumpPercent_ = percent * weaker / 100;
    target_ = target;
    lookAt_ = lookAt;
    if (target) direction = target->position - position;
}

void Shot::BuildSetting(StatusC& atker, int damage, BuildC& target) {
    Arm(atker, damage);
    build_ = &target;
}

Vec2 Shot::Goal() const {
    // Without a unit, building or point it names its own position, so a caller gets a usable place
    // in every case.
    return target_ ? target_->position : build_ ? build_->position : lookAt_.value_or(position);
}

// Takes over who strikes and how hard, but not the skill, the factor or isApAtk_; those keep
// whatever this shot has itself.
void Shot::GetDamage(const Shot& master) {
    atker_ = master.atker_;
    team = master.team;
    atkerHome_ = master.atkerHome_;
    totalDamage_ = master.totalDamage_;
}

bool Shot::FlyTo(Vec2 at, float near, float seconds) {
    const Vec2 way = at - position;
    const float distance = way.Length(), step = flight.speed * seconds;
    if (distance > 0.001f) direction = way * (1 / distance);
    // The step is counted in so that a fast shot can't overshoot: at distance 3 with near 1 and
    // step 2 it arrives now and is set down 1 away from the goal.
    if (flight.atOnce || distance <= near + step) {
        position = flight.atOnce ? at : position + direction * std::max(distance - near, 0.0f);
        return true;
    }
    position += direction * step;
    return false;
}

void Shot::PassThrough(float seconds) {
    // Forgetting who was struck lets them be hurt again. With again at 0.5 and ticks of 0.2 the
    // list is emptied on the third tick, at 0.6, and the count restarts from 0.
    if (flight.again > 0 && (sinceStruck_ += seconds) >= flight.again) {
        sinceStruck_ = 0;
        struck_.clear();
    }
    // Asking also records the thing as struck, so this must be the last condition checked;
    // otherwise something out of reach would be marked and spared later.
    const auto isNew = [this](const engine::Object& thing) {
        if (std::ranges::count(struck_, thing.InstanceId()) > 0) return false;
        struck_.push_back(thing.InstanceId());
        return true;
    };
    for (UnitC* const unit : EnemiesNear(position, flight.radius)) {
        if (!isNew(*unit)) continue;
        if (flight.again > 0)
            ToDoMagicDamage(*unit);
        else
            ToDoDamage(*unit);
    }
    if (isApAtk_ || flight.again > 0) return;  // magic isn't felt in walls
    // One that falls may open the way to others.
    const auto builds = battle.Builds();
    for (BuildC* const build : builds) {
        const bool foe = build->team != team && !build->isBroke && !build->Gone() && !IsPile(build->Type);
        if (foe && (build->position - position).Length() < flight.radius + build->Radius && isNew(*build))
            HitBuild(*build);
    }
}

void Shot::LaserDamage() {
    constexpr float seen = 0.5f;
    if (target_) direction = target_->position - position;
    // The exchange comes first, so the one chance to hurt is used up on the first tick, even if
    // the target is already dead. Later ticks only turn the ray after its target until it fades.
    if (!std::exchange(landed_, true) && target_ && !target_->Dead()) ToDoDamage(*target_);
    if (flown_ >= seen) Destroy();
}

// Walls of either side stop a shot, as no team is compared; broken ones don't.
bool Shot::AtWall() const {
    return std::ranges::any_of(battle.Builds(), [&](const BuildC* build) {
        return build->Type == BuildType::Wall && !build->isBroke &&
               (build->position - position).Length() < flight.radius + build->Radius;
    });
}

void Shot::OnUpdate(float seconds) {
    FieldObject::OnUpdate(seconds);
    flown_ += seconds;
    // The time of falls isn't added to this limit, so it must stay below delay plus seconds, or
    // the shot is gone before it lands.
    if (Gone() || !atker_ || flown_ > flight.delay + flight.seconds) return Destroy();
    // A beam is handled before the waiting below, so delay doesn't hold it back.
    if (flight.beam) return LaserDamage();
    // The longer of the two counts, not their sum: delay 1 with falls 0.25 acts after 1 second.
    if (flown_ < std::max(flight.delay, flight.falls)) return;
    if (flight.falls > 0) {
        // It strikes a single time where it lands and never travels, so direction and speed play
        // no part.
        PassThrough(seconds);
        return Destroy();
    }

    if (flight.canThrough) {
        if (const float length = direction.Length(); length > 0)
            position += direction * (flight.speed * seconds / length);
        // Striking comes before the wall check, so a shot that can hurt buildings still hits an
        // enemy wall that stops it.
        PassThrough(seconds);
        // Only what was sent out at once or burns on the ground gets past a wall.
        if ((flight.delay > 0 || (carrier && flight.again == 0)) && AtWall()) {
            battle.Happen({.kind = Happening::Kind::Effect, .text = "hit", .at = position});
            Destroy();
        }
        return;
    }
    // If the target has died on the way, none of these branches applies and the shot ends without
    // a blow.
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

void Shot::HitBuild(BuildC& target) {
    constexpr float size = 1.2f;
    battle.Happen(
        {Happening::Kind::Text, fmt::format("-{}", totalDamage_), target.position, colors::red, size, {}, &target});
    battle.Happen({.kind = Happening::Kind::Effect, .text = "hit", .at = position});
    target.TakeDamage({static_cast<float>(totalDamage_), atker_.Get(), team, atkerHome_});
}

void Shot::ToDoDamage(UnitC& target) {
    StatusC& struck = target.statusC;
    if (target.team == team) return;
    // Magic knows no factor of its own.
    const float factor = isApAtk_ ? hurtFactor_ : 1;
    // For isApAtk_ the factor is already multiplied into the amount, so 50 at 1.5 goes in as 75;
    // otherwise the amount stays 50 and the factor is only passed along.
    const bool crit = struck.CalDamage({.atker = atker_.Get(),
                                        .amount = engine::RoundHalfEven(factor * static_cast<float>(totalDamage_)),
                                        .magicSys = skill_ ? Elementala(skill_->MagicSys) : Elementala::Normal,
                                        .skills = skill_,
                                        .isRealNormalAtk = isRealNormalAtk_,
                                        .hurtFactor = hurtFactor_,
                                        .from = position - direction},
                                       isApAtk_);
    const std::string effect = skill_ ? skill_->Icon : crit ? "spark" : "hit";
    battle.Happen({.kind = Happening::Kind::Effect, .text = effect, .at = target.position, .on = &target});
    // A skill that flies goes on to the extras below as well; only a falling one stops after its
    // status.
    if (skill_) {
        LeaveStatus(*skill_, *atker_, struck);
        // What falls from the sky brings nothing else with it, or chaos would rain chaos.
        if (flight.falls > 0) return;
    }
    HunDunGongJi(struck);
    Afflict(struck);
    // Strikes with isApAtk_ may leap on like lightning, while the splash, element and bounce
    // extras are left to the others.
    if (isApAtk_) return LianSuoShanDian(target);
    AOEDamage(target);
    ElementBlows(target);
    TanSheAtk(target);
}

void Shot::ToDoMagicDamage(UnitC& target) {
    battle.Happen({.kind = Happening::Kind::Effect, .text = "hit", .at = target.position, .on = &target});
    // The stored damage goes in as it is, with no factor and no skill, and the shot's own place
    // counts as the origin.
    target.statusC.OnMagicDamage({.atker = atker_.Get(), .amount = totalDamage_, .from = position});
}

}  // namespace maze
