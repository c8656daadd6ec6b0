/*
 * Leads a run from its first card through the years to its end. GoOn drives it: it ends a finished
 * battle, deals the first hand and starts the next battle once enough cards are played. After a
 * battle the path goes from EndBattle through OfferReward to BeginYear, which starts the year's
 * event, and then to BeginCardUsage; a gambler skips the reward. Each of these steps passes
 * control on itself, and the phase in the run tells GoOn where it stands.
 */
#include "battle/cards/run/Years.h"

#include <cstdlib>

#include "battle/cards/GameManager.h"
#include "battle/cards/board/PlacementBuffs.h"
#include "battle/cards/board/Squads.h"
#include "battle/cards/buildings/Towers.h"
#include "battle/cards/magic/Enchanting.h"
#include "battle/cards/run/CardOffers.h"
#include "battle/cards/run/Interludes.h"

namespace cards {

namespace {

// The castle, units and towers stand as they did before the battle, and all fallen units stand up.
void ClearUp(GameManager& run) {
    for (const auto& unit : run.AllUnits()) {
        // Summoned units and enemies don't outlast the battle.
        if (unit->summoned || unit->side == Side::Enemy) {
            run.Remove(*unit);
            continue;
        }
        unit->dead = false;
        // The effects of the battle are taken off before the healing below, so that it goes by the
        // lasting values.
        unit->stats.EndBattle();
        unit->fight = {};
        RenewArmour(run, *unit);
        unit->HealFully();
    }
    // Only after all removals, so that the squads line up with those who remain.
    for (Tile& tile : run.board.Tiles()) LineUp(tile);
    LineUpGuests(run);
}

void EndBattle(GameManager& run) {
    const bool won = run.lastWon = run.fight->won;
    // Called while the fight still exists, and also when the run ends below.
    if (run.onFightEnd) run.onFightEnd(*run.fight);
    // Also behind the result of a run nothing goes on growing or hangs in the air.
    run.fight->grass.clear();
    MoveMushrooms(run, Building::Mushroom::kJump);
    // Lost hearts are tested before the last year, so a fight without hearts left never counts as
    // a won run.
    if (run.hearts <= 0) return run.End(Result::Lost);
    if (run.LastYear()) return run.End(won ? Result::Won : Result::Lost);

    // The two returns above keep the fight, so it can still be shown behind the result.
    run.fight.reset();
    run.ChangeCoins(Tables().DicFightBat->GoldAdd);
    // Raised before the reward is offered, which is why OfferCard looks at run.year - 1 for its
    // chances.
    ++run.year;
    ClearUp(run);
    run.Happen({.kind = Happening::Kind::Year, .amount = static_cast<float>(run.year)});
    if (run.laws.Has(Law::Gamble))
        BeginYear(run);
    else
        OfferReward(run);
}

// Privileges that let a run begin with a building on one of the tiles.
void BuildByPrivilege(GameManager& run, Perk perk, Kind kind) {
    if (!run.privileges.Has(perk)) return;
    // Needs at least one free tile.
    PlaceBuilding(run, CardRow(kind), *run.dice().Pick(run.board.FreeTiles()));
    run.Sound(CardRow(kind).Audio1);
}

}  // namespace

const config::Scenety& YearRow(int year) {
    const config::Scenety* nearest = nullptr;
    for (const config::Scenety& row : Tables().DicSences) {
        // Years without a row use the nearest one, and on a tie the row listed first: with rows
        // for 1 and 5, year 3 takes the first of them. The table must not be empty.
        if (!nearest || std::abs(row.Wellen - year) < std::abs(nearest->Wellen - year)) nearest = &row;
    }
    return *nearest;
}

YearEvent EventOf(const GameManager& run, int year) {
    // The run's last year is the boss's whatever its row says, and a boss row in an earlier year
    // counts as no event.
    if (year >= run.setup.years) return YearEvent::Boss;
    const auto event = static_cast<YearEvent>(YearRow(year).Event);
    return event == YearEvent::Boss ? YearEvent::Nothing : event;
}

void BeginRun(GameManager& run) {
    const config::FightBat& rules = *Tables().DicFightBat;
    run.hearts = rules.Life;
    const Privileges& has = run.privileges;
    run.coins = has.Has(Perk::RichStart) ? has.Count(Perk::RichStart) : rules.Gold;
    run.prices = {
        .card = rules.SellCost,
        .store = rules.ReShop,
        .laws = rules.ReDecree,
        .reward = rules.ReCost,
        .kings = rules.ReCost,
        .freeRefreshes = has.Count(Perk::ShopRefresh) + has.Count(Perk::Rerolls) + has.Count(Perk::MoreRerolls)};
    // His own people is one of the three from the start.
    run.enemyKings = {run.setup.king};
    for (const int other : run.dice().Different(0, kPeoples - 1, 2))
        run.enemyKings.push_back(other + 1 < run.setup.king ? other + 1 : other + 2);
    // The hand holds nothing but the castle, so it is the first card played; GoOn then deals the
    // real first hand.
    run.hand = {&CastleOf(run.setup.king)};
    BuildByPrivilege(run, Perk::AltarOnce, Kind::DemonAltar);
    BuildByPrivilege(run, Perk::MyceliumOnce, Kind::Mycelium);
}

void BeginYear(GameManager& run) {
    run.offer = {};
    run.prices.payDay = run.laws.Has(Law::Pay);
    // Events with a choice return here, because they call BeginCardUsage themselves when they are
    // over. Prophecies need no choice and go on below.
    switch (EventOf(run, run.year)) {
        case YearEvent::Law:
            return OfferLaws(run);
        case YearEvent::Store:
            return OpenStore(run);
        case YearEvent::Diplomacy:
            return OfferKings(run);
        case YearEvent::Expansion:
            return OfferTiles(run);
        case YearEvent::Prophecy:
            Foretell(run);
            break;
        case YearEvent::Fulfilment:
            Fulfil(run);
            break;
        default:
            break;
    }
    BeginCardUsage(run);
}

void BeginCardUsage(GameManager& run) {
    run.offer = {};
    run.Go(GamePhase::CardUsage);
    if (run.laws.Has(Law::Gamble)) AddGambledCards(run);
    // The exchange empties the reward, so that it reaches the hand once.
    if (run.reward) run.hand.push_back(std::exchange(run.reward, nullptr));
}

void GoOn(GameManager& run) {
    if (run.Outcome() != Result::Running) return;
    if (run.Phase() == GamePhase::Battle && run.fight->Ended()) EndBattle(run);
    // Not an else: EndBattle may have led straight back to card usage, and this call then goes on
    // with it.
    if (run.Phase() != GamePhase::CardUsage) return;
    if (run.hand.empty() && run.cardsPlayed == 1) run.hand = FirstCards(run);
    const int kept = run.LastYear() ? 0 : Tables().DicFightBat->CordNumNext;
    // At least one card besides the castle must have been played. If 2 may be kept, a first hand
    // of 3 starts the battle after one card; in the last year all must be played.
    if (run.cardsPlayed < 2 || static_cast<int>(run.hand.size()) > kept) return;
    run.Go(GamePhase::Battle);
    BeginFight(run);
}

void LoseHeart(GameManager& run) {
    // In the last year one loss takes all hearts. The run doesn't end here but in EndBattle, which
    // tests them.
    run.hearts = run.LastYear() ? 0 : run.hearts - 1;
    run.Happen({.kind = Happening::Kind::Heart});
    run.Sound(run.board.Castle()->card->Audio3);
    run.ChangeCoins(run.privileges.Count(Perk::GoldForHeart));
}

}  // namespace cards
