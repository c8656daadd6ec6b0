// The technologies that are researched during a battle, and what they do to every piece and to the economy.
#pragma once

#include <string>
#include <vector>

#include "battle/maze/FieldThing.h"
#include "battle/maze/InOrder.h"
#include "config/rows/AllRows.h"

namespace maze {

class UnitC;

class FightTechEffectUtil {
public:
    explicit FightTechEffectUtil(MiGongManager& battle) : battle_(battle) {}

    struct TechInfo {
        const config::Technology* row = nullptr;  // of the next level, or of the last one
        bool isMax = false;
    };
    // Type 1 fighting, 2 resources, 3 others: what can be researched first.
    std::vector<TechInfo> List(int type) const;
    // The one to show when there is room for one only.
    TechInfo Next() const;

    // The player pays; what can't be done he is told.
    bool Research(int techId);

    // For a hero or soldier of the player who has just come.
    void SetUnitAllTechEff(UnitC& unit);

private:
    void AddTechEffect();
    void SetUnitTechEff(UnitC* unit, int techId, int level);
    void SetEff(UnitC* unit, const std::string& effects, int sign);
    void SetEffVal(UnitC* unit, int type, float value, float value1);

    MiGongManager& battle_;
    InOrder<int, int> takeEffectTechDict_;
    // By the piece's instance id: the level of each technology that it has.
    InOrder<std::pair<int, int>, int> carried_;
};

}  // namespace maze
