// How a troop fights: its numbers with what a level adds to them, and its skills. The template TroopFacts.
#pragma once

#include <string>

#include "config/rows/Heroes.h"
#include "engine/assets/KeyList.h"

// gain is the colour of what a level adds. The defence is written with a decimal place or in its shortest form.
void ShowTroopFacts(engine::KeyList& facts, const config::Creature& form, int level, const char* gain,
                    bool defenceInTenths = false);

// A stat of the form at this level.
float TroopStat(int start, float growth, int level);
// In its shortest form.
std::string TroopNumber(float value);
