// Skills as a battle's panels show them: as a card to choose, and as a row of what was learnt.
#pragma once

#include <functional>
#include <vector>

#include "config/rows/AllRows.h"
#include "engine/assets/RowList.h"

void ShowSkillOffer(engine::KeyList& card, const config::Skills& skill);
// Skills by their ids; a tap on one calls `tapped` with it.
void ShowLearntSkills(engine::RowList& list, const std::vector<int>& ids,
                      const std::function<void(const config::Skills&)>& tapped);
