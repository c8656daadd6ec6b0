/*
 * Prints a Markdown table that compares ways to play, with five rows for a stage. PrintRow lets
 * PlayRuns play the same number of runs with each king and merges the outcomes for most columns,
 * while the shares of wins and of castle damage stay separate for each king.
 */
#include <fmt/format.h>
#include <fmt/ranges.h>

#include "tools/play-cards/Outcomes.h"
#include "tools/play-cards/Tables.h"

namespace cards {

namespace {

constexpr int kings = 5;

void PrintRow(int stage, const char* who, const Play& like, int runs) {
    Outcomes all;
    std::vector<int> won, castle;
    for (int king = 1; king <= kings; ++king) {
        Play play = like;
        play.king = king;
        play.stage = stage;
        const Outcomes outcomes = PlayRuns(play, runs);
        won.push_back(static_cast<int>(std::lround(outcomes.Won())));
        // The lower bound of 1 keeps the division defined when no damage was dealt at all.
        castle.push_back(static_cast<int>(std::lround(100 * outcomes.byCastle / std::max(outcomes.damage, 1.0))));
        all.Add(outcomes);
    }
    // The percentile and the longest fight are read by position, so the list must be in order: of
    // 1000 fights, the one at index 990 stands for 99 %.
    std::ranges::sort(all.fights);
    double seconds = 0;
    for (const double fight : all.fights) seconds += fight;
    // The map is ordered by year, so its last entry is the latest year in which a run was lost. It
    // is empty when all were won.
    const int lost = all.runs - all.won, inLast = all.lostIn.empty() ? 0 : all.lostIn.rbegin()->second;
    std::vector<std::string> hearts;
    // Adding half the runs before the whole-number division rounds to the nearest: 7 hearts in 40
    // runs give (700 + 20) / 40 = 18.
    for (const auto& [year, count] : all.heartsLost)
        hearts.push_back(std::to_string((100 * count + all.runs / 2) / all.runs));
    fmt::print("| {} | {} | {:.0f} | {} | {:.1f} | {:.0f}, {:.0f}, {:.0f} | {} | {} of {} | {} |\n", stage, who,
               all.Won(), fmt::join(won, " "), static_cast<double>(all.stars) / std::max(all.won, 1),
               seconds / static_cast<double>(all.fights.size()), all.fights[all.fights.size() * 99 / 100],
               all.fights.back(), fmt::join(castle, " "), inLast, lost, fmt::join(hearts, " "));
    std::fflush(stdout);
}

}  // namespace

void PrintBalance(int runs, const std::vector<int>& stages) {
    fmt::print(
        "| stage | player | won % | with kings 1 to 5 | stars | fight: mean, 99 %, longest s | castle's damage % | "
        "lost "
        "in the latest year | years lost, of 100 runs, year by year |\n|---|---|---|---|---|---|---|---|---|\n");
    for (const int stage : stages) {
        PrintRow(stage, "sells all", {.sense = Sense::SellsAll}, runs);
        PrintRow(stage, "random", {.sense = Sense::Random}, runs);
        PrintRow(stage, "greedy", {.sense = Sense::Greedy}, runs);
        // Empty braces keep the defaults of Play: the sensible player with a firing castle.
        PrintRow(stage, "sensible", {}, runs);
        PrintRow(stage, "sensible, castle silent", {.castleFires = false}, runs);
    }
}

}  // namespace cards
