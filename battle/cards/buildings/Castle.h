// The castle's shot, aimed by the player or by itself. Each people's castle has its own.
#pragma once

#include "battle/cards/Answer.h"
#include "battle/cards/buildings/Building.h"

namespace cards {

class GameManager;

// What the treant sows: it goes on hurting enemies and feeding friends until the battle ends.
struct Grass {
    static constexpr Vec2 kSize{1.401f, 0.775f};
    Vec2 at;
    float untilNext = 0.5f;  // seconds
};

// A new battle: its first shot is loaded, and a pagoda has all its imps.
void LoadCastle(GameManager& run);
Answer CanFire(const GameManager& run);
// Only when CanFire accepts.
void Fire(GameManager& run, Vec2 at);
// Its cooldown, what it has sown, and the shots it aims by itself.
void TickCastle(GameManager& run, float seconds);

}  // namespace cards
