/*
 * Measures how long ticks and whole runs take and how much memory the process holds, and prints it
 * as a Markdown table. Single ticks are timed in a staged battle with a fixed number of units that
 * hardly die, whole runs by playing them as the other tables do. Memory is read after each of two
 * equal batches of runs, so that steady growth shows up as a difference.
 */
#include <fmt/format.h>

#include <chrono>
#include <fstream>

#include "tools/play-cards/Outcomes.h"
#include "tools/play-cards/Tables.h"

namespace cards {

namespace {

// Starts when it is made. The steady clock doesn't jump when the system time is set.
class Watch {
public:
    double Milliseconds() const {
        return std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start_).count();
    }

private:
    std::chrono::steady_clock::time_point start_ = std::chrono::steady_clock::now();
};

// Of this process; 0 where the system doesn't tell.
double Megabytes() {
    // The second number is the resident memory in pages, taken as 4096 bytes: 256 pages make 1 MB.
    // If the file can't be opened, nothing is written and the zeros remain.
    size_t total = 0, used = 0;
    std::ifstream("/proc/self/statm") >> total >> used;
    return static_cast<double>(used) * 4096 / (1 << 20);
}

// Half of them on each side, all kinds together, and none falls.
double TickWith(int units) {
    GameManager run(PlainSetup(1, 1, 1));
    Player player(run, Sense::Sensible, 1);
    run.orders.AutoCastle(true);
    while (run.Phase() != GamePhase::Battle) player.Step();
    const auto roles =
        config::AllRows(Tables().DicRole, [](const config::Role& role) { return role.Race <= 5 && role.Type < 4; });
    while (run.fight->stage != Fight::Stage::Fighting) run.Tick();
    for (int i = 0; i < units; ++i) {
        const Side side = i % 2 ? Side::Enemy : Side::Player;
        const config::Role& role = *roles[static_cast<size_t>(i) % roles.size()];
        const float x = i % 2 ? -1 : -3;
        Unit& unit = run.AddUnit(side, role, CardOf(role), {x, static_cast<float>(i % 37) * 0.1f - 4});
        // The health must be raised before healing, so that HealFully fills up to the new maximum.
        unit.stats.Set(Layer::Factor, Stat::Hp, 1e6f);
        unit.HealFully();
    }
    constexpr int ticks = 300;
    const Watch watch;
    // The clock covers these 300 ticks and not the setup. The result is their mean.
    for (int tick = 0; tick < ticks; ++tick) run.Tick();
    return watch.Milliseconds() / ticks;
}

}  // namespace

void PrintSpeed() {
    fmt::print("| what | measured |\n|---|---|\n");
    for (const int units : {300, 1000}) fmt::print("| tick with {} units | {:.3f} ms |\n", units, TickWith(units));
    constexpr int longStage = 80;
    const Watch watch;
    const Outcomes long20 = PlayRuns({.stage = longStage}, 20);
    fmt::print("| a run of 20 years, mean of 20 | {:.1f} ms |\n", watch.Milliseconds() / long20.runs);
    const double before = Megabytes();
    // The outcomes don't matter here: these runs only show whether memory grows beyond what the
    // first 20 needed.
    PlayRuns({.stage = longStage}, 20);
    fmt::print("| memory after 20 runs, after 40 | {:.1f}, {:.1f} MB |\n", before, Megabytes());
}

}  // namespace cards
