/*
 * Takes health from units and gives it back. Damage runs the hooks around the loss and, when a
 * unit is left with no health, passes it to Fall, which announces the death, lets the side's own
 * consequences follow and ends in Drop. Drop also stands alone for units that leave without those
 * consequences.
 */
#include "battle/cards/fight/Damage.h"

#include <cmath>

#include "battle/cards/GameManager.h"
#include "battle/cards/fight/Targets.h"
#include "battle/cards/magic/Enchanting.h"
#include "battle/cards/magic/Laws.h"

namespace cards {

namespace {

void Fall(GameManager& run, Unit& unit) {
    unit.dead = true;
    run.Happen({.kind = Happening::Kind::Died, .at = unit.position, .on = unit});
    if (unit.side == Side::Player)
        AfterFall(run, unit);
    else if (unit.race != run.setup.king)  // his own people don't change sides in the last year
        Embalm(run, unit);
    Drop(run, unit);
}

}  // namespace

void Damage(GameManager& run, Unit& struck, const Hit& hit) {
    if (struck.dead) return;
    BeforeHit(run, struck, hit);
    if (Blocks(struck)) return;
    BeforeLoss(run, struck, hit);
    // The loss stops at the health he has left: a hit of 50 on a unit with 20 takes 20, and
    // onDamage is told 20, while the event below still carries the full 50.
    const float lost = std::min(hit.amount, struck.hp);
    struck.hp -= lost;
    if (struck.side == Side::Enemy && run.onDamage) run.onDamage(hit, lost);
    run.Happen({.kind = Happening::Kind::Struck,
                .text = hit.kind == Hit::Kind::Poison ? "poison" : "",
                .at = struck.position,
                .amount = std::ceil(hit.amount),
                .on = struck});
    AfterHit(run, struck, hit);
    // AfterHit may have brought him down already; asking for dead here keeps him from falling
    // twice.
    if (struck.hp > 0 || struck.dead) return;
    Fall(run, struck);
    if (hit.by && hit.by->side != struck.side) AfterKill(run, *hit.by);
}

void Heal(GameManager& run, Unit& unit, float amount) {
    if (unit.side == Side::Player) amount *= 1 + run.laws.Strength(Law::Revival);
    const float gained = std::min(amount, unit.MaxHp() - unit.hp);
    if (unit.dead || gained <= 0) return;
    unit.Gain(gained);
    run.Happen({.kind = Happening::Kind::Healed, .at = unit.position, .amount = gained, .on = unit});
}

void ResurrectUnit(Unit& unit) {
    if (!unit.dead) return;
    unit.dead = false;
    unit.hp = 0.3f * unit.MaxHp();
}

void Drop(GameManager& run, Unit& unit) {
    unit.dead = true;
    unit.hp = 0;
    // Letting go of his target also takes him off its count of attackers, which others read when
    // they choose whom to attack.
    SetTarget(unit, nullptr);
    // The player's own units that weren't summoned aren't removed; they stay dead with no health,
    // which is the state ResurrectUnit starts from.
    if (unit.side == Side::Enemy || unit.summoned) run.Remove(unit);
}

float Roll(GameManager& run, const Stats& stats, float damage, int lowest) {
    // A Crit of 0.25 becomes 25, so a roll of 25 is critical and 26 is not. With a CritDamage of
    // 0.5 a critical 10 becomes 15.
    const bool critical = stats[Stat::Crit] * 100 >= static_cast<float>(run.dice().Int(lowest, 100));
    return critical ? damage * (1 + stats[Stat::CritDamage]) : damage;
}

}  // namespace cards
