#include "screens/cards/board/PieceArt.h"

#include <fmt/format.h>

#include "engine/assets/Assets.h"

using engine::Assets;
using engine::SpritePtr;

namespace {

SpritePtr Picture(const std::string& name, int level) {
    return Assets::Current().Sprite(fmt::format("DanWei[{}.{}]", name, std::clamp(level, 1, 3)));
}

}  // namespace

SpritePtr PictureOf(const config::Card& card) {
    return Picture(card.Icon, card.Lv);
}

SpritePtr PictureOf(const cards::Unit& unit) {
    if (unit.card) return PictureOf(*unit.card);
    constexpr std::pair<const char*, const char*> monsters[] = {
        {"巨魔", "JuMou"}, {"史莱姆", "ShiLaiMu"}, {"献身羊", "XianShenYang"}};
    for (const auto& [name, picture] : monsters) {
        if (unit.role->Name == name) return Picture(picture, unit.Level());
    }
    return Picture(unit.kind == cards::Kind::Demon ? "5_emo" : "Boss", unit.Level());
}

float SizeOf(const cards::Unit& unit) {
    switch (unit.kind) {
        case cards::Kind::Boss:
            return 2.8f;
        case cards::Kind::Demon:
            return 1.5f;
        default:
            return 1;
    }
}

bool LooksLeft(const cards::Unit& unit) {
    return unit.kind == cards::Kind::Boar || unit.role->Name == "献身羊";
}

std::string GroundPicture(const cards::Board& board, const cards::Tile& tile) {
    const auto [row, column] = tile.cell;
    if (!tile.open) {
        constexpr const char* closed[] = {"closed", "closedRocks", "closed", "closedStump"};
        return std::string("CardField[") + closed[(row * 5 + column) * 7 % 11 % 4] + "]";
    }
    const auto open = [&](cards::Cell cell) {
        const cards::Tile* next = board.At(cell);
        return next && next->open;
    };
    // By which neighbours are open, as bits: left, right, below, above.
    constexpr const char* alone = "0_dikuai.1";
    constexpr const char* names[] = {alone,         "1_dikuai.11", "1_dikuai.10", alone,
                                     "1_dikuai.12", "1_dikuai.5",  "1_dikuai.7",  "1_dikuai.6",
                                     "1_dikuai.9",  "1_dikuai.3",  "1_dikuai.1",  "1_dikuai.2",
                                     alone,         "1_dikuai.4",  "1_dikuai.8",  "0_dikuai.0"};
    const int around = open({row - 1, column}) + 2 * open({row + 1, column}) + 4 * open({row, column - 1}) +
                       8 * open({row, column + 1});
    return std::string("FightIcon[") + names[around] + "]";
}
