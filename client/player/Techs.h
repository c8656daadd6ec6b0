// What he has researched for his mazes and his soldiers, and what it adds up to.
#pragma once

#include "client/player/PropType.h"
#include "client/player/Records.h"
#include "config/rows/AllRows.h"

namespace RQFramework {

int GetTotalUseTechPoints();

int GetCurLvByID1(int techId);
int GetSoldierTechTotalLv();
// Each tech at the level he has it, from left to right.
List<config::SoldierAdd> GetCurPageSoldierTechConfigList(int type, int page);
List<config::SoldierAdd> GetCurAddTypeSoldierTechConfigList(int addType);
List<config::SoldierAdd> GetCurTypeSoldierTechConfigList(int type);
int GetCurPageLvSumByTypeAndPage(int type, int page);
int GetCurPageLvSumByType1(int addType);
// What all of them add up to.
PropDic GetAllSoldierTechEffectDict();

}  // namespace RQFramework
