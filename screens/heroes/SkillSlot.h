// A skill in any list: its picture on the colour of its quality. The template SkillSlot.
#pragma once

#include "config/rows/Heroes.h"
#include "engine/assets/KeyList.h"

// None leaves the slot empty.
void ShowSkillSlot(engine::KeyList& slot, const config::Skills* skill);
