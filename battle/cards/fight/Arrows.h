// Arrows of units and towers: they follow their target and hit when they reach it.
#pragma once

#include "battle/cards/Happening.h"
#include "battle/cards/fight/Damage.h"

namespace cards {

struct Arrow {
    static constexpr float kSpeed = 10;  // units of the board in a second

    Vec2 position;
    Ref<Unit> target;
    // Where the target was last; an arrow whose target fell, or that never had one, flies there and hits nobody.
    Vec2 aim;
    Hit hit;
    // Its target, and whose weapon it came from, for those who show it also when both are gone.
    Whom whom{};
    Kind from = Kind::Archer;
    float seconds = 0;
};

void Shoot(GameManager& run, Vec2 from, Unit& target, const Hit& hit);
// At a place, whoever stands there.
void Shoot(GameManager& run, Vec2 from, Vec2 at, const Hit& hit);
void TickArrows(GameManager& run, float seconds);

}  // namespace cards
