// The technologies that are researched during a battle, and what they do to every piece and to the economy.
#pragma once

#include <string>
#include <utility>
#include <vector>

#include "battle/common/InOrder.h"
#include "battle/maze/FieldThing.h"
#include "config/rows/MazeBattle.h"

namespace maze {

class UnitC;

class FightTechEffectUtil {
public:
    explicit FightTechEffectUtil(MiGongManager& battle) : battle_(battle) {}

    struct TechInfo {
        const config::Technology* row = nullptr;  // of the next level, or of the last one
        bool isMax = false;
    };
    // Type 1 fighting, 2 resources, 3 others: what can be researched comes first.
    std::vector<TechInfo> List(int type) const;
    // The one to show where there is room for one; no row when all is researched.
    TechInfo Next() const;

    // The player pays; what can't be done he is told.
    bool Research(int techId);

    // For a hero or soldier of the player who has just come.
    void SetUnitAllTechEff(UnitC& unit);

private:
    void SetNoUnitsAllTechEff();
    static void Apply(UnitC& unit, const config::Technology& row, int sign);
    void SetGlobalEff(const config::Technology& row);
    void Enlarge(BuildType type, float& capacity, float part);

    MiGongManager& battle_;
    // Which level of each technology a piece has, as long as it is there.
    std::vector<std::pair<Ref<UnitC>, InOrder<int, int>>> given_;
};

}  // namespace maze
