// How the card battle's own measures become a picture. The rules' board lies at a slant; here its rows stand one right
// of the other, towards where the enemies come from, so that everything can be read at a glance.
#pragma once

#include <iterator>

#include "battle/cards/board/Board.h"

namespace ground {

using engine::Vec2;

// One tile, in units of the map; field/Scale.h says how large art is on it, and what lies over what.
inline constexpr Vec2 kTile{3, 2.2f};

// The middle of the board is 0, 0.
class Ground {
public:
    explicit Ground(const cards::Board& board) {
        const Vec2 middle = board.At({2, 2})->position;
        toCells_ = engine::Affine2{board.At({3, 2})->position - middle, board.At({2, 3})->position - middle, middle}
                       .Inverse();
        toRules_ = toCells_.Inverse();
    }

    Vec2 PlaceOf(Vec2 rules) const {
        const Vec2 cell = toCells_.Point(rules);
        return {Across(cell.x, &Stop::cell, &Stop::x), cell.y * kTile.y};
    }
    Vec2 RulesAt(Vec2 place) const {
        return toRules_.Point({Across(place.x, &Stop::x, &Stop::cell), place.y / kTile.y});
    }
    static Vec2 PlaceOf(cards::Cell cell) {
        return {static_cast<float>(cell.row - 2) * kTile.x, static_cast<float>(cell.column - 2) * kTile.y};
    }

    // The edges of the board and of the field beside it.
    static constexpr float kBoardEnd = 2.5f * kTile.x, kFieldBegin = kBoardEnd + 1.1f, kFieldHalf = 2.65f * kTile.y;

private:
    // Both armies stand close together at their ends of the field: there the picture is stretched, and between them it is
    // not as wide as it could be.
    struct Stop {
        float cell, x;
    };
    static constexpr Stop stops[] = {{-2.5f, -2.5f * kTile.x}, {2.5f, 2.5f * kTile.x}, {2.6f, 9.6f}, {3.25f, 13.2f},
                                     {8.0f, 25.2f},            {8.7f, 28.8f},          {12, 39}};
    static float Across(float from, float Stop::*read, float Stop::*give) {
        size_t i = 1;
        while (i + 1 < std::size(stops) && from > stops[i].*read) ++i;
        const Stop &low = stops[i - 1], &high = stops[i];
        return low.*give + (high.*give - low.*give) * (from - low.*read) / (high.*read - low.*read);
    }

    engine::Affine2 toCells_, toRules_;
};

}  // namespace ground
