// The board as a player has it in mind when he wonders where a card goes: for each tile who stands there, how long they
// live and how hard they hit. On a sketch he tries a card out, and guesses what the buildings will have made of it.
#pragma once

#include <array>
#include <optional>

#include "battle/cards/GameManager.h"

namespace cards {

class Sketch {
public:
    explicit Sketch(const GameManager& run);

    // Nothing when the card can't be used there, or would only tear something down for nothing.
    std::optional<Sketch> With(const config::Card& card, Cell cell) const;
    // What stands on the board now, and is given at once.
    Sketch With(const config::Decree& law) const;
    Sketch WithCoins(int more) const;

    // Twice the might wins about as surely against twice the enemies: the logarithm, so that gains can be compared.
    // Buildings will have acted on their neighbours for so many years.
    float Might(int years) const;

private:
    struct Square {
        bool open = false;
        Kind kind = Kind::None;
        CardType type = CardType::Spell;  // who stands here, as a card; spells for an empty one
        int level = 0;
        // Of one unit, or of the tower. A building counts by its level alone.
        float count = 0, hp = 0, blows = 0;
    };

    Square Placed(const config::Card& card) const;
    Square& At(Cell cell) { return squares_[static_cast<size_t>(cell.row * Board::kSize + cell.column)]; }
    template <class Do>
    void EachBeside(int place, const Do& act) const;
    void Raise(Square& square, bool withSquad) const;
    // Of all buildings of a kind beside it, added up.
    float LevelsBeside(int place, Kind kind) const;

    const GameManager& run_;
    std::array<Square, Board::kSize * Board::kSize> squares_;
    // Cards to come, in might.
    float besides_ = 0;
    int coins_;
};

}  // namespace cards
