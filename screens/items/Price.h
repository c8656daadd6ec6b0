// What something costs: a slot for each thing with how many he has and how many it takes, red where he lacks some: a
// tap there leads to where he gets it.
#pragma once

#include "config/rules/ItemTexts.h"
#include "engine/assets/RowList.h"

// The list's cell is PriceSlot. The answer is whether he can pay it all.
bool ShowPrice(engine::RowList& list, const EModel::ConfigHelper::ItemCounts& price);
