/*
 * Sorts pieces into square cells, so that a search looks through the cells around a place instead
 * of the whole crowd. Entries hold a copy of the position, so answers go by where a piece stood
 * when it was entered, and a plain pointer, which must stay valid until the next Fill.
 */
#include "battle/maze/walk/UnitGrid.h"

#include "battle/maze/units/UnitC.h"

namespace maze {

void UnitGrid::Fill(const std::vector<UnitC*>& units) {
    for (auto& cell : cells_) cell.clear();
    count_ = 0;
    if (units.empty()) return;
    // Grows with the map; pieces beyond its edge belong to the outermost cells.
    float left = left_, bottom = bottom_, right = left_ + static_cast<float>(columns_) * kCell,
          top = bottom_ + static_cast<float>(rows_) * kCell;
    for (const UnitC* unit : units) {
        left = std::min(left, unit->position.x);
        right = std::max(right, unit->position.x);
        bottom = std::min(bottom, unit->position.y);
        top = std::max(top, unit->position.y);
    }
    const int columns = static_cast<int>((right - left) / kCell) + 1,
              rows = static_cast<int>((top - bottom) / kCell) + 1;
    // The old edge itself already gives columns_ + 1: three columns span 7.5, and 7.5 / 2.5 + 1 is
    // 4. So the grid grows to the right or upwards only when a piece is a whole cell beyond.
    if (left < left_ || bottom < bottom_ || columns > columns_ + 1 || rows > rows_ + 1 || cells_.empty()) {
        left_ = left;
        bottom_ = bottom;
        columns_ = columns;
        rows_ = rows;
        cells_.assign(static_cast<size_t>(columns * rows), {});
    }
    for (UnitC* unit : units) Add(*unit);
}

void UnitGrid::Add(UnitC& unit) {
    if (cells_.empty()) {
        // Fill creates the cells first, so its own call of Add doesn't come back here.
        Fill({&unit});
        return;
    }
    const int cell = Row(unit.position.y) * columns_ + Column(unit.position.x);
    cells_[static_cast<size_t>(cell)].push_back({unit.position, count_++, unit.team, &unit});
}

std::vector<UnitC*> UnitGrid::Near(engine::Vec2 at, float radius) const {
    std::vector<std::pair<int, UnitC*>> found;
    const float reach = radius + kBody;
    Around(at, radius, [&](const Entry& entry) {
        const engine::Vec2 way = entry.at - at;
        if (way.x * way.x + way.y * way.y <= reach * reach) found.emplace_back(entry.order, entry.unit);
    });
    // Cells were visited row by row; this restores the order of arrival.
    std::sort(found.begin(), found.end());
    std::vector<UnitC*> units;
    units.reserve(found.size());
    for (const auto& [order, unit] : found) units.push_back(unit);
    return units;
}

}  // namespace maze
