/*
 * Decides whether a card may go on a tile, how the board shows that, and what the card does once
 * it is put down. Spells are handed over to their own functions first; other cards either start
 * something on an empty tile or raise what stands there. HighlightOf combines CanPlace with
 * WhyWasted, while Place tests nothing again and counts on CanPlace having agreed. Selling is
 * settled here too.
 */
#include "battle/cards/board/Placement.h"

#include "battle/cards/GameManager.h"
#include "battle/cards/board/Growth.h"
#include "battle/cards/board/PlacementBuffs.h"
#include "battle/cards/board/Riding.h"
#include "battle/cards/board/Squads.h"
#include "battle/cards/magic/Enchanting.h"
#include "battle/cards/magic/Spells.h"
#include "battle/cards/run/Years.h"

namespace cards {

Answer CanPlace(const GameManager& run, const config::Card& card, const Tile& tile) {
    if (IsSpell(card)) return CanCast(run, card, tile);
    if (TypeOf(card) == CardType::Castle) {
        // Any people's castle card raises the king's own.
        const Building* castle = run.board.Castle();
        if (!castle) return tile.Empty() ? Answer{} : Refuse("something stands here");
        if (&castle->tile != &tile) return Refuse("the castle stands elsewhere");
        // These cards raise it to 5 at the most; with the privilege it gets higher by other magic.
        constexpr int byCards = 5;
        // The lower limit wins: a castle that may rise to 6 still refuses a card at 5, and one
        // limited to 3 refuses it at 3.
        return castle->Level() < std::min(HighestLevel(run, CardType::Castle), byCards) ? Answer{} : Refuse(kHighest);
    }
    if (tile.Empty()) return {};
    if (tile.Card()->BuildId != card.BuildId) return Refuse("another kind stands here");
    return tile.Card()->Lv < HighestLevel(run, TypeOf(card)) ? Answer{} : Refuse(kHighest);
}

namespace {

// Judged by the squad's first unit. A case that breaks goes on to the question about riders at the
// end, while one that returns has its final answer.
const char* WhyWasted(const GameManager& run, Kind card, const Tile& tile, const Unit& unit) {
    const int fire = unit.enchantments.burning;
    switch (card) {
        case Kind::Breeding:
            return CountedByCoins(unit.kind) ? "雇佣兵的人数只看金币" : nullptr;
        case Kind::Massacre:
            return unit.race != run.setup.king ? "只有本族部队会炸开" : nullptr;
        case Kind::Vampire:
            return unit.MaxHp() <= 1 ? "他们只有1点生命，没有血可回" : nullptr;
        case Kind::Burning:
            // Compares the fire of one more enchantment with that of the present number, so the
            // same card can be useful at first and wasted later.
            if (unit.kind == Kind::Warlock && FireOf(fire + 1) < FireOf(fire)) return "术士着了火，溅射反而变弱";
            break;
        case Kind::PoisonBottle:
            if (Bursts(unit.kind)) return "他们一炸就完，来不及下毒";
            break;
        case Kind::Alchemy:
        case Kind::StaticCharge:
            break;
        default:
            return nullptr;
    }
    // Those on a boar leave the fighting to it.
    return AllPaired(run, tile, &Pair::rider) ? "他们都骑着野猪，只有野猪的附魔管用" : nullptr;
}

}  // namespace

const char* WhyWasted(const GameManager& run, const config::Card& card, const Tile& tile) {
    // Needs at least one unit in the squad, since the first is taken without asking.
    if (tile.Units()) return WhyWasted(run, KindOf(card), tile, *tile.Units()->front());
    // Of those who help others only the altar has numbers of its own: its demon's.
    const Building* building = tile.House();
    const bool hasNone = building && building->Type() == CardType::Building && building->kind != Kind::DemonAltar;
    return KindOf(card) == Kind::Investment && hasNone ? "投给它没有用" : nullptr;
}

Highlight HighlightOf(const GameManager& run, const config::Card& card, const Tile& tile) {
    // The open flag is tested here because CanPlace leaves it out.
    if (!tile.open || !CanPlace(run, card, tile)) return Highlight::None;
    if (WhyWasted(run, card, tile)) return Highlight::Wasted;
    if (InstructionOf(card) == Instruction::Consume) return Highlight::Consumed;
    // A copying card is shown as on free ground even where a squad stands, so this test has to
    // come before Raised is chosen.
    return tile.Empty() || InstructionOf(card) == Instruction::Copy ? Highlight::Free : Highlight::Raised;
}

void Place(GameManager& run, const config::Card& card, Tile& tile) {
    if (IsSpell(card)) return Cast(run, card, tile);
    // The card's own level plays no part here either: what stands there rises by one, whatever
    // level the card shows.
    if (!tile.Empty()) return StackTile(run, tile);
    // Whatever level a card shows, it brings the first.
    const config::Card& row = TypeOf(card) == CardType::Castle ? CastleOf(run.setup.king) : CardRow(KindOf(card));
    if (TypeOf(card) == CardType::Unit) {
        SpawnSquad(run, row, tile);
    } else {
        const Building& building = PlaceBuilding(run, row, tile);
        // Effect buildings leave the mark for whoever comes later. Units don't appear here because
        // SpawnSquad uses the mark itself.
        if (building.Type() != CardType::Building) UseCriticalMark(run, tile);
    }
    run.Sound(row.Audio1);
    // A prophecy looks at its own year only.
    if (tile.foretold && EventOf(run, run.year) == YearEvent::Prophecy) tile.fulfilled = true;
}

int SalePrice(const GameManager& run) {
    // The law's value replaces the factor 1 rather than adding to it: with a value of 2 a card
    // sells for twice CordSell.
    const int times = run.laws.Has(Law::Recycling) ? static_cast<int>(Laws::Value(Law::Recycling)) : 1;
    return Tables().DicFightBat->CordSell * times;
}

void CardSold(GameManager& run, const config::Card& card) {
    // Reading the wish also clears it, so one sale uses it up. The sold card then comes back to
    // the end of the hand as often as the law counts.
    if (std::exchange(run.laws.wish, false))
        run.hand.insert(run.hand.end(), static_cast<size_t>(run.laws.Count(Law::WishingWell)), &card);
    run.ChangeCoins(SalePrice(run) + run.laws.coinsPerSale);
}

}  // namespace cards
