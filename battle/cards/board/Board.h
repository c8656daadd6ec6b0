// The ground: five by five tiles, of which the middle nine are open at first. A tile holds nothing, a squad or a
// building, and nobody else needs to be asked what stands where.
#pragma once

#include <array>
#include <memory>
#include <span>
#include <variant>
#include <vector>

#include "battle/cards/buildings/Building.h"
#include "battle/cards/fight/Unit.h"

namespace cards {

struct Cell {
    int row = 0, column = 0;
    bool operator==(const Cell&) const = default;
};

struct Tile {
    // The units belong to the run.
    using Squad = std::vector<Unit*>;

    Cell cell;
    Vec2 position;
    bool open = false;
    std::variant<std::monostate, Squad, std::unique_ptr<Building>> content;
    // The next unit or tower here strikes critically more often.
    bool critical = false;
    // A tile of the prophecy, and whether something was newly placed here in its year.
    bool foretold = false, fulfilled = false;

    bool Empty() const { return content.index() == 0; }
    // None when something else stands here.
    Squad* Units() { return std::get_if<Squad>(&content); }
    const Squad* Units() const { return std::get_if<Squad>(&content); }
    // The same to walk through: nobody when something else stands here.
    std::span<Unit* const> Everybody() const {
        const Squad* squad = Units();
        return squad ? std::span<Unit* const>(*squad) : std::span<Unit* const>();
    }
    Building* House() const {
        const auto* building = std::get_if<std::unique_ptr<Building>>(&content);
        return building ? building->get() : nullptr;
    }
    // The row of what stands here at its level; none when it is empty.
    const config::Card* Card() const;
};

class Board {
public:
    static constexpr int kSize = 5;

    Board();
    Board(const Board&) = delete;

    // None beside the board.
    Tile* At(Cell cell) { return const_cast<Tile*>(std::as_const(*this).At(cell)); }
    const Tile* At(Cell cell) const;
    // Row by row.
    std::array<Tile, kSize * kSize>& Tiles() { return tiles_; }
    const std::array<Tile, kSize * kSize>& Tiles() const { return tiles_; }
    // Above, below, left and right, as far as there are tiles; within 2 also those at the corners.
    std::vector<Tile*> Neighbours(const Tile& tile, int range = 1);
    std::vector<const Tile*> Neighbours(const Tile& tile, int range = 1) const;
    std::vector<Unit*> UnitsBeside(const Tile& tile);
    // Open ones on which nothing stands.
    std::vector<Tile*> FreeTiles();

    std::vector<Building*> Buildings() const;
    std::vector<Building*> Buildings(Kind kind) const;
    Building* Castle() const;

private:
    std::array<Tile, kSize * kSize> tiles_;
};

}  // namespace cards
