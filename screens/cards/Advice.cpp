/*
 * Puts together the short texts beside the hand from what the rules say about the present run,
 * without changing it. AdviceOnLand and AdviceOnHand tell what to do next. AdviceOnCard goes to
 * OnTile when an open tile lies under the card, and otherwise asks whether the card fits anywhere.
 * OnTile starts with the words of Here about the tile itself, then adds lines on help given,
 * mercenaries lost and a prophecy that does nothing for the card.
 */
#include "screens/cards/Advice.h"

#include <fmt/format.h>

#include <algorithm>

#include "battle/cards/board/Placement.h"
#include "battle/cards/board/PlacementBuffs.h"
#include "battle/cards/board/Squads.h"
#include "battle/cards/magic/Spells.h"
#include "battle/cards/run/Prophecy.h"
#include "battle/cards/run/Years.h"
#include "screens/cards/board/Help.h"

using cards::CardType;
using cards::Highlight;
using cards::Kind;
using cards::Tile;

namespace {

// What becomes of the tile itself.
std::string Here(const cards::GameManager& run, const config::Card& card, const Tile& tile) {
    const Kind kind = cards::KindOf(card);
    switch (cards::HighlightOf(run, card, tile)) {
        case Highlight::None:
            return run.orders.CanPlace(card, tile.cell).refused == cards::kHighest ? "已经满级" : "这里放不下它";
        case Highlight::Wasted:
            return fmt::format("白费：{}", cards::WhyWasted(run, card, tile));
        case Highlight::Consumed:
            return kind == Kind::Sacrifice ? "这里的一切会被毁掉" : "这里的一切会被它换走";
        case Highlight::Free:
            return cards::InstructionOf(card) == cards::Instruction::Copy ? "复制这里的牌，放回手里" : "放在这里";
        // What a raise brings depends on the card already standing there, so this case alone goes
        // on below the switch.
        case Highlight::Raised:
            break;
    }
    if (cards::InstructionOf(card) == cards::Instruction::Strengthen) return "用在这里";
    // Some cards raise whoever stands there, and a squad then grows as by a card of its own.
    const config::Card& raised = *tile.Card();
    // Units gain men along with the level, except those counted by coins: a CountOf of 5 reads
    // "多5人，还升一级", while a tower reads only "升一级".
    const bool more = cards::TypeOf(raised) == CardType::Unit && !cards::CountedByCoins(cards::KindOf(raised));
    return more ? fmt::format("多{}人，还升一级", cards::CountOf(raised)) : "升一级";
}

// They are called anew for the coins that are left.
std::string FewerMercenaries(const cards::GameManager& run) {
    // Compares the mercenaries now with those left once the investment is paid: 6 against 4 makes
    // 2 fewer. It is told only if such a squad stands on the board.
    const int fewer = cards::MercenariesKept(run) - cards::MercenariesKept(run, cards::InvestmentCost(run));
    const bool called = std::ranges::any_of(run.board.Tiles(), [](const Tile& tile) {
        return tile.Units() && cards::CountedByCoins(tile.Units()->front()->kind);
    });
    return called && fewer > 0 ? fmt::format("\n雇佣兵会少来{}人", fewer) : "";
}

std::string OnTile(const cards::GameManager& run, const config::Card& card, const Tile& tile) {
    const Kind kind = cards::KindOf(card);
    std::string text = Here(run, card, tile);
    if (cards::HighlightOf(run, card, tile) == Highlight::None) return text;
    for (const Help& help : HelpOf(run, card, tile)) {
        // The tile itself is recognised by its address, not by its content, so a copy of it would
        // be called by its card's name.
        const std::string who = help.to == &tile ? "它" : help.to->Card()->Name;
        if (!help.Words().empty()) text += "\n" + who + help.once;
        // Goes on in the line begun above: a comma joins it to help given once, and without such
        // help it follows the name directly.
        if (!help.yearly.empty()) text += (help.once.empty() ? "每年" : "，每年") + help.yearly;
        if (!help.useless.empty()) text += "\n" + who + help.useless;
    }
    if (kind == Kind::Investment) text += FewerMercenaries(run);
    const bool foretold = tile.foretold && cards::EventOf(run, run.year) == cards::YearEvent::Prophecy;
    if (foretold && tile.Empty() && cards::ComesInTime(run) && !cards::Blesses(run.prophecy.What(), card))
        text += "\n预言帮不上它";
    return text;
}

// He holds such cards, and none of them stands on the board yet. A spire only heals those who defend it.
bool Lacks(const cards::GameManager& run, CardType type) {
    // Takes a pointer so that it serves both the hand and, through Tile::Card, the tiles, where
    // null counts as no card.
    const auto defends = [=](const config::Card* card) {
        return card && cards::TypeOf(*card) == type && cards::KindOf(*card) != Kind::Spire;
    };
    return std::ranges::any_of(run.hand, defends) && std::ranges::none_of(run.board.Tiles(), defends, &Tile::Card);
}

}  // namespace

Advice AdviceOnLand(const cards::GameManager& run) {
    return {"开垦新地", fmt::format("点一块亮起的荒地，它就归你了。还能开{}块。", run.offer.tiles)};
}

Advice AdviceOnHand(const cards::GameManager& run) {
    if (run.cardsPlayed == 0) return {"先安家", "把手里的牌拖到一块草地上"};
    const int kept = run.LastYear() ? 0 : cards::Tables().DicFightBat->CordNumNext;
    // With 7 cards in hand and 3 that may stay, 4 must go; in the last year all 7. The size is
    // made signed first, so that a hand below the allowance gives 0 and not a huge number.
    const int left = std::max(static_cast<int>(run.hand.size()) - kept, 0);
    Advice advice{fmt::format("还要用掉{}张", left),
                  run.LastYear() ? "首领来了：牌全部用完就开战" : "打出或卖掉都算，然后就开战"};
    // Converts wait beside the board, and demons come from their altar.
    if (!run.Units(cards::Side::Player).Empty() || !run.board.Buildings(Kind::DemonAltar).empty()) return advice;
    // Towers shoot, but nobody stops for them.
    if (Lacks(run, CardType::Unit))
        advice.text = "先放部队！没人拦路，敌人会直奔城堡";
    else if (Lacks(run, CardType::Tower))
        advice.text = "还没有人守城！先放塔，敌人会直奔城堡";
    return advice;
}

Advice AdviceOnCard(const cards::GameManager& run, const config::Card& card, const Tile* over) {
    if (over && over->open) return {card.Name, OnTile(run, card, *over)};
    // A tile where the card would be wasted does not count as a place for it, so a card with only
    // such tiles is advised to be sold.
    const bool fits = std::ranges::any_of(run.board.Tiles(), [&](const Tile& tile) {
        const Highlight highlight = cards::HighlightOf(run, card, tile);
        return highlight != Highlight::None && highlight != Highlight::Wasted;
    });
    std::string text = fits ? "拖到亮起的格子上" : "没有地方用得上它，可以卖掉";
    if (cards::CountedByCoins(cards::KindOf(card)))
        text += fmt::format("\n现在的金币能请来{}人",
                            cards::MercenariesKept(run) + cards::MoreByLevel(run, Kind::Mercenary));
    return {card.Name, text};
}
