/*
 * Holds stones in run.fight from Throw until their flight time is up, then hits by where the
 * enemies stand at that moment.
 */
#include "battle/cards/buildings/Stones.h"

#include "battle/cards/GameManager.h"
#include "battle/cards/fight/Targets.h"

namespace cards {

namespace {
void Land(GameManager& run, const Stone& stone) {
    run.Sound(CardRow(Kind::Castle).Audio5);  // all fall alike
    // No reach is given here: whoever is nearest to the landing point by then takes the hit.
    if (stone.hits == Stone::Hits::Nearest) {
        if (Unit* nearest = Nearest(run, Side::Enemy, stone.to)) Damage(run, *nearest, stone.hit);
        return;
    }
    for (Unit& enemy : run.Units(Side::Enemy)) {
        if (stone.Covers(enemy.position)) Damage(run, enemy, stone.hit);
    }
}
}  // namespace

void Throw(GameManager& run, const Stone& stone) {
    run.fight->stones.push_back(stone);
}

void TickStones(GameManager& run, float seconds) {
    for (Stone& stone : run.fight->stones) stone.seconds += seconds;
    // A hit may throw the next one.
    std::vector<Stone> landed;
    // Landed stones are copied out before any of them hits, since a Throw during a hit would
    // change the vector being walked.
    std::erase_if(run.fight->stones, [&](const Stone& stone) {
        if (stone.seconds < Stone::kFlight) return false;
        landed.push_back(stone);
        return true;
    });
    for (const Stone& stone : landed) Land(run, stone);
}

}  // namespace cards
