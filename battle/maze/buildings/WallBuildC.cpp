/*
 * Guards one side of an area. On each tick a standing wall looks up who is near, opens for units
 * of its own team and turns the others onto itself. Its strength comes from a FightUp row chosen
 * by the area's main building, read at construction and again in RefreshData. The constructor
 * enters the wall in the area's list and the destructor takes it out, so the area must outlive it.
 */
#include "battle/maze/buildings/WallBuildC.h"

#include <algorithm>
#include <cmath>

#include "battle/maze/buildings/BaseCityBuildC.h"
#include "battle/maze/field/MiGongManager.h"
#include "battle/maze/units/HeroUnitC.h"

namespace maze {

namespace {

// Who comes so near stands before the gate, on the whole width of the road.
constexpr float kGate = 3;
bool AtTheGate(Vec2 away, int side) {
    // Depth runs along x for left and right, along y otherwise. From a left wall, (2, 0.5) is
    // inside and (3.5, 0) too deep.
    const bool across = side == Side::left || side == Side::right;
    const float along = std::abs(across ? away.y : away.x), deep = std::abs(across ? away.x : away.y);
    return deep <= kGate && along <= kRoadWidth / 2 + 0.5f;
}

const config::FightUp& RowFor(const AreaC& area) {
    const BaseCityBuildC* city = area.mainBuildC;
    // Without a city the row is that of a Fortress at level 1.
    const int concern = works::Concern(city ? city->Type : BuildType::Fortress);
    const int level = city ? std::max(city->WallTechLv, 1) : 1;
    const config::FightUp* row =
        RQFramework::ConfigManager::Instance().GetFightUpDbByBuildIDAndConcernAndLv(works::wall, concern, level);
    if (!row) throw config::TableError(fmt::format("table FightUp has no wall {} of level {}", concern, level));
    return *row;
}

}  // namespace

WallBuildC::WallBuildC(MiGongManager& battle, AreaC& area, int side)
    : BuildC(battle, RowFor(area), BuildType::Wall, area.team, area, area.position + Gate(side), nullptr), side(side) {
    area.walls.push_back(this);
}

WallBuildC::~WallBuildC() {
    std::erase(ownedAreaC.walls, this);
}

void WallBuildC::RefreshData() {
    // This may throw, so it comes before anything is changed.
    fightUp = &RowFor(ownedAreaC);
    team = ownedAreaC.team;
    CurHp = HpMax = static_cast<float>(fightUp->Hp);
    isBroke = isInDestroy = false;
}

void WallBuildC::OnDie() {
    // OnUpdate leaves a broken wall before it resets this.
    isInOpen = false;
}

void WallBuildC::OnUpdate(float seconds) {
    BuildC::OnUpdate(seconds);
    if (isBroke) return;
    isInOpen = false;
    for (UnitC* unit : battle.grid.Near(position, kGate + kRoadWidth / 2)) {
        if (unit->Dead() || !AtTheGate(unit->position - position, side)) continue;
        if (unit->team == team)
            isInOpen = true;
        else
            Stop(*unit);
    }
}

void WallBuildC::Stop(UnitC& unit) {
    // Whomever he sees beyond it, he doesn't get past the wall.
    unit.AttackTarget = nullptr;
    unit.navMeshAgent.destination = position;
    // Once he attacks this wall, the rest is skipped, so his drag and move end aren't reset on
    // every tick.
    if (unit.AttackBuild() == this) return;
    if (unit.Hero()) {
        auto& hero = static_cast<HeroUnitC&>(unit);
        hero.isDragging = true;
        hero.isDragPro = false;
        hero.DragUpCancel();
    }
    unit.SetAttackBuild(this);
    unit.SetMoveEnd(unit.position);
    AreaC* home = unit.station;
    if (home && home->raidEvery > 0) {
        unit.fightAreaC = &ownedAreaC;
        ownedAreaC.sinceRaid = ownedAreaC.raidEvery;
    }
}

}  // namespace maze
