/*
 * Plays runs from random setups with orders that often can't be done, and gathers in Findings what
 * went wrong and what came up at all. PlayAnything mixes the wild orders of TryAnything with the
 * steps of a Player, who keeps the run moving. Years instead plays a given setup in the ordinary
 * way and returns a hash of the state after each fight, by which two plays can be compared.
 */
#include "tools/play-cards/Proofs.h"

#include <fmt/format.h>

#include "tools/play-cards/Players.h"

namespace cards {

namespace {
constexpr int stages = 80, kings = 5;

void Count(const GameManager& run, Findings& findings) {
    for (const auto& [law, times] : run.laws.All()) findings.laws[law] += times;
    // A perk counts once for a run, whatever its number, while laws above add theirs.
    for (const auto& [perk, times] : run.setup.privileges.All()) ++findings.perks[perk];
}
}  // namespace

Answer TryAnything(GameManager& run, engine::Dice& dice) {
    // The upper bound of the dice is excluded, so places go from 0 to 11, and cells below from -1
    // to kSize, one step beyond the board on either side.
    const auto place = static_cast<size_t>(dice.Int(0, 12));
    const Cell cell{dice.Int(-1, Board::kSize + 1), dice.Int(-1, Board::kSize + 1)};
    Orders& orders = run.orders;
    switch (dice.Int(0, 10)) {
        case 0:
            return orders.PlayCard(place, cell);
        case 1:
            return orders.SellCard(place);
        case 2:
            // Unlike the other orders, this one looks up the tile itself, so the board must have
            // at least 12 tiles.
            return orders.AimCastle(run.board.Tiles()[place].position);
        case 3:
            return orders.ChooseReward(place);
        case 4:
            return orders.ChooseLaw(place);
        case 5:
            return orders.ChooseKing(place);
        case 6:
            return orders.Buy(place);
        case 7:
            return orders.LeaveStore();
        case 8:
            return orders.OpenTile(cell);
        default:
            return orders.Refresh();
    }
}

RunSetup AnySetup(uint32_t seed) {
    engine::Dice dice(seed);
    constexpr int highestCard = 10, frames = 9;
    RunSetup setup = PlainSetup(dice.Int(1, kings + 1), dice.Int(1, stages + 1), seed, dice.Int(1, highestCard + 1));
    const auto& privileges = Tables().DicPrivilege.All();
    // The draws are independent, so the same privilege may come up more than once. Each is put in
    // with 1 or 2.
    for (int frame = 0; frame < frames; ++frame)
        setup.privileges.Put(static_cast<Perk>(dice.Pick(privileges).SkillEffect), dice.Int(1, 3));
    return setup;
}

void PlayAnything(uint32_t seed, Findings& findings) {
    GameManager run(AnySetup(seed));
    engine::Dice dice(seed);
    // One run in four has a random player, the others a sensible one.
    Player player(run, dice.Int(0, 4) == 0 ? Sense::Random : Sense::Sensible, seed);
    run.orders.AutoCastle(dice.Int(0, 2) == 0);
    run.onFightEnd = [&](const Fight& fight) { findings.fights.push_back(fight.seconds); };
    const auto fail = [&](const std::string& what) {
        findings.faults.push_back(
            fmt::format("seed {} year {} phase {}: {}", seed, run.year, static_cast<int>(run.Phase()), what));
    };

    ++findings.runs;
    constexpr int longestYear = 100000;
    for (int year = run.year, steps = 0; run.Outcome() == Result::Running; ++steps) {
        // The exchange returns the year seen last and stores the present one. Steps start again
        // when they differ, so the limit holds for a single year and not for the whole run.
        if (run.year != std::exchange(year, run.year)) steps = 0;
        if (steps > longestYear) return fail("it never ends");
        const bool battle = run.Phase() == GamePhase::Battle;
        if (!battle) ++findings.phases[run.Phase()];
        // A wild order comes about once in 100 steps of a battle, where steps are mere ticks, and
        // once in 3 elsewhere.
        if (dice.Int(0, battle ? 100 : 3) == 0) {
            const uint64_t before = run.StateHash();
            const Answer answer = TryAnything(run, dice);
            ++findings.orders;
            findings.refused += !answer;
            // A refused order must leave the state as it was, which the hash from before it shows.
            // This fault is noted and the run goes on, whereas debts or an endless year stop it.
            if (!answer && run.StateHash() != before) fail("refused, and yet something changed: " + answer.refused);
            // The wild order itself may have ended the run, and then the player must not move any
            // more.
            if (run.Outcome() != Result::Running) break;
        }
        // Players have their favourites; here all laws shall come.
        if (run.Phase() == GamePhase::Law) {
            run.orders.ChooseLaw(static_cast<size_t>(dice.Int(0, static_cast<int>(run.offer.laws.size()))));
            continue;
        }
        // A copy, because the step changes the hand that it is compared with afterwards.
        const std::vector<const config::Card*> hand = run.hand;
        const int played = run.cardsPlayed;
        player.Step();
        if (run.cardsPlayed > played) {
            for (const config::Card* card : hand) {
                // Compares the number of copies, not mere presence, so a card is noticed as played
                // even if another of its kind stays in the hand.
                if (std::ranges::count(run.hand, card) < std::ranges::count(hand, card))
                    ++findings.cards[KindOf(*card)];
            }
        }
        if (run.coins < 0) return fail("debts");
    }
    Count(run, findings);
}

std::vector<uint64_t> Years(const RunSetup& setup) {
    GameManager run(setup);
    std::vector<uint64_t> years;
    run.onFightEnd = [&](const Fight&) { years.push_back(run.StateHash()); };
    run.orders.AutoCastle(true);
    // The player's dice take the setup's seed, so this function brings in no chance of its own.
    Player player(run, Sense::Sensible, setup.seed);
    player.PlayOut();
    return years;
}

}  // namespace cards
