// Skills as a battle's panels show them: as a card to choose, and as a row of what was learnt.
#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "config/rows/Heroes.h"
#include "engine/assets/RowList.h"

// The text of a skill's next level, with what each number was before: "攻击+8%" and "攻击+11%" make "攻击+8% → 11%".
std::string Growing(std::string_view known, std::string_view next);

void ShowSkillOffer(engine::KeyList& card, const config::Skills& skill);
// Skills by their ids; a tap on one calls `tapped` with it.
void ShowLearntSkills(engine::RowList& list, const std::vector<int>& ids,
                      const std::function<void(const config::Skills&)>& tapped);
