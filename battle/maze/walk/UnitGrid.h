// Who stands near a place. Pieces have a body: one counts when any part of it is near enough.
#pragma once

#include <vector>

#include "engine/base/Math.h"

namespace maze {

class UnitC;

class UnitGrid {
public:
    static constexpr float kBody = 0.5f;

    // As all pieces stand now; done once a tick, after they have moved.
    void Fill(const std::vector<UnitC*>& units);
    void Add(UnitC& unit);

    // Dead ones too, as long as they lie there. Always in the order in which they came to the battle.
    std::vector<UnitC*> Near(engine::Vec2 at, float radius) const;
    // The nearest living one that `wanted` accepts, between equals the one that came first; none when there is none.
    template <class Wanted>
    UnitC* Nearest(engine::Vec2 at, float radius, Wanted&& wanted) const;

private:
    // Written by whoever writes the grid.
    struct Cell {
        std::vector<UnitC*> units;
    };
    std::vector<Cell> cells_;
};

}  // namespace maze
