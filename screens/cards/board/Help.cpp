#include "screens/cards/board/Help.h"

#include <fmt/format.h>

#include <cmath>

#include "battle/cards/board/Growth.h"
#include "battle/cards/buildings/EffectBuildings.h"

using cards::CardType;
using cards::Kind;
using cards::Tile;

namespace {

void Append(std::string& words, const std::string& more) {
    if (!more.empty()) words += (words.empty() ? "" : " ") + more;
}

// What a neighbour of this level does for somebody, or to him, each year; empty when he has nothing from it.
std::string Yearly(const cards::GameManager& run, Kind helper, int level, const config::Card& helped) {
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
        case Kind::Library:
            return squad ? fmt::format("{}%几率 附魔+1层", cards::LibraryChance(run, level)) : "";
        case Kind::MeatGrinder:
            // So many of all who stand beside it.
            return squad ? fmt::format("最多被吃{}人", level) : "";
        default:
            return {};
    }
}

// Adds what one does for the other.
void Tell(Help& help, const cards::GameManager& run, Kind helper, int level, const config::Card& helped) {
    const std::string yearly = Yearly(run, helper, level, helped);
    Append(help.yearly, yearly);
    help.harms = help.harms || (helper == Kind::MeatGrinder && !yearly.empty());
    if (helper == Kind::Graveyard && cards::TypeOf(helped) == CardType::Unit) Append(help.once, "倒下变小鬼");
}

bool CanRise(const cards::GameManager& run, const config::Card& card) {
    return card.Lv < cards::HighestLevel(run, cards::TypeOf(card)) && cards::AtLevel(card, card.Lv + 1);
}

}  // namespace

std::vector<Help> HelpOf(const cards::GameManager& run, const config::Card& card, const Tile& tile) {
    const Kind kind = cards::KindOf(card);
    std::vector<Help> helps;
    if (cards::IsSpell(card) && kind != Kind::Sacrifice) return helps;
    Help received{&tile};
    for (const Tile* next : run.board.Neighbours(tile)) {
        if (!next->Card()) continue;
        Help given{next};
        if (kind == Kind::Sacrifice) {
            if (CanRise(run, *next->Card())) given.once = "升1级";
        } else {
            Tell(given, run, kind, tile.Card() ? tile.Card()->Lv + 1 : 1, *next->Card());
            Tell(received, run, cards::KindOf(*next->Card()), next->Card()->Lv, card);
        }
        if (!given.Words().empty()) helps.push_back(std::move(given));
    }
    if (!received.Words().empty()) helps.push_back(std::move(received));
    return helps;
}
