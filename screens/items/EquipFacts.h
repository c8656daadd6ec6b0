// What a piece of equipment does for its hero: stats, skill, enchantment. The template EquipFacts.
#pragma once

#include "engine/assets/KeyList.h"
#include "server/messages/PlayerData.h"

void ShowEquipFacts(const engine::KeyList& keys, const EModel::PlayerItemData& piece);
// Of one that nobody has yet, all is still open.
void ShowUnknownEquipFacts(const engine::KeyList& keys);
