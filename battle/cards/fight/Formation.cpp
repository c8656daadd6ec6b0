/*
 * Gives both sides their places before a fight and walks them there. GoIntoLine sorts each side,
 * deals out the slots of its block in that order and sets a common speed from the longest way;
 * WalkIntoLine then moves everybody a step per tick until all have arrived.
 */
#include "battle/cards/fight/Formation.h"

#include <cmath>

#include "battle/cards/GameManager.h"
#include "battle/cards/fight/Attacks.h"

namespace cards {

namespace {

// A slanted field: from the corner, frontage spans a whole row and depth spans all rows together.
struct Block {
    Vec2 corner, frontage, depth;
};
// Indexed by the number of the Side, so the order here must match that enum.
constexpr Block blocks[] = {{{-5.6f, -1.6f}, {2.3f, 1.32f}, {0.52f, -0.28f}},
                            {{-0.82f, -4.13f}, {2.32f, 1.35f}, {0.54f, -0.27f}}};

// Fills a nearly square grid row by row. Five units get 3 columns and 2 rows; the last, i = 4,
// stands in row 1, column 1, at (1 + 3/32) / 3 of the frontage and (1 + 2/32) / 2 of the depth.
// With a count of 0 the max avoids dividing by zero and the list stays empty.
std::vector<Vec2> Slots(const Block& block, size_t count) {
    std::vector<Vec2> slots;
    const float columns = std::ceil(std::sqrt(static_cast<float>(count)));
    const float rows = std::ceil(static_cast<float>(count) / std::max(columns, 1.0f));
    for (size_t i = 0; i < count; ++i) {
        const float row = std::floor(static_cast<float>(i) / columns), column = static_cast<float>(i) - row * columns;
        slots.push_back(block.corner + block.frontage * ((column + columns / 32) / columns) +
                        block.depth * ((row + rows / 32) / rows));
    }
    return slots;
}

}  // namespace

void GoIntoLine(GameManager& run) {
    float longest = 0;
    for (const Side side : {Side::Player, Side::Enemy}) {
        std::vector<Unit*> order = run.Units(side).List();
        // The player's back line stands farthest from the enemy, the enemy's front line nearest to the player.
        const Block& block = blocks[static_cast<size_t>(side)];
        // Stand decides first, then the distance to the corner, so that among equals those who are
        // already close get the first slots. The minus turns the order round for the player.
        std::ranges::stable_sort(order, {}, [&](const Unit* unit) {
            const int stand = unit->role->Stand;
            return std::pair(side == Side::Player ? -stand : stand, (unit->position - block.corner).Length());
        });
        const std::vector<Vec2> slots = Slots(block, order.size());
        for (size_t i = 0; i < order.size(); ++i) {
            // Clears everything left from an earlier fight, inLine included, so the slot must be
            // set after it.
            order[i]->fight = {};
            order[i]->fight.slot = slots[i];
            longest = std::max(longest, (slots[i] - order[i]->position).Length());
        }
    }
    constexpr float wanted = 2;  // seconds
    // A longest way of 7.7 gives a speed of 5. The clamp keeps short ways from crawling and very
    // long ones from racing.
    run.fight->formingSpeed = std::clamp(longest / wanted / 0.77f, 0.5f, 10.0f);
}

bool WalkIntoLine(GameManager& run, float seconds) {
    bool all = true;
    for (const Side side : {Side::Player, Side::Enemy}) {
        const float step = seconds * run.fight->formingSpeed * (side == Side::Player ? 0.6f : 0.7f);
        for (Unit& unit : run.Units(side)) {
            // Who has arrived isn't moved again. If nobody is left to walk, the result is true at
            // once.
            if (unit.fight.inLine) continue;
            unit.fight.inLine = Walk(unit, unit.fight.slot, step);
            all = all && unit.fight.inLine;
        }
    }
    return all;
}

}  // namespace cards
