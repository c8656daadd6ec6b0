/*
 * Works out in words what a card would give to its neighbours on the board, and what they would
 * give to it, if it were placed on a tile. HelpOf visits the occupied neighbours and calls Tell
 * once in each direction: what the card gives goes into an entry for that neighbour, what it
 * receives is gathered in a single entry for the tile itself. Tell takes the words from Yearly and
 * Once, then lets CanStudy and WhyUseless drop them or put a reason in their place. Entries with
 * nothing to say are left out, and the tile's own comes last.
 */
#include "screens/cards/board/Help.h"

#include <fmt/format.h>

#include <cmath>

#include "battle/cards/board/Growth.h"
#include "battle/cards/board/Riding.h"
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
        // The effect is rounded to whole percent before the level multiplies it: 0.024 at level 3
        // gives 2 * 3 = 6, not 7.
        return fmt::format("{}+{}%", what, std::lround(cards::EffectOf(helper) * 100) * level);
    };
    if (type == CardType::Building) return {};
    switch (helper) {
        case Kind::Farm:
            return squad ? fmt::format("人口+{}", level) : "";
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

// What he has from it just by standing there.
std::string Once(Kind helper, int level, const config::Card& helped) {
    if (helper != Kind::Graveyard || cards::TypeOf(helped) != CardType::Unit) return {};
    return level > 1 ? fmt::format("倒下变{}级小鬼", level) : "倒下变小鬼";
}

bool CanStudy(const cards::GameManager& run, const Tile& tile) {
    // Nobody stands on an empty tile who could be asked, so the perk decides. Otherwise one unit
    // that can still study is enough.
    if (tile.Empty()) return run.privileges.Has(cards::Perk::ArmourAtStart);
    return std::ranges::any_of(tile.Everybody(), [](cards::Unit* unit) { return unit->enchantments.CanStudy(); });
}

// Between several graveyards the last one has him.
bool HasOtherGraveyard(const cards::GameManager& run, const Tile& from, const Tile& to) {
    const std::vector<const Tile*> beside = run.board.Neighbours(to);
    // Each graveyard found beside the tile replaces the one before, so the order of Buildings
    // decides. With none beside it this stays null and the answer is no.
    const cards::Building* his = nullptr;
    for (const cards::Building* graveyard : run.board.Buildings(Kind::Graveyard)) {
        if (std::ranges::count(beside, &graveyard->tile) > 0) his = graveyard;
    }
    return his && his != from.House();
}

// Why he has nothing from a helper from whom others like him have something; none when he has.
const char* WhyUseless(const cards::GameManager& run, const Tile& from, Kind helper, const Tile& to,
                       const config::Card& helped) {
    const Kind kind = cards::KindOf(helped);
    switch (helper) {
        case Kind::Farm:
            return cards::CountedByCoins(kind) ? "人数只看金币" : nullptr;
        case Kind::Beacon:
            if (cards::Bursts(kind)) return "反正只炸一次";
            // A beacon's help is lost on a ridden boar for the same reason as a smithy's, so both
            // share the check below.
            [[fallthrough]];
        case Kind::Smithy:
            return kind == Kind::Boar && cards::AllPaired(run, to, &cards::Pair::boar) ? "驮着人时由骑手出手" : nullptr;
        case Kind::Graveyard:
            return HasOtherGraveyard(run, from, to) ? "旁边已经有一座" : nullptr;
        case Kind::Forest:
            // The first unit speaks for the whole squad. A tile without units gives no reason, as
            // there is no health to look at yet.
            return to.Units() && to.Units()->front()->MaxHp() <= 1 ? "生命总是1点" : nullptr;
        default:
            return nullptr;
    }
}

// Adds what one does for the other.
void Tell(Help& help, const cards::GameManager& run, const Tile& from, Kind helper, int level, const Tile& to,
          const config::Card& helped) {
    const std::string yearly = Yearly(run, helper, level, helped), once = Once(helper, level, helped);
    if (yearly.empty() && once.empty()) return;
    // He may be enchanted later: that is neither promised nor denied.
    if (helper == Kind::Library && !CanStudy(run, to)) return;
    // A reason takes the place of the words, and of an earlier reason. Returning here also keeps
    // `harms` unset for a help that does not count.
    if (const char* why = WhyUseless(run, from, helper, to, helped)) {
        help.useless = fmt::format("用不上{}，{}", cards::CardRow(helper).Name, why);
        return;
    }
    Append(help.yearly, yearly);
    Append(help.once, once);
    help.harms = help.harms || helper == Kind::MeatGrinder;
}

bool CanRise(const cards::GameManager& run, const config::Card& card) {
    // Both are needed: a card of level 2 rises if its type may reach 3 and there is a row for
    // level 3.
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
            // On an occupied tile the card counts as one level above what lies there: over a level
            // 1 card it speaks as level 2, on an empty tile as level 1.
            Tell(given, run, tile, kind, tile.Card() ? tile.Card()->Lv + 1 : 1, *next, *next->Card());
            Tell(received, run, *next, cards::KindOf(*next->Card()), next->Card()->Lv, tile, card);
        }
        if (given.Says()) helps.push_back(std::move(given));
    }
    // Something is worth more words than nothing.
    if (!received.Words().empty()) received.useless.clear();
    if (received.Says()) helps.push_back(std::move(received));
    return helps;
}
