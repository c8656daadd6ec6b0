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
