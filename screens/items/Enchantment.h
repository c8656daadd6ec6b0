// An enchantment of a piece of equipment: its set, what the set brings, and how good its stats are. The template
// Enchantment.
#pragma once

#include <string_view>

#include "engine/assets/KeyList.h"

// "set:stat:value:highest;...", as PlayerItemData keeps it; not empty.
void ShowEnchantment(const engine::KeyList& keys, std::string_view enchantment);
// Its set.
int EnchantSet(std::string_view enchantment);
