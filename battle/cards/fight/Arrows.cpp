/*
 * Moves arrows and delivers their hits. Shoot puts them into run.fight->arrows; TickArrows sends
 * each through Fly and drops those that are done.
 */
#include "battle/cards/fight/Arrows.h"

#include "battle/cards/GameManager.h"
#include "battle/cards/fight/Attacks.h"

namespace cards {

namespace {

// In seconds; an arrow still under way by then ends without a hit.
constexpr float longest = 3;

// True when its flight is over.
bool Fly(GameManager& run, Arrow& arrow, float seconds) {
    arrow.seconds += seconds;
    if (arrow.seconds >= longest) return true;
    if (arrow.target && !arrow.target->dead) arrow.aim = arrow.target->position;
    const Vec2 way = arrow.aim - arrow.position;
    const float step = Arrow::kSpeed * seconds;
    if (way.Length() > 0) arrow.position += way * (step / way.Length());
    // A move may carry the arrow past its aim by up to one step, so that distance and 0.1 more
    // count as reached. At 0.02 seconds a step is 0.2, and it hits when nearer than 0.3.
    if ((arrow.aim - arrow.position).Length() >= step + 0.1f) return false;
    if (arrow.target && !arrow.target->dead) {
        run.Sound(CardRow(Kind::Archer).Audio5);
        Damage(run, *arrow.target, arrow.hit);
    }
    return true;
}

}  // namespace

void Shoot(GameManager& run, Vec2 from, Unit& target, const Hit& hit) {
    run.fight->arrows.push_back(
        {from, target, target.position, hit, target, hit.by ? Arms(*hit.by).kind : Kind::Archer});
}

void Shoot(GameManager& run, Vec2 from, Vec2 at, const Hit& hit) {
    run.fight->arrows.push_back({from, {}, at, hit});
}

void TickArrows(GameManager& run, float seconds) {
    // A hit may set off further arrows, which fly from the next tick on.
    std::vector<Arrow> flying = std::exchange(run.fight->arrows, {});
    std::erase_if(flying, [&](Arrow& arrow) { return Fly(run, arrow, seconds); });
    // Whatever Shoot added to the emptied list during the flights is joined on here, or the move
    // below would lose it.
    flying.insert(flying.end(), run.fight->arrows.begin(), run.fight->arrows.end());
    run.fight->arrows = std::move(flying);
}

}  // namespace cards
