/*
 * Counts the player's buildings against the limit of their kind and links towers to the fighters
 * they teach. Teaches decides by kind of tower and unit, and SkillsOf turns the tower's row into
 * skills. Skills flow two ways: a unit that has come asks all towers through
 * CheckSceneBuildSkillsToStatusC, and a tower that begins, grows or ends reaches the units through
 * RefreshBuildSkillToUnits.
 */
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

// Ids the skill table doesn't know are left out, so callers get no null pointers.
std::vector<const config::Skills*> SkillsOf(const BuildC& tower) {
    std::vector<const config::Skills*> skills;
    if (tower.fightUp->Skill.empty()) return skills;
    for (const int id : engine::ParseInts(tower.fightUp->Skill, '|')) {
        if (const config::Skills* skill = ConfigManager::Instance().GetSkill(id)) skills.push_back(skill);
    }
    return skills;
}

}  // namespace

bool BuildManager::IsCanBuildTower(BuildType type) const {
    const config::FightUp* row = ConfigManager::Instance().GetFightUpDbByLevelAndType(static_cast<int>(type), 1);
    // A missing row or a Num below 1 means that there is no limit.
    if (!row || row->Num < 1) return true;
    int count = 0;
    for (const BuildC* build : battle_.Builds())
        count += build->Type == type && build->team == BattleTeam::BlueTeam && !build->Gone();
    // EmptyBuildC clears rising before the finished building is created, so none is counted twice.
    // With a Num of 2, one standing and one going up make 2 < 2, and a third is refused.
    for (const EmptyBuildC* slot : battle_.Slots())
        count += slot->rising && BuildType(slot->rising->Type1) == type && !slot->Gone();
    return count < row->Num;
}

void BuildManager::CheckSceneBuildSkillsToStatusC(UnitC& unit) {
    for (const BuildC* build : battle_.Builds()) {
        // A tower whose effect has ended may still be on the map; isInDestroy keeps it from
        // lending again what it took back.
        if (build->team != unit.team || build->isInDestroy || build->Gone() || !Teaches(build->Type, unit)) continue;
        for (const config::Skills* skill : SkillsOf(*build)) unit.knownSkills.Lend(*skill);
    }
}

void BuildManager::RefreshBuildSkillToUnits(const BuildC& tower, bool remove) {
    const auto skills = SkillsOf(tower);
    for (UnitC* unit : battle_.spawnPlayerC.GetSpawnUnit(tower.team)->All()) {
        if (unit->Dead() || !Teaches(tower.Type, *unit)) continue;
        for (const config::Skills* skill : skills) {
            // Taking back ignores the area, since a unit from elsewhere may hold the skill too.
            // Lending needs a home in the tower's area or a passive with the same skillid, which
            // is how a higher level reaches earlier pupils.
            if (remove)
                unit->knownSkills.TakeBack(*skill);
            else if (unit->ownAreaC == &tower.ownedAreaC || unit->knownSkills.HasPassive(skill->skillid))
                unit->knownSkills.Lend(*skill);
        }
    }
}

// The cast is unchecked, so ask only for kinds that BuildC::Create makes as a DefenceTowerBuildC.
DefenceTowerBuildC* BuildManager::GetDefenceTowerBuildC(BuildType type) const {
    for (BuildC* build : battle_.Builds()) {
        if (build->Type == type && build->team == BattleTeam::BlueTeam && !build->Gone() && !build->isInDestroy)
            return static_cast<DefenceTowerBuildC*>(build);
    }
    return nullptr;
}

}  // namespace maze
