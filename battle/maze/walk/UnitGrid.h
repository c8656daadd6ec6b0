// Who stands near a place. Pieces have a body: one counts when any part of it is near enough.
#pragma once

#include <algorithm>
#include <limits>
#include <vector>

#include "battle/maze/Kinds.h"
#include "engine/base/Math.h"

namespace maze {

class UnitC;

class UnitGrid {
public:
    static constexpr float kBody = 0.5f;

    // As all pieces stand now, in the order in which they came; done once a tick, after they have moved.
    void Fill(const std::vector<UnitC*>& units);
    // One who came since.
    void Add(UnitC& unit);

    // Dead ones too, as long as they lie there, in the order in which they came.
    std::vector<UnitC*> Near(engine::Vec2 at, float radius) const;
    // The nearest besides one side (None leaves nobody out) that `wanted` accepts, between equals the one that came
    // first; none when there is none.
    template <class Wanted>
    UnitC* Nearest(BattleTeam besides, engine::Vec2 at, float radius, Wanted&& wanted) const;

private:
    struct Entry {
        engine::Vec2 at;
        int order;
        BattleTeam team;
        UnitC* unit;
    };
    static constexpr float kCell = 2.5f;

    // Calls it for all entries of cells that touch the circle.
    template <class Visit>
    void Around(engine::Vec2 at, float radius, Visit&& visit) const;
    int Column(float x) const { return std::clamp(static_cast<int>((x - left_) / kCell), 0, columns_ - 1); }
    int Row(float y) const { return std::clamp(static_cast<int>((y - bottom_) / kCell), 0, rows_ - 1); }

    float left_ = 0, bottom_ = 0;
    int columns_ = 0, rows_ = 0;
    std::vector<std::vector<Entry>> cells_;
    int count_ = 0;
};

template <class Visit>
void UnitGrid::Around(engine::Vec2 at, float radius, Visit&& visit) const {
    if (cells_.empty()) return;
    const float reach = radius + kBody;
    for (int row = Row(at.y - reach); row <= Row(at.y + reach); ++row) {
        for (int column = Column(at.x - reach); column <= Column(at.x + reach); ++column) {
            for (const Entry& entry : cells_[static_cast<size_t>(row * columns_ + column)]) visit(entry);
        }
    }
}

template <class Wanted>
UnitC* UnitGrid::Nearest(BattleTeam besides, engine::Vec2 at, float radius, Wanted&& wanted) const {
    UnitC* nearest = nullptr;
    // Squares, as roots would be most of the work in a large fight.
    float best = (radius + kBody) * (radius + kBody);
    int order = std::numeric_limits<int>::max();
    Around(at, radius, [&](const Entry& entry) {
        if (entry.team == besides) return;
        const engine::Vec2 way = entry.at - at;
        const float distance = way.x * way.x + way.y * way.y;
        if (distance > best || (distance == best && entry.order > order) || !wanted(*entry.unit)) return;
        nearest = entry.unit;
        best = distance;
        order = entry.order;
    });
    return nearest;
}

}  // namespace maze
