/*
 * Shows the army of the year in ranks while cards are played, and later gives up its places one by
 * one to the units of the fight. At the first card phase of a new year Update builds the pieces
 * and LineUp places them. pieces_ keeps the rules' order for NextWaiting, while drawn_ points into
 * it in the order of drawing, so pieces_ must not change without a new LineUp.
 */
#include "screens/cards/board/ComingArmy.h"

#include <algorithm>
#include <cmath>

#include "battle/cards/run/Army.h"
#include "engine/render/Painter.h"
#include "engine/scene/World.h"
#include "screens/battle/common/Scale.h"
#include "screens/cards/CardRun.h"

using namespace engine;

// gone_ only moves forward until the next year's army resets it.
std::optional<ground::Stand> ComingArmy::NextWaiting() {
    if (gone_ == pieces_.size()) return std::nullopt;
    return ground::Stand{pieces_[gone_++].at, size_};
}

// Ranks of which the first stands nearest to the player, as in the fight; their leader stands behind them.
void ComingArmy::LineUp() {
    constexpr Vec2 room{8, 7.6f};
    constexpr float leader = 2;
    // They move up for their leader, who would stand half outside a narrow screen.
    const bool led = std::ranges::any_of(pieces_, [](const Piece& piece) { return piece.look.size > leader; });
    const Vec2 middle{led ? 22.4f : 23.6f, -0.7f};
    const auto count = static_cast<float>(pieces_.size());
    std::vector<Piece*> order;
    for (Piece& piece : pieces_) order.push_back(&piece);
    // Leaders go last, the others by their stand; equals keep the rules' order.
    std::ranges::stable_sort(order, {},
                             [](const Piece* piece) { return std::pair(piece->look.size > leader, piece->stand); });
    // For 24 pieces: 5 rows, 5 columns, and a size of 8 / 5 / 1.05 = 1.52, as the width is the
    // tightest limit.
    const float rows = std::ceil(std::sqrt(count * 0.8f)), columns = std::ceil(count / rows);
    size_ = std::min({1.6f, room.x / columns / 1.05f, room.y / rows / 0.9f});
    const Vec2 apart{1.05f * size_, 0.9f * size_};
    for (size_t i = 0; i < order.size(); ++i) {
        const auto place = static_cast<float>(i);
        const float column = std::floor(place / rows), row = place - column * rows;
        // A short last column is centred by its own count.
        const float inColumn = std::min(count - column * rows, rows);
        order[i]->at = order[i]->look.size > leader ? middle + Vec2{(columns / 2 + 0.4f) * apart.x, -1.2f}
                                                    : middle + Vec2{(column - (columns - 1) / 2) * apart.x,
                                                                    ((inColumn - 1) / 2 - row) * apart.y};
    }
    // Highest first, so that those nearer to the viewer cover them.
    drawn_.assign(order.begin(), order.end());
    std::ranges::stable_sort(drawn_, std::greater(), [](const Piece* piece) { return piece->at.y; });
}

void ComingArmy::Update() {
    const cards::GameManager& run = CardRun::Instance().Run();
    // The year is only noted during the card phase; one that begins in another phase is still
    // noticed later.
    if (run.Phase() != cards::GamePhase::CardUsage || std::exchange(year_, run.year) == run.year) return;
    pieces_.clear();
    gone_ = 0;
    const cards::Army army = cards::ArmyOfYear(run);
    grey_ = army.people == run.setup.king ? 1 : 0;
    for (const config::Role* soldier : army.soldiers)
        pieces_.push_back({LookOf(*soldier, cards::CardOf(*soldier)), soldier->Stand, {}});
    LineUp();
}

void ComingArmy::Draw(Painter& painter, const Affine2& place, float alpha) {
    if (CardRun::Instance().Run().Phase() != cards::GamePhase::CardUsage) return;
    const auto time = static_cast<float>(World::Current().clock.UnscaledTime());
    for (const Piece* piece : drawn_) {
        const float size = piece->look.size * size_ / field::kArt;
        // They can hardly wait.
        const float breath = 1 + 0.025f * std::sin(time * 3 + piece->at.x * 5 + piece->at.y * 3);
        // Pictures that look right are mirrored, so all face the board.
        const Affine2 here{{piece->look.looksLeft ? size : -size, 0}, {0, size * breath}, piece->at};
        painter.Draw(place * here, piece->look.picture->Area(), *piece->look.picture,
                     {.tint = {1, 1, 1, alpha}, .grey = grey_});
    }
}
