#include "battle/cards/buildings/Stones.h"

#include "battle/cards/GameManager.h"

namespace cards {

namespace {
void Land(GameManager& run, const Stone& stone) {
    Unit* nearest = nullptr;
    for (Unit& enemy : run.Units(Side::Enemy)) {
        const float away = (enemy.position - stone.to).Length();
        if (stone.hits == Stone::Hits::All) {
            if (away <= stone.radius) Damage(run, enemy, stone.hit);
        } else if (!nearest || away < (nearest->position - stone.to).Length()) {
            nearest = &enemy;
        }
    }
    if (nearest) Damage(run, *nearest, stone.hit);
}
}  // namespace

void Throw(GameManager& run, const Stone& stone) {
    run.fight->stones.push_back(stone);
}

void TickStones(GameManager& run, float seconds) {
    for (Stone& stone : run.fight->stones) stone.seconds += seconds;
    // A hit may throw the next one.
    std::vector<Stone> landed;
    std::erase_if(run.fight->stones, [&](const Stone& stone) {
        if (stone.seconds < Stone::kFlight) return false;
        landed.push_back(stone);
        return true;
    });
    for (const Stone& stone : landed) Land(run, stone);
}

}  // namespace cards
