/*
 * Compares how long each side would need to fell the other, one opponent after another.
 * OddsAgainst gathers the guards, the player's pieces and the standing towers, and TimeToFell adds
 * up the seconds from the damage per second of each. The quotient of both times gives the grade.
 */
#include "battle/maze/field/Odds.h"

#include <algorithm>
#include <iterator>
#include <vector>

#include "battle/maze/buildings/BuildC.h"
#include "battle/maze/field/AreaC.h"
#include "battle/maze/field/MiGongManager.h"
#include "battle/maze/orders/Orders.h"
#include "battle/maze/units/SoldierUnitC.h"

namespace maze {
namespace {

float BlowsOf(const UnitC& one, const UnitC& other) {
    const BaseHData &stats = one.statusC.totalHData, &armour = other.statusC.totalHData;
    // The greater of the two attacks counts, against the defence that belongs to it. Atk 50
    // against Def 10 every 2 seconds makes 20 a second. The least blow of 1 keeps the divisor in
    // TimeToFell above 0.
    const float blow =
        stats.Ap > stats.Atk ? stats.Ap - static_cast<float>(armour.ApDef) : stats.Atk - static_cast<float>(armour.Def);
    return std::max(blow, 1.0f) / one.NormalAttackCD();
}

// An arrow also takes part of the life that is left, half of it on average until nothing is.
float ShotsOf(const BuildC& tower, const UnitC& target) {
    const BuildEffect effect = tower.Effect();
    const BaseHData& stats = target.statusC.totalHData;
    const float arrow = std::max(static_cast<float>(tower.fightUp->Atk - stats.Def), 1.0f);
    // val3 is in thousandths and AtkCd in tenths of a second: with 100 and 400 life left the share
    // is 20, and an AtkCd of 15 means 1.5 seconds.
    const float share = static_cast<float>(effect.val3) / 1000 * static_cast<float>(target.statusC.curHp) / 2;
    return (arrow + static_cast<float>(effect.val2) + share) / (static_cast<float>(tower.fightUp->AtkCd) / 10);
}

using Towers = std::vector<const BuildC*>;

// Seconds until they have felled all others, if nobody of them fell.
float TimeToFell(const std::vector<UnitC*>& others, const std::vector<UnitC*>& side, const Towers& towers = {}) {
    // All strike the same one until he falls, so the times add up: 100 and 200 life at 50 a second
    // take 2 + 4 seconds. Somebody has to strike, or it divides by 0.
    float seconds = 0;
    for (const UnitC* other : others) {
        float blows = 0;
        for (const UnitC* one : side) blows += BlowsOf(*one, *other);
        for (const BuildC* tower : towers) blows += ShotsOf(*tower, *other);
        seconds += static_cast<float>(other->statusC.curHp) / blows;
    }
    return seconds;
}

Towers TowersOf(const AreaC& area) {
    Towers towers;
    std::ranges::copy_if(area.builds, std::back_inserter(towers), [](const BuildC* build) {
        return build->Type == BuildType::JianTower && !build->isBroke && !build->Gone();
    });
    return towers;
}

// Copies have their hero's id.
bool GoesWith(const UnitC& unit, int hero) {
    return unit.Soldier() ? static_cast<const SoldierUnitC&>(unit).ownHeroUnitId == hero
                          : unit.Hero() && unit.UnitId == hero;
}

// Who would go there now.
std::vector<UnitC*> OursIn(const MiGongManager& battle) {
    std::vector<UnitC*> ours = battle.GetAllSpawnUnitsByTeam(BattleTeam::BlueTeam);
    const int chosen = battle.orders->ChosenHero();
    // With 0 no hero is chosen and all the living count.
    std::erase_if(ours, [&](const UnitC* unit) { return unit->Dead() || (chosen != 0 && !GoesWith(*unit, chosen)); });
    return ours;
}

}  // namespace

Odds OddsAgainst(const AreaC& area) {
    if (area.team == BattleTeam::BlueTeam) return Odds::Unknown;
    const std::vector<UnitC*> theirs = area.Fighters(), ours = OursIn(area.battle);
    // Both empty sides are dealt with before the division below.
    if (ours.empty()) return Odds::Unknown;
    const Towers towers = TowersOf(area);
    if (theirs.empty()) return towers.empty() ? Odds::Easy : Odds::Unknown;
    // Skills, and that guards come one after the other, are on the player's side.
    constexpr float easy = 0.6f, even = 1.5f;
    // Below 1 the player is faster: 30 seconds against 60 give 0.5, which is easy. Exactly 0.6 is
    // already even, and exactly 1.5 hard.
    const float share = TimeToFell(theirs, ours) / TimeToFell(ours, theirs, towers);
    return share < easy ? Odds::Easy : share < even ? Odds::Even : Odds::Hard;
}

}  // namespace maze
