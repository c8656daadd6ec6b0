// Plays whole runs of the card battle and prints, by stage, king and player, how many were won, in which years the
// others were lost, how long the fights were, and what part of the enemies' loss was the castle's doing:
//
//     build/play-cards [RUNS] [STAGE...]
#include <fmt/format.h>

#include <cstdlib>
#include <map>

#include "config/store/BuiltInTables.h"
#include "tools/play-cards/Players.h"

namespace {

using namespace cards;

struct Outcomes {
    int runs = 0, won = 0, hearts = 0, fights = 0;
    double seconds = 0, longest = 0, damage = 0, byCastle = 0;
    std::map<int, int> lostIn;
};

void PlayOne(Outcomes& outcomes, const RunSetup& setup, Sense sense) {
    GameManager run(setup);
    run.onDamage = [&](const Hit& hit, float lost) {
        outcomes.damage += lost;
        if (hit.byBuilding && hit.byBuilding->Type() == CardType::Castle) outcomes.byCastle += lost;
    };
    run.onFightEnd = [&](const Fight& fight) {
        ++outcomes.fights;
        outcomes.seconds += fight.seconds;
        outcomes.longest = std::max(outcomes.longest, fight.seconds);
    };
    Player(run, sense, setup.seed).PlayOut();
    ++outcomes.runs;
    if (run.Outcome() == Result::Won) {
        ++outcomes.won;
        outcomes.hearts += run.hearts;
    } else {
        ++outcomes.lostIn[run.year];
    }
}

void Print(int stage, int king, const char* sense, const Outcomes& outcomes) {
    fmt::print("stage {:2} king {} {:8} won {:3}% stars {:.1f} fight {:4.1f} s longest {:5.1f} castle {:2.0f}% lost in",
               stage, king, sense, 100 * outcomes.won / outcomes.runs,
               static_cast<double>(outcomes.hearts) / std::max(outcomes.won, 1),
               outcomes.seconds / std::max(outcomes.fights, 1), outcomes.longest,
               100 * outcomes.byCastle / std::max(outcomes.damage, 1.0));
    for (const auto& [year, count] : outcomes.lostIn) fmt::print(" {}:{}", year, count);
    fmt::print("\n");
    std::fflush(stdout);
}

}  // namespace

int main(int count, char** arguments) {
    RQFramework::ConfigManager::Instance().Init(
        [](const std::string& table, const auto& arrived) { arrived(config::BuiltInTableText(table)); },
        [](const std::string& faults) {
            if (!faults.empty()) throw std::runtime_error(faults);
        });
    const int runs = count > 1 ? std::atoi(arguments[1]) : 20;
    std::vector<int> stages;
    for (int i = 2; i < count; ++i) stages.push_back(std::atoi(arguments[i]));
    if (stages.empty()) stages = {1, 10, 30, 60, 80};

    constexpr const char* names[] = {"sells", "random", "greedy", "sensible"};
    for (const int stage : stages) {
        for (int king = 1; king <= 5; ++king) {
            for (const Sense sense : {Sense::SellsAll, Sense::Random, Sense::Greedy, Sense::Sensible}) {
                Outcomes outcomes;
                for (int seed = 1; seed <= runs; ++seed)
                    PlayOne(outcomes, PlainSetup(king, stage, static_cast<uint32_t>(seed)), sense);
                Print(stage, king, names[static_cast<size_t>(sense)], outcomes);
            }
        }
    }
}
