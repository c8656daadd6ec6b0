/*
 * Runs a building place from Begin, which sets the row and the timer, to the finished building
 * that OnUpdate creates for the player's side. The place lists itself in its area and leaves the
 * list when it is destroyed.
 */
#include "battle/maze/buildings/EmptyBuildC.h"

#include "battle/maze/buildings/BuildC.h"
#include "battle/maze/field/MiGongManager.h"
#include "engine/base/Text.h"

namespace maze {

EmptyBuildC::EmptyBuildC(MiGongManager& battle, AreaC& area, Vec2 at) : FieldThing(battle), ownedAreaC(area) {
    position = at;
    team = area.team;
    area.emptyBuildList.push_back(this);
}

EmptyBuildC::~EmptyBuildC() {
    std::erase(ownedAreaC.emptyBuildList, this);
}

bool EmptyBuildC::Empty() const {
    return !rising && (!building || building->Gone());
}

void EmptyBuildC::Begin(const config::FightUp& row) {
    rising = &row;
    buildPassTime = 0;
    // The first number is for building, the second for upgrades; 8000 means 8 seconds.
    const auto times = engine::ParseInts(RQFramework::ConfigManager::Instance().FightBaseDic->buildTime1, '|');
    buildNeedTime = static_cast<float>(times.front()) / 1000;
}

void EmptyBuildC::OnUpdate(float seconds) {
    if (!rising || (buildPassTime += seconds) < buildNeedTime) return;
    // Clearing rising first ends the timer and keeps the place from counting as under construction
    // while Create runs.
    const config::FightUp& row = *std::exchange(rising, nullptr);
    building = &BuildC::Create(battle, row, BattleTeam::BlueTeam, ownedAreaC, position, this);
    battle.Sound("buildDone", position);
    battle.Happen({Happening::Kind::Effect, "levelup", position});
}

}  // namespace maze
