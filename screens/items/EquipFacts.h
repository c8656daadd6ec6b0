// Who can wear a piece of equipment, and what it does for him: stats, skill, enchantment. The template EquipFacts.
#pragma once

#include <string>

#include "config/rows/Items.h"
#include "engine/assets/KeyList.h"
#include "server/messages/PlayerData.h"

void ShowEquipFacts(const engine::KeyList& keys, const EModel::PlayerItemData& piece);
// Of one that nobody has yet, all is still open.
void ShowUnknownEquipFacts(const engine::KeyList& keys, const config::Item& kind);
// The skill that a piece gives, or that it has none.
void ShowEquipSkill(const engine::KeyList& keys, int skillId);
// A value of a stat, as players read it: shares are kept per mille.
std::string StatText(int stat, double value);
