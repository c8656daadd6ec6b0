/*
 * Chooses cards for the first hand, the rewards, the store and the gambler. Most draws start from
 * the first-level cards of one people, drop what doesn't fit, such as castles, and pick with the
 * run's dice. OfferCard also reads the run's phase, year and current offer, so a caller must set
 * the phase and add the cards to the offer one by one. Enemy peoples are taken in turn from
 * run.enemyKings, which NextEnemyKing shuffles in place.
 */
#include "battle/cards/run/CardOffers.h"

#include <cmath>

#include "battle/cards/GameManager.h"
#include "battle/cards/run/Years.h"
#include "engine/base/Text.h"

namespace cards {

namespace {

using Pool = config::Rows<config::Card>;

bool Fights(const config::Card& card) {
    return TypeOf(card) == CardType::Unit || TypeOf(card) == CardType::Tower;
}

// Early on the player shall get somebody who fights.
Pool Fighters(Pool pool) {
    // A spire is taken out even where its type would pass Fights.
    std::erase_if(pool, [](const config::Card* card) { return !Fights(*card) || KindOf(*card) == Kind::Spire; });
    return pool;
}

bool Rolls(GameManager& run, int percent) {
    // The upper bound of Int is exclusive, so 30 percent holds for the rolls 0 to 29. Above 99 and
    // at 0 or less nothing is rolled at all.
    return percent > 99 || (percent > 0 && run.dice().Int(0, 100) < percent);
}

int NextEnemyKing(GameManager& run) {
    auto& kings = run.enemyKings;
    // The kings come round in shuffled order, each once before any comes again, as long as the
    // list doesn't change. Diplomacy can shorten the list, so the place may lie beyond its end by
    // now. The list must not be empty.
    if (run.nextKing >= kings.size()) run.nextKing = 0;
    if (run.nextKing == 0) run.dice().Shuffle(kings);
    return kings[run.nextKing++];
}

// To the first hand: some add the card that their row names, others any of a kind.
void AddByPrivileges(GameManager& run, std::vector<const config::Card*>& cards) {
    const auto add = [&](Perk perk, const Pool& from) {
        // A perk's value is rounded up to a number of cards, and the same card can be picked more
        // than once.
        const int count = static_cast<int>(std::ceil(run.privileges.Value(perk)));
        for (int card = 0; card < count; ++card) cards.push_back(run.dice().Pick(from));
    };
    const auto named = [&](Perk perk) {
        // The perk's number is also its row in the skill table, whose RoleLv text holds the id of
        // a card.
        const std::string& id = Tables().DicSkEff.At(static_cast<int>(perk)).RoleLv;
        add(perk, {&Tables().DicCards.At(static_cast<int>(engine::ParseInt(id)))});
    };
    const auto ofType = [](CardType type) {
        return config::AllRows(Tables().DicCards,
                               [=](const config::Card& card) { return TypeOf(card) == type && card.Race <= kPeoples; });
    };
    constexpr Kind enchantments[] = {Kind::SteelArmour, Kind::Massacre, Kind::Sacrifice,   Kind::Vampire,
                                     Kind::Alchemy,     Kind::Mortgage, Kind::Investment,  Kind::StaticCharge,
                                     Kind::Burning,     Kind::Breeding, Kind::PoisonBottle};
    Pool any;
    for (const Kind kind : enchantments) any.push_back(&CardRow(kind));

    named(Perk::FarmAtStart);
    named(Perk::ImpAtStart);
    named(Perk::VaultAtStart);
    // This perk draws from cards of the type Enchantment, the next one from the fixed list of
    // kinds above.
    add(Perk::MagicAtStart, ofType(CardType::Enchantment));
    add(Perk::EnchantmentAtStart, any);
    named(Perk::ForestAtStart);
    add(Perk::TowerAtStart, ofType(CardType::Tower));
}

}  // namespace

std::vector<const config::Card*> FirstCards(GameManager& run) {
    const Pool pool = FirstLevels(run.setup.king);
    std::vector<const config::Card*> cards;
    const int count = run.draws.GetCurrentDrawCount();
    for (int card = 0; card < count; ++card) cards.push_back(run.dice().Pick(pool));
    // Tested before privileges add their cards, so a tower from a privilege doesn't count. One
    // random card is replaced and the hand keeps its size. The people must have at least one
    // fighter to pick.
    if (std::ranges::none_of(cards, [](const config::Card* card) { return Fights(*card); }))
        cards[static_cast<size_t>(run.dice().Int(0, count))] = run.dice().Pick(Fighters(pool));
    AddByPrivileges(run, cards);
    return cards;
}

const config::Card* OfferCard(GameManager& run, int slot) {
    int race = run.setup.king;
    // The chances are those of the year that was just fought; before the first battle only his own people comes.
    if (run.year > 1) {
        const config::Scenety& row = YearRow(run.year - 1);
        const int own = engine::ParseInts(row.CardProbability1, '|').at(0);
        // Both rolls must succeed for his own people to stay. With 60 for the year and a list of
        // 100 and 50, slot 0 keeps it in 60 of 100 cases, slot 1 in 30, and slot 2, which has no
        // entry, in 60. After a failed roll the next enemy king may still be his own, since
        // BeginRun puts him into that list too.
        const std::vector<int> stays = engine::ParseInts(row.CardProbability2, '|');
        const auto place = static_cast<size_t>(slot);
        // A place without a chance of its own goes by the year's alone.
        if (!(Rolls(run, own) && (place >= stays.size() || Rolls(run, stays[place])))) race = NextEnemyKing(run);
    }
    Pool pool = FirstLevels(race);
    if (race != run.setup.king)
        std::erase_if(pool, [](const config::Card* card) { return TypeOf(*card) == CardType::Castle; });
    const auto& offered = run.offer.cards;
    // The last place of an early reward makes up for the first two when neither holds a fighter.
    // The phase is tested because AddGambledCards also asks for slot 2, outside a reward.
    if (slot == 2 && run.cardsPlayed < 4 && run.Phase() == GamePhase::RewardSelection &&
        std::ranges::none_of(offered, [](const auto& goods) { return Fights(*goods.card); })) {
        // Where the people has no fighters, the whole pool stays in use.
        if (Pool fighters = Fighters(pool); !fighters.empty()) pool = std::move(fighters);
    }
    return pool.empty() ? nullptr : run.dice().Pick(pool);
}

std::vector<const config::Card*> DrawOthers(GameManager& run, int people, const std::vector<const config::Card*>& last,
                                            int count) {
    Pool pool = FirstLevels(people);
    std::erase_if(pool, [](const config::Card* card) { return TypeOf(*card) == CardType::Castle; });
    run.dice().Shuffle(pool);
    // The partition keeps the shuffled order within both groups and puts the cards not in last
    // first, so the cut below drops repeats before new ones. With ten cards, nine of them in last
    // and a count of 9, the new one and eight old ones remain.
    std::ranges::stable_partition(pool, [&](const config::Card* card) { return std::ranges::count(last, card) == 0; });
    pool.resize(std::min(pool.size(), static_cast<size_t>(count)));
    // Shuffled again, or the repeats would stand at the end.
    run.dice().Shuffle(pool);
    return pool;
}

std::vector<const config::Card*> RandomCard(GameManager& run, const std::vector<const config::Card*>& last) {
    return DrawOthers(run, run.setup.king, last, 3);
}

int RandomRace(GameManager& run) {
    const Building* castle = run.board.Castle();
    const int race = run.dice().Int(1, 4);
    // Rolls a second time when the castle's people came up, and keeps that result. If the castle
    // is of peoples 1 to 3, its own comes in 1 of 9 cases and the others in 4 of 9 each. Without a
    // castle all three are equally likely.
    return castle && castle->card->Race == race ? run.dice().Int(1, 4) : race;
}

void AddGambledCards(GameManager& run) {
    for (int card = run.laws.Count(Law::Gamble); card > 0; --card) {
        // Each card is drawn as for a random place of a reward, with that place's chances, and
        // goes straight to the hand. A draw that finds nothing is skipped.
        if (const config::Card* drawn = OfferCard(run, run.dice().Int(0, 3))) run.hand.push_back(drawn);
    }
}

}  // namespace cards
