// A piece of equipment in any list: how good it and its skill are, and who wears it. The template EquipItem.
#pragma once

#include <functional>

#include "engine/assets/KeyList.h"
#include "server/messages/PlayerData.h"

// None leaves the place empty.
void ShowEquipCell(engine::KeyList& cell, const EModel::PlayerItemData* piece, std::function<void()> tapped = {});
