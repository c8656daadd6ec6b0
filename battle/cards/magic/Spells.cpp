/*
 * Decides whether a card may be cast on a tile, and casts it. Cast rolls the card's luck once and
 * hands it on, either as a number of repetitions or, for enchantments, as luck to keep or as more
 * layers. Cast itself asks CanCast only for the universal card, so whoever calls it has to ask
 * first for the others. Cards that destroy the tile read what they need from it before Collapse
 * clears it.
 */
#include "battle/cards/magic/Spells.h"

#include "battle/cards/GameManager.h"
#include "battle/cards/board/Growth.h"
#include "battle/cards/board/PlacementBuffs.h"
#include "battle/cards/board/Squads.h"
#include "battle/cards/magic/Enchanting.h"

namespace cards {

namespace {

Answer ForUnits(const Tile& tile) {
    return tile.Units() ? Answer{} : Refuse("no unit stands here");
}

bool IsCastle(const Tile& tile) {
    return tile.House() && tile.House()->Type() == CardType::Castle;
}

void Collapse(GameManager& run, Tile& tile) {
    // The sound is taken from the tile's card, so it has to come before clearing.
    run.Sound(tile.Card()->Audio6);
    run.Clear(tile);
}

constexpr int kInvestment = 30;

// Its strength goes by how much of the price the player still had.
void Invest(GameManager& run, Tile& tile) {
    // A lucky cast pays again for each repetition: with 40 coins the first takes 30 for the full
    // rate, the second 10 for a third of it, and a further one finds nothing and stops.
    const int paid = InvestmentCost(run);
    if (paid <= 0) return;
    run.ChangeCoins(-paid);
    const float rate = EffectOf(Kind::Investment) * (run.hasReadBooks ? 2 : 1);
    // The privilege is added whole, however little was paid: 12 coins give 0.4 of the rate plus
    // all of it.
    const float share =
        rate * static_cast<float>(paid) / static_cast<float>(kInvestment) + run.privileges.Value(Perk::InvestmentMore);
    if (Building* building = tile.House()) building->stats.AddToAll(Layer::Magic, share);
    for (Unit* unit : tile.Everybody()) unit->ChangeAll(Layer::Magic, share);
}

void Mortgage(GameManager& run, Tile& tile, int times) {
    // Having read the books adds one coin to each. Level 3, cast twice at an effect of 5, then
    // brings 3 * 2 * 6 = 36, and the privilege once on top.
    const int each = static_cast<int>(EffectOf(Kind::Mortgage)) + run.hasReadBooks;
    const int coins = tile.Card()->Lv * times * each;
    Collapse(run, tile);
    run.ChangeCoins(coins + run.privileges.Count(Perk::MortgageMore));
    run.Say("抵押", tile.position);
}

void GiveUp(GameManager& run, Tile& tile, int times) {
    Collapse(run, tile);
    tile.critical = false;
    auto cards = FirstLevels();
    std::erase_if(cards, [](const config::Card* card) { return TypeOf(*card) != CardType::Enchantment; });
    // Every draw picks from the full list, so the same card can come more than once.
    for (int draws = times * static_cast<int>(EffectOf(Kind::Offering)); draws > 0; --draws)
        run.hand.push_back(run.dice().Pick(cards));
}

void Sacrifice(GameManager& run, Tile& tile, int times) {
    // Each repetition raises all neighbours once more, while the sacrificed tile still stands.
    for (; times > 0; --times) {
        for (Tile* next : run.board.Neighbours(tile)) RaiseTile(run, *next);
    }
    Collapse(run, tile);
}

// The luck of a card counts for everybody who ever gets such an enchantment; where there is none to keep, these units
// simply get more layers.
struct Enchantment {
    // Points at the counter on the unit and at the one on the run; without the second, luck turns
    // into layers.
    Kind card;
    int Enchantments::*layers;
    int EnchantmentLuck::*luck;
};
constexpr Enchantment enchantments[] = {
    {Kind::Massacre, &Enchantments::massacre, nullptr},
    {Kind::Vampire, &Enchantments::vampire, nullptr},
    {Kind::SteelArmour, &Enchantments::steelArmour, &EnchantmentLuck::steelArmour},
    {Kind::Alchemy, &Enchantments::alchemy, &EnchantmentLuck::alchemy},
    {Kind::StaticCharge, &Enchantments::staticCharge, &EnchantmentLuck::staticCharge},
    {Kind::Burning, &Enchantments::burning, &EnchantmentLuck::burning},
    {Kind::PoisonBottle, &Enchantments::poisonBottle, &EnchantmentLuck::poisonBottle}};

void Enchant(GameManager& run, Kind card, const Tile& tile, int luck) {
    // The result isn't checked, so each card that reaches the default case of Cast needs a row in
    // the table.
    const auto [_, layers, kept] = *std::ranges::find(enchantments, card, &Enchantment::card);
    // Poison's luck adds up, of the others the last card's counts.
    if (kept) run.luck.*kept = luck + (card == Kind::PoisonBottle ? run.luck.*kept : 0);
    for (Unit* unit : tile.Everybody()) {
        // With a luck of 2, Vampire adds 3 layers, while Burning adds 1 and leaves the 2 on the
        // run. That luck is stored before the loop, so RenewArmour already counts it.
        unit->enchantments.*layers += 1 + (kept ? 0 : luck);
        RenewArmour(run, *unit);
    }
}

}  // namespace

Answer CanCast(const GameManager& run, const config::Card& card, const Tile& tile) {
    if (tile.Empty()) return Refuse("nothing stands here");
    switch (KindOf(card)) {
        case Kind::Universal:
            // Measured against the highest level for this type of card, so the castle may be
            // raised too.
            return tile.Card()->Lv < HighestLevel(run, TypeOf(*tile.Card())) ? Answer{} : Refuse(kHighest);
        case Kind::Sacrifice:
            return IsCastle(tile) ? RefuseAloud("该地块是主城，不能进行摧毁！") : Answer{};
        case Kind::Mortgage:
        case Kind::Offering:
            return IsCastle(tile) ? Refuse("the castle stays") : Answer{};
        case Kind::Investment:
            return run.coins > 0 ? Answer{} : RefuseAloud("金币不足!");
        case Kind::Clone:
            return {};
        default:
            return ForUnits(tile);
    }
}

int InvestmentCost(const GameManager& run) {
    return std::min(kInvestment, run.coins);
}

void Cast(GameManager& run, const config::Card& card, Tile& tile) {
    const Kind kind = KindOf(card);
    const int luck = RollLuck(run, kind), times = 1 + luck;
    run.Sound(card.Audio9);
    run.Happen({.kind = Happening::Kind::Effect, .text = "0_buff", .at = tile.position});
    switch (kind) {
        case Kind::Universal:
            // Asked again before each step, because stacking can bring the tile to its highest
            // level before the luck is used up.
            for (int time = 0; time < times && CanCast(run, card, tile); ++time) StackTile(run, tile);
            break;
        case Kind::Sacrifice:
            Sacrifice(run, tile, times);
            break;
        case Kind::Mortgage:
            Mortgage(run, tile, times);
            break;
        case Kind::Offering:
            GiveUp(run, tile, times);
            break;
        case Kind::Investment:
            for (int time = 0; time < times; ++time) Invest(run, tile);
            // Counted once for the cast, however often luck repeated the payment.
            for (Unit* unit : tile.Everybody()) ++unit->enchantments.investment;
            break;
        case Kind::Clone:
            run.hand.insert(run.hand.end(), static_cast<size_t>(times * static_cast<int>(EffectOf(Kind::Clone))),
                            tile.Card());
            break;
        case Kind::Breeding:
            // Counted before the squad grows, so that copies made of these units carry it as well.
            for (Unit* unit : tile.Everybody()) ++unit->enchantments.breeding;
            GrowSquad(run, tile, times * static_cast<int>(EffectOf(Kind::Breeding)));
            break;
        default:
            Enchant(run, kind, tile, luck);
    }
}

}  // namespace cards
