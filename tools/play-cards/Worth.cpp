/*
 * Finds out what a card or a law contributes by playing the same runs with and without it and
 * comparing the share won. For cards, the player who plays as usual is set against one who sells
 * that card. For laws, one who always takes it is set against one who never does. Differences are
 * printed in percentage points, best first.
 */
#include <fmt/format.h>

#include "tools/play-cards/Outcomes.h"
#include "tools/play-cards/Tables.h"

namespace cards {

namespace {

constexpr int kings = 5;

// The play is taken by value, so setting the king leaves the caller's alone. With five kings, 100
// runs mean 500 games.
Outcomes WithAllKings(Play play, int runs) {
    Outcomes all;
    for (play.king = 1; play.king <= kings; ++play.king) all.Add(PlayRuns(play, runs));
    return all;
}

struct Worth {
    std::string name;
    float points;
};
void PrintWorths(const char* title, std::vector<Worth> worths) {
    std::ranges::sort(worths, std::greater(), &Worth::points);
    fmt::print("{}:", title);
    for (const Worth& worth : worths) fmt::print(" {} {:+.1f}", worth.name, worth.points);
    fmt::print("\n\n");
    // Each table takes many runs to work out, so it is shown at once even when the output goes to
    // a pipe.
    std::fflush(stdout);
}

void PrintCards(int stage, int runs) {
    const float usual = WithAllKings({.stage = stage}, runs).Won();
    std::vector<Worth> worths;
    for (const config::Card& card : Tables().DicCards) {
        // Rows above level 1 are left out, so higher levels aren't tested as cards of their own.
        if (card.Lv != 1 || TypeOf(card) == CardType::Castle) continue;
        const auto without = [&](Player& player) { player.sells = {KindOf(card)}; };
        // Positive means the card helps: 55 % won as usual and 50 % without it give +5.0.
        worths.push_back({card.Name, usual - WithAllKings({.stage = stage, .prepare = without}, runs).Won()});
    }
    PrintWorths(fmt::format("Stage {}, {:.0f} % won; points lost by who always sells a card", stage, usual).c_str(),
                worths);
}

// Of the runs in which it was on offer, as it is taken each time or never.
void PrintLaws(int stage, int runs) {
    std::vector<Worth> worths;
    for (const config::Decree& row : Tables().DicDecree) {
        float won[2] = {};
        int offered = 0;
        for (const bool takes : {false, true}) {
            int count = 0, wins = 0;
            for (int king = 1; king <= kings; ++king) {
                for (int seed = 1; seed <= runs; ++seed) {
                    // Setup and player get the same seeds whether the law is taken or not, so the
                    // two shares come from like runs.
                    GameManager run(PlainSetup(king, stage, static_cast<uint32_t>(seed), CardLevelAt(stage)));
                    Player player(run, Sense::Sensible, static_cast<uint32_t>(seed));
                    player.law = static_cast<Law>(row.Id);
                    player.takesLaw = takes;
                    player.PlayOut();
                    // Runs that never offered the law say nothing about it, and would draw both
                    // shares together.
                    if (player.lawOffers == 0) continue;
                    ++count;
                    wins += run.Outcome() == Result::Won;
                }
            }
            // The flag serves as the index: 0 for never, 1 for each time. With no run counted, the
            // divisor 1 gives 0 instead of a division by zero.
            won[takes] = 100.0f * static_cast<float>(wins) / static_cast<float>(std::max(count, 1));
            offered = count;
        }
        // The number comes from the second pass, in which the law is taken. A law it never met
        // gets no entry.
        if (offered > 0) worths.push_back({row.Name, won[1] - won[0]});
    }
    PrintWorths(fmt::format("Stage {}; points won by who takes a law wherever he can", stage).c_str(), worths);
}

}  // namespace

void PrintWorth(int runs, const std::vector<int>& stages) {
    for (const int stage : stages) {
        PrintCards(stage, runs);
        PrintLaws(stage, runs);
    }
}

}  // namespace cards
