// What a card brings along from home when it is placed: the privileges, and the level it has in the collection.
#pragma once

#include "battle/cards/board/Board.h"

namespace cards {

class GameManager;

void GivePrivileges(GameManager& run, Unit& unit);
void GiveCardLevel(GameManager& run, Unit& unit);
// With both; by a card or by a privilege.
Building& PlaceBuilding(GameManager& run, const config::Card& card, Tile& tile);
// How many come besides those whom a unit card names.
int MoreInSquad(const GameManager& run, const config::Card& card);
// Those among them whom the highest level of its card brings.
int MoreByLevel(const GameManager& run, Kind kind);
// The law's mark on a tile helps the first unit or tower that is placed there, and is used up by a castle too.
void UseCriticalMark(GameManager& run, Tile& tile);
// How many times more a spell or effect building acts this time, by the luck that its card has at its level.
int RollLuck(GameManager& run, Kind kind);

}  // namespace cards
