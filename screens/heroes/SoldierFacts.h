// All that is to know about a kind of soldiers: how it looks, how strong it is and what it can do. The template
// SoldierFacts.
#pragma once

#include "config/rows/Heroes.h"
#include "engine/assets/KeyList.h"
#include "server/messages/PlayerData.h"

// His numbers are those that he begins a battle in the maze with, behind this hero.
void ShowSoldierFacts(engine::KeyList& facts, const config::Creature& soldier,
                      const EModel::PlayerHeroData& leader);
