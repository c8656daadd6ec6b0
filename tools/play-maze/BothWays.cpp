/*
 * Plays the castle way of a stage and compares it with the maze way. HoldCastle plays one card run
 * and estimates its minutes from fights and thinking time; results of either way go to Add, which
 * sums them by stage and way. Print derives averages and rates from these sums, first by stage and
 * then by groups of ten.
 */
#include "tools/play-maze/BothWays.h"

#include <fmt/format.h>

#include <algorithm>

#include "battle/start/BattleChoice.h"
#include "battle/start/PrepareCardRun.h"
#include "client/player/NetworkPlayerManager.h"
#include "client/player/Privileges.h"
#include "config/client/ConfigManager.h"
#include "config/rules/ItemTexts.h"
#include "config/rules/Stages.h"
#include "engine/base/Text.h"
#include "tools/play-cards/Players.h"

namespace {

// Seconds that somebody who knows the cards needs for one decision, with what is shown before it.
double ThinksFor(cards::GamePhase phase) {
    switch (phase) {
        case cards::GamePhase::CardUsage:
            return 6;  // which card, and where
        case cards::GamePhase::RewardSelection:
            return 7;
        case cards::GamePhase::Store:
            return 12;  // nine cards and their prices
        case cards::GamePhase::Law:
            return 9;
        default:
            return 5;
    }
}
// Until the cards can be played: coins and units come home, the year moves on.
constexpr double betweenYears = 2;

constexpr int gold = 12;  // as an item

// Those that help every deck, around the one that doubles its neighbours.
void GrantPrivileges() {
    // Pairs of frame and privilege, in that order; Put takes them the other way round.
    constexpr std::pair<int, int> choice[] = {{7, 1011}, {2, 1005}, {6, 1006},  {8, 1010}, {12, 1007},
                                              {1, 1008}, {3, 1003}, {11, 1004}, {13, 1009}};
    for (const auto& [frame, privilege] : choice) RQFramework::ChosenPrivileges().Put(privilege, frame);
}

}  // namespace

Played HoldCastle(int stageId, uint32_t seed, bool privileged) {
    PrepareCardRun(stageId);
    // The chosen privileges are shared by the whole program. Without clearing them, those of an
    // earlier run would still hold in one that should have none.
    RQFramework::ChosenPrivileges() = {};
    if (privileged) GrantPrivileges();
    // The setup is made only after the stage is prepared and the privileges are chosen.
    cards::GameManager run(SetupOfRun(seed));
    double seconds = 0;
    // Fights add their own length when they end. The loop below adds thinking time for the other
    // phases, so no time is counted twice.
    run.onFightEnd = [&](const cards::Fight& fight) { seconds += fight.seconds + betweenYears; };
    run.orders.AutoCastle(true);
    cards::Player player(run, cards::Sense::Sensible, seed);
    while (run.Outcome() == cards::Result::Running) {
        // The phase has to be read before the step, which may move the run on to the next one.
        if (run.Phase() != cards::GamePhase::Battle) seconds += ThinksFor(run.Phase());
        player.Step();
    }
    const auto& deck = BattleChoice::Instance().CurCards;
    double levels = 0;
    for (const int card : deck) levels += RQFramework::player().GetPlayerHeroDataByID(card).HeroLv;
    return {run.Stars(), seconds / 60, levels / static_cast<double>(deck.size())};
}

void BothWays::Sum::Add(const Sum& other) {
    tries += other.tries;
    won += other.won;
    stars += other.stars;
    minutes += other.minutes;
    levels += other.levels;
}

void BothWays::Add(int stageId, Way way, const Played& played) {
    // The first stage of the game gets number 1, whatever its id.
    Row& row = stages_[stageId - config::firstStage + 1];
    const config::Migong& stage = RQFramework::ConfigManager::Instance().MigongDict.At(stageId);
    row.energy = stage.Energy;
    // Only the part of the reward before the first # is searched for gold. Without any there, the
    // row keeps what it had, 0 at first.
    for (const auto& [item, count] : EModel::ConfigHelper::DecodeItem2(engine::Split(stage.BossReward, '#').front())) {
        if (item == gold) row.gold = count;
    }
    row.ways[static_cast<int>(way)].Add({1, played.stars > 0, played.stars, played.minutes, played.level});
}

void BothWays::Print(const char* name, int stage, const Row& row) {
    fmt::print("| {}{} |", name, stage);
    for (const Sum& way : row.ways) {
        // At least 1, so that a way never tried or never won prints numbers instead of dividing by
        // zero.
        const double tries = std::max(way.tries, 1), won = std::max(way.won, 1);
        // Level, share won and minutes are averages over all tries, stars over victories. Lost
        // tries count towards the energy: at 6 a try, 10 tries with 4 victories cost 15 for each.
        // Gold is likewise set against the minutes of all tries, won or lost.
        fmt::print(" {:.1f} | {:.0f} | {:.1f} | {:.1f} | {:.0f} | {:.0f} |", way.levels / tries, 100 * way.won / tries,
                   way.minutes / tries, way.stars / won, row.energy * tries / won,
                   row.gold * way.won / std::max(way.minutes, 0.1));
    }
    fmt::print("\n");
}

void BothWays::Print() const {
    fmt::print("\n| stage | maze: level | won % | min | stars | energy a victory | gold a minute "
               "| castle: level | won % | min | stars | energy a victory | gold a minute |\n"
               "|---|---|---|---|---|---|---|---|---|---|---|---|---|\n");
    constexpr int chapter = 10;
    std::map<int, Row> chapters;
    for (const auto& [stage, row] : stages_) {
        Print("", stage, row);
        // Rounds up to the last stage of the ten: 1 to 10 give 10, and 11 gives 20.
        Row& sum = chapters[(stage + chapter - 1) / chapter * chapter];
        // The map runs in ascending order, so energy and gold end up as those of the last stage
        // played in the ten, while the tries are summed.
        sum.energy = row.energy;
        sum.gold = row.gold;
        for (int way = 0; way < 2; ++way) sum.ways[way].Add(row.ways[way]);
    }
    for (const auto& [last, row] : chapters) Print("up to ", last, row);
}
