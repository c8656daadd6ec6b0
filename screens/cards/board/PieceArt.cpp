/*
 * Chooses the sprite for units, buildings and tiles. For a unit, a card decides first, then the
 * names of a few monsters, then its kind; the overload for a living unit starts from that look and
 * replaces it for a frog. Tiles get a name from their cell, or from which of their neighbours are
 * open.
 */
#include "screens/cards/board/PieceArt.h"

#include <fmt/format.h>

#include "engine/assets/Assets.h"

using engine::Assets;
using engine::SpritePtr;

namespace {

SpritePtr Picture(const std::string& name, int level) {
    // Levels outside 1 to 3 use the nearest picture: level 5 shows the third.
    return Assets::Current().Sprite(fmt::format("DanWei[{}.{}]", name, std::clamp(level, 1, 3)));
}

}  // namespace

SpritePtr PictureOf(const config::Card& card) {
    return Picture(card.Icon, card.Lv);
}

PieceLook LookOf(const config::Role& role, const config::Card* card) {
    if (card) return {PictureOf(*card)};
    constexpr std::pair<const char*, const char*> monsters[] = {
        {"巨魔", "JuMou"}, {"史莱姆", "ShiLaiMu"}, {"献身羊", "XianShenYang"}};
    for (const auto& [name, picture] : monsters) {
        if (role.Name == name) return {Picture(picture, role.Lv), 1, role.Name == "献身羊"};
    }
    const cards::Kind kind = cards::KindOfUnit(role, card);
    if (kind == cards::Kind::Demon) return {Picture("5_emo", role.Lv), 1.5f};
    // Whoever is left shares this picture, but a real boss alone is drawn larger.
    return {Picture("Boss", role.Lv), kind == cards::Kind::Boss ? 2.8f : 1};
}

PieceLook LookOf(const cards::Unit& unit) {
    PieceLook look = LookOf(*unit.role, unit.card);
    // A frog keeps the size of what he was, but not the side he looked to.
    return unit.kind == cards::Kind::Frog ? PieceLook{Picture("QingWa", 1), look.size} : look;
}

std::string GroundPicture(const cards::Board& board, const cards::Tile& tile) {
    const auto [row, column] = tile.cell;
    if (!tile.open) {
        constexpr const char* closed[] = {"closed", "closedRocks", "closed", "closedStump"};
        // The choice hangs on the cell alone, so it stays the same at every call: row 1, column 2
        // gives 7 * 7 = 49, % 11 = 5, % 4 = 1, closedRocks.
        return std::string("CardField[") + closed[(row * 5 + column) * 7 % 11 % 4] + "]";
    }
    const auto open = [&](cards::Cell cell) {
        // Beyond the edge there is no tile, which counts as closed.
        const cards::Tile* next = board.At(cell);
        return next && next->open;
    };
    // By which neighbours are open, as bits: left, right, below, above.
    constexpr const char* alone = "0_dikuai.1";
    constexpr const char* names[] = {alone,         "1_dikuai.11", "1_dikuai.10", alone,
                                     "1_dikuai.12", "1_dikuai.5",  "1_dikuai.7",  "1_dikuai.6",
                                     "1_dikuai.9",  "1_dikuai.3",  "1_dikuai.1",  "1_dikuai.2",
                                     alone,         "1_dikuai.4",  "1_dikuai.8",  "0_dikuai.0"};
    // The sum is the index into `names`, whose order must match these weights: open at row - 1 and
    // column - 1 gives 1 + 4 = 5, "1_dikuai.5".
    const int around = open({row - 1, column}) + 2 * open({row + 1, column}) + 4 * open({row, column - 1}) +
                       8 * open({row, column + 1});
    return std::string("FightIcon[") + names[around] + "]";
}
