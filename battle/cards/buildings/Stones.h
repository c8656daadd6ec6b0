// Stones of the castle and of towers, and the mushrooms' bullets: they fly to a point, whoever stands there by then.
#pragma once

#include "battle/cards/fight/Damage.h"

namespace cards {

struct Stone {
    static constexpr float kFlight = 0.7f;  // seconds
    enum class Hits { Nearest, All } hits = Hits::All;

    Vec2 from, to;
    float radius = 0;
    Hit hit;
    float seconds = 0;

    // Whether it hits who stands here when it lands.
    bool Covers(Vec2 at) const { return hits == Hits::All && (at - to).Length() <= radius; }
};

void Throw(GameManager& run, const Stone& stone);
void TickStones(GameManager& run, float seconds);

}  // namespace cards
