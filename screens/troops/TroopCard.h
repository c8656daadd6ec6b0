// A troop of the mercenary camp in any list. The template TroopCard.
#pragma once

#include "config/rows/Heroes.h"
#include "engine/assets/KeyList.h"

// As it comes.
void ShowTroopCard(engine::KeyList& card, const config::Creature& troop);
// As the player has it: in the form of its level, with the cards he has and needs for the next one, and a dot when they
// are enough.
void ShowOwnTroopCard(engine::KeyList& card, const config::Creature& troop);
