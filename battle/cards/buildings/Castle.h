// The castle's shot, aimed by the player or by itself. Each people's castle has its own.
#pragma once

#include "battle/cards/Orders.h"

namespace cards {

Answer CanFire(const GameManager& run);
// Only when CanFire accepts.
void Fire(GameManager& run, Vec2 at);
// Its cooldown, and the shots it aims by itself.
void TickCastle(GameManager& run, float seconds);

}  // namespace cards
