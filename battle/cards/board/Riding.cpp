#include "battle/cards/board/Riding.h"

#include <cmath>

#include "battle/cards/GameManager.h"
#include "battle/cards/fight/Leap.h"

namespace cards {

namespace {

bool CanRide(const Unit* unit) {
    return !unit->dead && unit->hp > 0 && !unit->fight.mount && !unit->fight.rider;
}

void Mount(Unit& rider, Unit& boar) {
    const float together = rider.hp + boar.hp, ratio = together / rider.hp;
    rider.fight.mount = boar;
    boar.fight.rider = rider;
    for (const Stat stat : {Stat::Speed, Stat::Crit, Stat::Move, Stat::CritDamage})
        rider.stats.Set(Layer::BattleFactor, stat, ratio);
    rider.stats.Make(Layer::BattleFactor, Stat::Reach, std::trunc(rider.stats[Stat::Reach] * ratio));
    for (const Stat stat : {Stat::Speed, Stat::Move}) boar.stats.Make(Layer::BattleFactor, stat, rider.stats[stat]);
    for (Unit* unit : {&rider, &boar}) {
        unit->stats.Make(Layer::BattleFactor, Stat::Hp, together);
        unit->hp = together;
    }
    rider.position = boar.position;
}

}  // namespace

void MountRiders(GameManager& run) {
    for (Unit& boar : run.Units(Side::Player)) {
        if (boar.kind != Kind::Boar || !boar.home) continue;
        const std::vector<Unit*> beside = run.board.UnitsBeside(*boar.home);
        // Thieves who could ride stay with the others, also when somebody else does.
        for (Unit* unit : beside) {
            if (unit->kind == Kind::Thief) ForgetLeap(*unit);
        }
        const auto rider = std::ranges::find_if(beside, CanRide);
        // Without one he fights alone: a card must be worth something also on a tile of its own.
        if (rider != beside.end() && CanRide(&boar)) Mount(**rider, boar);
    }
}

void RideOn(GameManager& run) {
    for (Unit& boar : run.Units(Side::Player)) {
        if (!boar.fight.rider) continue;
        Unit& rider = *boar.fight.rider;
        if (rider.dead) {
            Drop(run, boar);
            continue;
        }
        rider.position = boar.position;
        rider.hp = boar.hp = std::min(rider.hp, boar.hp);
    }
    for (Unit& rider : run.Units(Side::Player)) {
        if (rider.fight.mount && rider.fight.mount->dead) Drop(run, rider);
    }
}

}  // namespace cards
