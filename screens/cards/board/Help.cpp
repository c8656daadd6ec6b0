#include "screens/cards/board/Help.h"

#include <fmt/format.h>

#include <cmath>

#include "battle/cards/buildings/EffectBuildings.h"

using cards::CardType;
using cards::Kind;
using cards::Tile;

namespace {

// Of a helper of this level to somebody; empty when he has nothing from it.
std::string Words(const cards::GameManager& run, Kind helper, int level, const config::Card& helped) {
    const CardType type = cards::TypeOf(helped);
    const bool squad = type == CardType::Unit;
    const auto share = [&](const char* what) {
        return fmt::format("{}+{}%", what, std::lround(cards::EffectOf(helper) * 100) * level);
    };
    if (type == CardType::Building) return {};
    switch (helper) {
        case Kind::Farm:
            // Mercenaries are as many as the coins keep, whoever joins them.
            return squad && cards::KindOf(helped) != Kind::Mercenary ? fmt::format("人口+{}", level) : "";
        case Kind::Smithy:
            return share("攻击");
        case Kind::Beacon:
            return share("攻击速度");
        case Kind::Forest:
            return squad ? share("生命") : "";
        case Kind::Graveyard:
            return squad ? "倒下的变小鬼" : "";
        case Kind::Library:
            return squad ? fmt::format("{}%几率 附魔+1层", cards::LibraryChance(run, level)) : "";
        default:
            return {};
    }
}

}  // namespace

std::vector<Help> HelpOf(const cards::GameManager& run, const config::Card& card, const Tile& tile) {
    std::vector<Help> helps;
    if (cards::IsSpell(card)) return helps;
    std::string received;
    for (const Tile* next : run.board.Neighbours(tile)) {
        if (!next->Card()) continue;
        const int level = tile.Card() ? tile.Card()->Lv + 1 : 1;
        if (std::string given = Words(run, cards::KindOf(card), level, *next->Card()); !given.empty())
            helps.push_back({next, std::move(given)});
        const std::string got = Words(run, cards::KindOf(*next->Card()), next->Card()->Lv, card);
        if (!got.empty()) received += (received.empty() ? "" : " ") + got;
    }
    if (!received.empty()) helps.push_back({&tile, std::move(received)});
    return helps;
}
