// All that is to know about a kind of soldiers: how it looks, how strong it is and what it can do. The template
// SoldierFacts.
#pragma once

#include "client/player/PropType.h"
#include "config/rows/AllRows.h"
#include "engine/assets/KeyList.h"

// stats as PropUtil::SoldierBaseProp has them.
void ShowSoldierFacts(engine::KeyList& facts, const config::Creature& soldier, const RQFramework::PropDic& stats);
