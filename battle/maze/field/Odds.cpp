#include "battle/maze/field/Odds.h"

#include <algorithm>
#include <vector>

#include "battle/maze/field/AreaC.h"
#include "battle/maze/field/MiGongManager.h"
#include "battle/maze/units/UnitC.h"

namespace maze {
namespace {

float BlowsOf(const UnitC& one, const UnitC& other) {
    const BaseHData &stats = one.statusC.totalHData, &armour = other.statusC.totalHData;
    const float blow =
        stats.Ap > stats.Atk ? stats.Ap - static_cast<float>(armour.ApDef) : stats.Atk - static_cast<float>(armour.Def);
    return std::max(blow, 1.0f) / one.NormalAttackCD();
}

// Seconds until they have felled all others, if nobody of them fell.
float TimeToFell(const std::vector<UnitC*>& others, const std::vector<UnitC*>& side) {
    float seconds = 0;
    for (const UnitC* other : others) {
        float blows = 0;
        for (const UnitC* one : side) blows += BlowsOf(*one, *other);
        seconds += static_cast<float>(other->statusC.curHp) / blows;
    }
    return seconds;
}

}  // namespace

Odds OddsAgainst(const AreaC& area) {
    if (area.team == BattleTeam::BlueTeam) return Odds::Unknown;
    std::vector<UnitC*> theirs = area.battle.GetAllSpawnUnitsInCurArea(area);
    std::vector<UnitC*> ours = area.battle.GetAllSpawnUnitsByTeam(BattleTeam::BlueTeam);
    for (auto* side : {&theirs, &ours}) std::erase_if(*side, [](const UnitC* unit) { return unit->Dead(); });
    if (theirs.empty() || ours.empty()) return Odds::Unknown;
    // Skills, and that guards come one after the other, are on the player's side.
    constexpr float easy = 0.6f, even = 1.5f;
    const float share = TimeToFell(theirs, ours) / TimeToFell(ours, theirs);
    return share < easy ? Odds::Easy : share < even ? Odds::Even : Odds::Hard;
}

}  // namespace maze
