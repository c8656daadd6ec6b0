// Castle, tower or effect building: what a card puts on a tile and no enemy attacks.
#pragma once

#include <vector>

#include "battle/cards/Rows.h"
#include "battle/cards/Stats.h"
#include "engine/base/Math.h"
#include "engine/scene/Ref.h"

namespace cards {

using engine::Ref;
using engine::Vec2;
struct Tile;

class Building : public engine::Object {
public:
    Building(const config::Card& card, Tile& tile);

    // The row of its level.
    const config::Card* card;
    Kind kind;
    Tile& tile;
    Stats stats;

    int Level() const { return card->Lv; }
    CardType Type() const { return TypeOf(*card); }
    // Takes the row of another level and keeps all that it was given besides.
    void Become(const config::Card& card);

    // Until its next blow; it goes on in the next battle.
    float cooldown = 0;
    // Of a mycelium: they stay for the run.
    struct Mushroom {
        static constexpr float kJump = 0.9f;  // seconds from the mycelium to its place, where it begins to shoot
        Vec2 position;
        float jumps = kJump;  // what is left of them
        float cooldown = 0;
    };
    std::vector<Mushroom> mushrooms;
    // Of a demon altar: what each fallen ally gives to its demons.
    float demonShare = 0;
};

}  // namespace cards
