/*
 * Pairs boars with units from neighbouring tiles, joins their stats when the battle starts, and
 * keeps them level each tick. Pairs only works out who would ride and changes nothing, so
 * placement can ask it ahead of time; MountRiders then mounts exactly those pairs. The link is
 * kept on both units, as mount and as rider, and RideOn follows it from either end to drop the one
 * left over.
 */
#include "battle/cards/board/Riding.h"

#include <cmath>
#include <unordered_set>

#include "battle/cards/GameManager.h"
#include "battle/cards/fight/Leap.h"

namespace cards {

namespace {

void Mount(Unit& rider, Unit& boar) {
    // With 30 for the rider and 90 for the boar, together is 120 and ratio 4. The rider's hit
    // points must be above 0, which Pairs sees to.
    const float together = rider.hp + boar.hp, ratio = together / rider.hp;
    rider.fight.mount = boar;
    boar.fight.rider = rider;
    // Set replaces whatever this factor was before; with a ratio of 4 the layer holds 4 for each
    // of these stats.
    for (const Stat stat : {Stat::Speed, Stat::Crit, Stat::Move, Stat::CritDamage})
        rider.stats.Set(Layer::BattleFactor, stat, ratio);
    // Reach is cut to a whole number: 125 at a ratio of 1.5 becomes 187, not 187.5.
    rider.stats.Make(Layer::BattleFactor, Stat::Reach, std::trunc(rider.stats[Stat::Reach] * ratio));
    // Has to follow the lines above, since the boar takes over the rider's values after they were
    // multiplied.
    for (const Stat stat : {Stat::Speed, Stat::Move}) boar.stats.Make(Layer::BattleFactor, stat, rider.stats[stat]);
    for (Unit* unit : {&rider, &boar}) {
        unit->stats.Make(Layer::BattleFactor, Stat::Hp, together);
        unit->hp = together;
    }
    rider.position = boar.position;
}

}  // namespace

std::vector<Pair> Pairs(const GameManager& run) {
    std::vector<Pair> pairs;
    std::unordered_set<const Unit*> taken;
    // Sees taken as it grows, so nobody is in two pairs. A boar can itself be picked as a rider,
    // and is then passed over when its own turn comes.
    const auto free = [&](const Unit* unit) { return !unit->dead && unit->hp > 0 && !taken.contains(unit); };
    for (Unit& boar : run.Units(Side::Player)) {
        // Without a rider he fights alone: a card must be worth something also on a tile of its own.
        if (boar.kind != Kind::Boar || !boar.home || !free(&boar)) continue;
        // Tiles are tried above, below, left, right, and the first free unit wins, so the order of
        // the board decides who rides.
        for (const Tile* next : run.board.Neighbours(*boar.home)) {
            const auto rider = std::ranges::find_if(next->Everybody(), free);
            if (rider == next->Everybody().end()) continue;
            pairs.push_back({&boar, *rider});
            taken.insert({&boar, *rider});
            break;
        }
    }
    return pairs;
}

bool AllPaired(const GameManager& run, const Tile& tile, Unit* Pair::*half) {
    // Whom a farm brings may find no partner any more.
    const auto isFarm = [](const Tile* next) { return next->House() && next->House()->kind == Kind::Farm; };
    if (!tile.Units() || std::ranges::any_of(run.board.Neighbours(tile), isFarm)) return false;
    const std::vector<Pair> pairs = Pairs(run);
    // The half names the member of Pair to compare, so one search serves riders and boars alike.
    return std::ranges::all_of(*tile.Units(),
                               [&](const Unit* unit) { return std::ranges::count(pairs, unit, half) > 0; });
}

void MountRiders(GameManager& run) {
    for (Unit& boar : run.Units(Side::Player)) {
        if (boar.kind != Kind::Boar || !boar.home) continue;
        // Thieves who could ride stay with the others, also when somebody else does.
        for (Unit* unit : run.board.UnitsBeside(*boar.home)) {
            if (unit->kind == Kind::Thief) ForgetLeap(*unit);
        }
    }
    for (const Pair& pair : Pairs(run)) Mount(*pair.rider, *pair.boar);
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
        // The lower value counts for both: 80 and 65 become 65 each, so a wound to one is felt by
        // the other.
        rider.hp = boar.hp = std::min(rider.hp, boar.hp);
    }
    for (Unit& rider : run.Units(Side::Player)) {
        if (rider.fight.mount && rider.fight.mount->dead) Drop(run, rider);
    }
}

}  // namespace cards
