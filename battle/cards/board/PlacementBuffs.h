// What a card brings along from home when it is placed: the privileges, and the level it has in the collection.
#pragma once

#include "battle/cards/board/Board.h"

namespace cards {

class GameManager;

void GivePrivileges(GameManager& run, Unit& unit);
void GivePrivileges(GameManager& run, Building& building);
void GiveCardLevel(GameManager& run, Unit& unit);
void GiveCardLevel(GameManager& run, Building& building);
// How many times more a spell or effect building acts this time. It rolls.
int MoreByCardLevel(GameManager& run, Kind kind);

}  // namespace cards
