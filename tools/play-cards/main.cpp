// Plays whole runs of the card battle and prints, by stage, king and player, how many were won, in which years the
// others were lost, how long the fights were, and what part of the enemies' loss was the castle's doing:
//
//     build/play-cards [RUNS] [STAGE...]
//
// Or plays anything at all, 500 times, and prints what must hold in every run and didn't:
//
//     build/play-cards proofs [RUNS]
#include <fmt/format.h>

#include <cstdlib>
#include <map>
#include <string_view>

#include "config/client/ConfigManager.h"
#include "config/store/BuiltInTables.h"
#include "tools/play-cards/Players.h"
#include "tools/play-cards/Proofs.h"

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

template <class Key, class Rows, class KeyOf>
void PrintRare(const char* what, const std::map<Key, int>& uses, const Rows& rows, KeyOf keyOf) {
    constexpr int enough = 50;
    fmt::print("{} used less than {} times:", what, enough);
    for (const auto& row : rows) {
        const auto found = uses.find(static_cast<Key>(keyOf(row)));
        const int times = found == uses.end() ? 0 : found->second;
        if (times < enough) fmt::print(" {} {}", row.Name, times);
    }
    fmt::print("\n");
}

int Prove(int runs) {
    Findings findings;
    for (int seed = 1; seed <= runs; ++seed) PlayAnything(static_cast<uint32_t>(seed), findings);
    auto& fights = findings.fights;
    std::ranges::sort(fights);
    const auto slow = std::ranges::count_if(fights, [](double seconds) { return seconds > Fight::kLongest; });
    fmt::print("{} runs ended; {} of {} tries between were refused\n", findings.runs, findings.refused,
               findings.orders);
    fmt::print("{} battles ended, 99 % within {:.0f} s, the longest after {:.0f} s, {} dragged on\n", fights.size(),
               fights[fights.size() * 99 / 100], fights.back(), slow);

    int same = 0;
    const int compared = std::max(runs / 10, 1);
    for (int seed = 1; seed <= compared; ++seed) {
        const RunSetup setup = AnySetup(static_cast<uint32_t>(seed));
        if (YearsAtSpeed(setup, 1) == YearsAtSpeed(setup, 4))
            ++same;
        else
            findings.faults.push_back(fmt::format("seed {}: another end at four times the speed", seed));
    }
    fmt::print("{} of {} runs the same each year at 1 and 4 times the speed\n", same, compared);

    config::Rows<config::Card> first = config::AllRows(Tables().DicCards, config::Is(&config::Card::Lv, 1));
    std::vector<config::Card> cards;
    for (const config::Card* card : first) cards.push_back(*card);
    PrintRare("cards", findings.cards, cards, [](const auto& card) { return card.BuildId; });
    PrintRare("laws", findings.laws, Tables().DicDecree, [](const auto& law) { return law.Id; });
    PrintRare("privileges", findings.perks, Tables().DicPrivilege, [](const auto& row) { return row.SkillEffect; });
    for (const std::string& fault : findings.faults) fmt::print("FAULT {}\n", fault);
    return findings.faults.empty() ? 0 : 1;
}

}  // namespace

int main(int count, char** arguments) {
    RQFramework::ConfigManager::Instance().Init(
        [](const std::string& table, const auto& arrived) { arrived(config::BuiltInTableText(table)); },
        [](const std::string& faults) {
            if (!faults.empty()) throw std::runtime_error(faults);
        });
    if (count > 1 && std::string_view(arguments[1]) == "proofs")
        return Prove(count > 2 ? std::atoi(arguments[2]) : 500);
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
