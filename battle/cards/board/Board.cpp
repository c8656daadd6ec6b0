/*
 * Lays out the grid once in the constructor and answers questions about it by walking the tiles.
 * They lie in one array row by row, so the constructor and At must agree on the index row * kSize
 * + column. Neighbour searches go through At, which keeps them inside the grid. No result is
 * stored, so an answer holds only until something is placed or removed.
 */
#include "battle/cards/board/Board.h"

namespace cards {

// The first unit speaks for its whole squad, so this relies on a squad sharing one card row.
const config::Card* Tile::Card() const {
    if (const Building* building = House()) return building->card;
    const Squad* squad = Units();
    return squad && !squad->empty() ? squad->front()->card : nullptr;
}

Board::Board() {
    // Rows go down to the right, towards where the enemies come from, columns up to the right.
    constexpr Vec2 middle{-6.92f, 0.18f}, row{0.82f, -0.5f}, column{0.8f, 0.46f};
    for (int place = 0; place < kSize * kSize; ++place) {
        Tile& tile = tiles_[static_cast<size_t>(place)];
        tile.cell = {place / kSize, place % kSize};
        // Measured from the centre: cell 2,2 gets middle itself, cell 1,2 lies one row vector back
        // at -7.74, 0.68.
        tile.position =
            middle + row * static_cast<float>(tile.cell.row - 2) + column * static_cast<float>(tile.cell.column - 2);
        // Rows and columns 1 to 3 pass, which makes nine tiles.
        tile.open = std::abs(tile.cell.row - 2) < 2 && std::abs(tile.cell.column - 2) < 2;
    }
}

const Tile* Board::At(Cell cell) const {
    // Must come before the index is computed: cell 0,5 would otherwise give index 5, which is cell
    // 1,0.
    if (cell.row < 0 || cell.row >= kSize || cell.column < 0 || cell.column >= kSize) return nullptr;
    return &tiles_[static_cast<size_t>(cell.row * kSize + cell.column)];
}

std::vector<Tile*> Board::Neighbours(const Tile& tile, int range) {
    std::vector<Tile*> found;
    for (const Cell by :
         {Cell{-1, 0}, Cell{1, 0}, Cell{0, -1}, Cell{0, 1}, Cell{-1, -1}, Cell{-1, 1}, Cell{1, -1}, Cell{1, 1}}) {
        // Straight steps add up to 1 and corners to 2, so a range above 2 finds nothing more.
        if (std::abs(by.row) + std::abs(by.column) > range) continue;
        if (Tile* next = At({tile.cell.row + by.row, tile.cell.column + by.column})) found.push_back(next);
    }
    return found;
}

std::vector<const Tile*> Board::Neighbours(const Tile& tile, int range) const {
    const auto found = const_cast<Board*>(this)->Neighbours(tile, range);
    return {found.begin(), found.end()};
}

std::vector<Unit*> Board::UnitsBeside(const Tile& tile) {
    std::vector<Unit*> units;
    for (const Tile* next : Neighbours(tile)) {
        for (Unit* unit : next->Everybody()) units.push_back(unit);
    }
    return units;
}

std::vector<Tile*> Board::FreeTiles() {
    std::vector<Tile*> free;
    for (Tile& tile : tiles_) {
        if (tile.open && tile.Empty()) free.push_back(&tile);
    }
    return free;
}

std::vector<Building*> Board::Buildings() const {
    std::vector<Building*> found;
    for (const Tile& tile : tiles_) {
        if (Building* building = tile.House()) found.push_back(building);
    }
    return found;
}

std::vector<Building*> Board::Buildings(Kind kind) const {
    std::vector<Building*> found = Buildings();
    std::erase_if(found, [&](const Building* building) { return building->kind != kind; });
    return found;
}

Building* Board::Castle() const {
    for (Building* building : Buildings()) {
        if (building->Type() == CardType::Castle) return building;
    }
    return nullptr;
}

}  // namespace cards
