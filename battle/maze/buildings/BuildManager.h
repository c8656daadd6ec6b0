// What counts for all buildings together: how many of a kind the player may have, and which skills his towers give to
// his heroes and soldiers.
#pragma once

#include "battle/maze/FieldThing.h"

namespace maze {

class BuildC;
class UnitC;

class BuildManager {
public:
    explicit BuildManager(MiGongManager& battle) : battle_(battle) {}

    // One more of this kind for the player; those going up count too.
    bool IsCanBuildTower(BuildType type) const;
    // For a hero or soldier who has just come.
    void CheckSceneBuildSkillsToStatusC(UnitC& unit);
    // To all whom the tower's skills reach in its area; taken back from all who have them.
    void RefreshBuildSkillToUnits(BuildC& tower, bool remove);
    // The player's first tower of this kind, or none.
    BuildC* GetDefenceTowerBuildC(BuildType type) const;

private:
    MiGongManager& battle_;
};

}  // namespace maze
