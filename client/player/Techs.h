// What he has researched for his mazes and his soldiers, and what it adds up to.
#pragma once

#include <vector>

#include "client/player/PropType.h"
#include "client/player/Records.h"
#include "config/rows/Heroes.h"
#include "config/rows/Modes.h"

namespace RQFramework {

int GetTotalUseTechPoints();
// Of the techs that points are spent on.
int LevelOf(int techId);
int TopLevel(const config::Science& tech);
bool Mastered(const config::Science& tech);
// What has to be mastered before.
std::vector<const config::Science*> TechsBefore(const config::Science& tech);
bool IsOpen(const config::Science& tech);
// Its next level, with the points that he has.
bool CanLearn(const config::Science& tech);

int GetCurLvByID1(int techId);
int GetSoldierTechTotalLv();
// Each tech at the level he has it, from left to right.
List<config::SoldierAdd> GetCurPageSoldierTechConfigList(int type, int page);
List<config::SoldierAdd> GetCurAddTypeSoldierTechConfigList(int addType);
List<config::SoldierAdd> GetCurTypeSoldierTechConfigList(int type);
int GetCurPageLvSumByTypeAndPage(int type, int page);
int GetCurPageLvSumByType1(int addType);
// The levels that the page before must have together; 0 when this one is open.
int LevelsToOpenPage(int type, int page);

// What must be learnt before the first level of a tech: another tech, or a page's levels together.
struct SoldierTechCondition {
    bool ofPage;
    int id;  // a tech's ID1 or a page's AddID
    int level;
    bool met;
};
std::vector<SoldierTechCondition> ConditionsOf(const config::SoldierAdd& tech);

// What they add up to at these levels.
PropDic EffectsOf(const List<config::SoldierAdd>& techs);
PropDic GetAllSoldierTechEffectDict();

}  // namespace RQFramework
