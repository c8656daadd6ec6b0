#include "battle/maze/skills/BulletRain.h"

#include "battle/maze/field/MiGongManager.h"
#include "battle/maze/skills/Shot.h"

namespace maze {

namespace {
constexpr float kLasts = 5, kBetween = 0.2f;
}

BulletRain::BulletRain(MiGongManager& battle, const config::Skills& skill, StatusC& caster, Vec2 at)
    : FieldObject(battle, skill.Icon, at, kLasts), skill_(skill), caster_(caster) {
    team = caster.FightsFor();
}

void BulletRain::OnUpdate(float seconds) {
    FieldObject::OnUpdate(seconds);
    if (!caster_ || (wait_ += seconds) < kBetween) return;
    wait_ = 0;
    const Vec2 off{battle.dice.Float(-kWide, kWide), battle.dice.Float(-kWide, kWide)};
    auto& drop = battle.Add<Shot>("fireball", position + off);
    drop.flight.falls = 0.25f;
    // A hit of the skill like any other, so that its share of the caster's power counts.
    drop.MagicSetting(skill_, *caster_, nullptr, {});
}

}  // namespace maze
