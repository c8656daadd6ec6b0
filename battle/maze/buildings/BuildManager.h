// What counts for all buildings together: how many of a kind the player may have, and which skills towers give to the
// heroes and soldiers of their side.
#pragma once

#include "battle/maze/FieldThing.h"
#include "config/rows/MazeBattle.h"

namespace maze {

class BuildC;
class DefenceTowerBuildC;
class UnitC;

class BuildManager {
public:
    explicit BuildManager(MiGongManager& battle) : battle_(battle) {}

    // Whether the player may have one more of this kind. Those going up count too.
    bool IsCanBuildTower(BuildType type) const;
    // For a hero or soldier who has just come: all towers of his side.
    void CheckSceneBuildSkillsToStatusC(UnitC& unit);
    // The tower's skills go to those who are at home in its area, and a higher level to all who had the one before;
    // taken back from whoever has them.
    void RefreshBuildSkillToUnits(const BuildC& tower, bool remove);
    // The player's first tower of this kind, or none.
    DefenceTowerBuildC* GetDefenceTowerBuildC(BuildType type) const;

private:
    MiGongManager& battle_;
};

}  // namespace maze
