// How the card battle's own measures become a picture. The rules' board lies at a slant; here its rows stand one right
// of the other, towards where the enemies come from, so that everything can be read at a glance.
#pragma once

#include <algorithm>
#include <cmath>
#include <iterator>

#include "battle/cards/board/Board.h"

namespace ground {

using engine::Vec2;

// One tile, in units of the map; screens/battle/common/Scale.h says how large art is on it, and what lies over what.
inline constexpr Vec2 kTile{3, 2.2f};

// Where a piece stands, and how large it is there.
struct Stand {
    Vec2 at;
    float size = 1;
};

// The middle of the board is 0, 0.
class Ground {
public:
    explicit Ground(const cards::Board& board) {
        const Vec2 middle = board.At({2, 2})->position;
        toCells_ =
            engine::Affine2{board.At({3, 2})->position - middle, board.At({2, 3})->position - middle, middle}.Inverse();
        toRules_ = toCells_.Inverse();
    }

    Vec2 PlaceOf(Vec2 rules) const {
        const Vec2 cell = toCells_.Point(rules);
        const Stop at = StopAt(cell.x, &Stop::cell);
        return {at.x, (cell.y - at.middle) * at.tall * kTile.y};
    }
    Vec2 RulesAt(Vec2 place) const {
        const Stop at = StopAt(place.x, &Stop::x);
        return toRules_.Point({at.cell, place.y / kTile.y / at.tall + at.middle});
    }
    static Vec2 PlaceOf(cards::Cell cell) {
        return {static_cast<float>(cell.row - 2) * kTile.x, static_cast<float>(cell.column - 2) * kTile.y};
    }

    // The edges of the board and of the field beside it.
    static constexpr float kBoardEnd = 2.5f * kTile.x, kFieldBegin = kBoardEnd + 1.1f;
    static constexpr float kBoardHalf = 2.5f * kTile.y, kFieldHalf = 2.65f * kTile.y;
    // Nobody stands nearer to the water.
    static constexpr float kShore = 0.7f, kAshore = kFieldBegin + kShore;
    // A little beyond the middle of the tiles next to the water.
    static constexpr float kLastRow = 2.02f * kTile.x;

private:
    // Both armies stand close together at their ends of the field, and not in its middle. There the picture is
    // stretched and moved, so that they have all of the field; between them it is not as wide as it could be.
    struct Stop {
        float cell, x, middle, tall;
    };
    static constexpr Stop stops[] = {{-2.5f, -2.5f * kTile.x, 0, 1}, {2.5f, 2.5f * kTile.x, 0, 1},
                                     {2.6f, 9.8f, 0.43f, 1.3f},      {3.25f, 13.8f, 0.43f, 1.3f},
                                     {8.0f, 24.6f, 0.87f, 1.3f},     {8.7f, 28.6f, 0.87f, 1.3f},
                                     {12, 39, 0.87f, 1.3f}};
    static Stop StopAt(float from, float Stop::*read) {
        size_t i = 1;
        while (i + 1 < std::size(stops) && from > stops[i].*read) ++i;
        const Stop &low = stops[i - 1], &high = stops[i];
        const float share = (from - low.*read) / (high.*read - low.*read);
        return {engine::Lerp(low.cell, high.cell, share), engine::Lerp(low.x, high.x, share),
                engine::Lerp(low.middle, high.middle, share), engine::Lerp(low.tall, high.tall, share)};
    }

    engine::Affine2 toCells_, toRules_;
};

// The sea lies around board and field, and between them.
inline bool IsLand(Vec2 place) {
    if (place.x < Ground::kFieldBegin)
        return std::abs(place.x) < Ground::kBoardEnd && std::abs(place.y) < Ground::kBoardHalf;
    constexpr float round = 2.3f;  // the field's corners
    const Vec2 beyond{Ground::kFieldBegin + round - place.x, std::abs(place.y) - Ground::kFieldHalf + round};
    return Vec2{std::max(beyond.x, 0.0f), std::max(beyond.y, 0.0f)}.Length() < round;
}

// Pushed aside, but not into the sea. Who is `ashore` stands on the field, also when his place lies before it.
inline Vec2 OnLand(Vec2 place, Vec2 aside, bool ashore) {
    constexpr float shore = Ground::kShore;
    const Vec2 at = place + aside;
    if (!ashore && at.x < Ground::kAshore)
        return {at.x, std::clamp(at.y, -Ground::kBoardHalf + shore, Ground::kBoardHalf - shore)};
    return {std::max(at.x, Ground::kAshore),
            std::clamp(at.y, -Ground::kFieldHalf + shore, Ground::kFieldHalf - 2 * shore)};
}

// Whoever crosses the water does it on the bridge: from both sides ways draw together towards it.
inline Vec2 OverBridge(Vec2 place) {
    constexpr float half = 1.15f, slant = 2;
    const float away = std::max({Ground::kBoardEnd - place.x, place.x - Ground::kFieldBegin, 0.0f});
    return {place.x, std::clamp(place.y, -half - slant * away, half + slant * away)};
}

// Where one of so many waits who have no tile: in ranks on the field, the first at the bridge. Many stand closer.
inline Vec2 InCamp(size_t place, size_t count) {
    constexpr Vec2 room{7, 7.6f};
    const float rows = std::ceil(std::sqrt(static_cast<float>(count)));
    const float column = std::floor(static_cast<float>(place) / rows), row = static_cast<float>(place) - column * rows;
    return {Ground::kFieldBegin + 1.4f + column * std::min(1.1f, room.x / rows),
            ((rows - 1) / 2 - row) * std::min(0.95f, room.y / rows) - 0.4f};
}

}  // namespace ground
