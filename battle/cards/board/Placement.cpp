#include "battle/cards/board/Placement.h"

#include "battle/cards/GameManager.h"
#include "battle/cards/board/Growth.h"
#include "battle/cards/board/PlacementBuffs.h"
#include "battle/cards/board/Squads.h"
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
        return castle->Level() < std::min(HighestLevel(run, CardType::Castle), byCards) ? Answer{} : Refuse(kHighest);
    }
    if (tile.Empty()) return {};
    if (tile.Card()->BuildId != card.BuildId) return Refuse("another kind stands here");
    return tile.Card()->Lv < HighestLevel(run, TypeOf(card)) ? Answer{} : Refuse(kHighest);
}

namespace {

bool IsWasted(const GameManager& run, const config::Card& card, const Tile& tile) {
    const Unit* unit = tile.Units() ? tile.Units()->front() : nullptr;
    const Building* building = tile.House();
    switch (KindOf(card)) {
        case Kind::Breeding:
            // Before the fight they are as many as the coins keep.
            return unit && unit->kind == Kind::Mercenary;
        case Kind::Massacre:
            return unit && unit->race != run.setup.king;
        case Kind::Investment:
            // Of those who help others only the altar has numbers of its own: its demon's.
            return building && building->Type() == CardType::Building && building->kind != Kind::DemonAltar;
        default:
            return false;
    }
}

}  // namespace

Highlight HighlightOf(const GameManager& run, const config::Card& card, const Tile& tile) {
    if (!tile.open || !CanPlace(run, card, tile)) return Highlight::None;
    if (IsWasted(run, card, tile)) return Highlight::Wasted;
    if (InstructionOf(card) == Instruction::Consume) return Highlight::Consumed;
    return tile.Empty() || InstructionOf(card) == Instruction::Copy ? Highlight::Free : Highlight::Raised;
}

void Place(GameManager& run, const config::Card& card, Tile& tile) {
    if (IsSpell(card)) return Cast(run, card, tile);
    if (!tile.Empty()) return StackTile(run, tile);
    // Whatever level a card shows, it brings the first.
    const config::Card& row = TypeOf(card) == CardType::Castle ? CastleOf(run.setup.king) : CardRow(KindOf(card));
    if (TypeOf(card) == CardType::Unit) {
        SpawnSquad(run, row, tile);
    } else {
        const Building& building = PlaceBuilding(run, row, tile);
        if (building.Type() != CardType::Building) UseCriticalMark(run, tile);
    }
    run.Sound(row.Audio1);
    // A prophecy looks at its own year only.
    if (tile.foretold && EventOf(run, run.year) == YearEvent::Prophecy) tile.fulfilled = true;
}

int SalePrice(const GameManager& run) {
    const int times = run.laws.Has(Law::Recycling) ? static_cast<int>(Laws::Value(Law::Recycling)) : 1;
    return Tables().DicFightBat->CordSell * times;
}

void CardSold(GameManager& run, const config::Card& card) {
    if (std::exchange(run.laws.wish, false))
        run.hand.insert(run.hand.end(), static_cast<size_t>(run.laws.Count(Law::WishingWell)), &card);
    run.ChangeCoins(SalePrice(run) + run.laws.coinsPerSale);
}

}  // namespace cards
