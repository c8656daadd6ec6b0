#include "battle/maze/buildings/BuildManager.h"

#include "battle/maze/buildings/BuildKinds.h"
#include "battle/maze/buildings/EmptyBuildC.h"
#include "battle/maze/field/MiGongManager.h"
#include "battle/maze/units/UnitC.h"
#include "engine/base/Text.h"

using RQFramework::ConfigManager;

namespace maze {

namespace {

// Whom a tower of this kind teaches.
bool Teaches(BuildType type, const UnitC& unit) {
    const bool hero = unit.RealHero(), soldier = unit.Soldier();
    switch (type) {
        case BuildType::ThunderTower: return soldier;
        case BuildType::VampireTower:
        case BuildType::ShieldTower:
        case BuildType::JuRenTower:
        case BuildType::CritTower: return soldier && !unit.Ranged();
        case BuildType::SpiritTower:
        case BuildType::FenLieTower:
        case BuildType::MoFaTower: return soldier && unit.Ranged();
        case BuildType::ReliveTower: return hero || soldier;
        case BuildType::MirrorTower: return hero;
        default: return false;
    }
}

void Teach(UnitC& unit, const config::FightUp& row, bool remove) {
    if (row.Skill.empty() || row.Skill == "0") return;
    for (const int id : engine::ParseInts(row.Skill, '|')) {
        if (const config::Skills* skill = ConfigManager::Instance().GetSkill(id))
            unit.buffManager.SetBuff(*skill, remove);
    }
}

}  // namespace

bool BuildManager::IsCanBuildTower(BuildType type) const {
    const config::FightUp* row = ConfigManager::Instance().GetFightUpDbByLevelAndType(static_cast<int>(type), 1);
    if (!row || row->Num < 1) return true;
    int count = 0;
    for (const BuildC* build : battle_.Builds())
        count += build->Type == type && build->team == BattleTeam::BlueTeam && !build->Gone();
    for (const EmptyBuildC* slot : battle_.Slots())
        count += slot->rising && BuildType(slot->rising->Type1) == type && !slot->Gone();
    return count < row->Num;
}

void BuildManager::CheckSceneBuildSkillsToStatusC(UnitC& unit) {
    for (const BuildC* build : battle_.Builds()) {
        if (build->team == unit.team && !build->isInDestroy && !build->Gone() && Teaches(build->Type, unit))
            Teach(unit, *build->fightUp, false);
    }
}

void BuildManager::RefreshBuildSkillToUnits(const BuildC& tower, const config::FightUp& row, bool remove) {
    for (UnitC* unit : battle_.spawnPlayerC.GetSpawnUnit(tower.team)->All()) {
        if (unit->Dead() || !Teaches(tower.Type, *unit)) continue;
        if (remove) {
            Teach(*unit, row, true);
            // Another tower may teach the same.
            CheckSceneBuildSkillsToStatusC(*unit);
        } else if (unit->ownAreaC == &tower.ownedAreaC) {
            Teach(*unit, row, false);
        }
    }
}

DefenceTowerBuildC* BuildManager::GetDefenceTowerBuildC(BuildType type) const {
    for (BuildC* build : battle_.Builds()) {
        if (build->Type == type && build->team == BattleTeam::BlueTeam && !build->Gone() && !build->isInDestroy)
            return static_cast<DefenceTowerBuildC*>(build);
    }
    return nullptr;
}

}  // namespace maze
