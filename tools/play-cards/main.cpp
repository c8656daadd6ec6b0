// Plays whole runs of the card battle and prints what came of them, in tables:
//
//     build/play-cards [RUNS] [STAGE...]          who wins how often, how long fights are, when hearts are lost
//     build/play-cards worth [RUNS] [STAGE...]    what each card and law has to do with it
//     build/play-cards speed                      how long ticks and runs take, and whether memory grows
//     build/play-cards proofs [RUNS]              plays anything at all, and prints what must hold and didn't
#include <fmt/format.h>

#include <map>
#include <string_view>

#include "config/client/ConfigManager.h"
#include "config/store/BuiltInTables.h"
#include "engine/base/Text.h"
#include "tools/play-cards/Proofs.h"
#include "tools/play-cards/Tables.h"

namespace {

using namespace cards;

// Goes through the table's rows rather than the counts, since what was never used has no entry in
// the map and would be missed. Such a row is printed with 0.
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

// Returns the exit code: 0 when no fault was found, otherwise 1, so that a script can tell.
int Prove(int runs) {
    Findings findings;
    // The seeds are simply 1 to the number of runs, so a run that fails can be repeated by its
    // seed.
    for (int seed = 1; seed <= runs; ++seed) PlayAnything(static_cast<uint32_t>(seed), findings);
    auto& fights = findings.fights;
    // The percentile and the longest battle below are read by position, which needs the durations
    // in ascending order.
    std::ranges::sort(fights);
    const auto slow = std::ranges::count_if(fights, [](double seconds) { return seconds > Fight::kLongest; });
    fmt::print("{} runs ended; {} of {} tries between were refused\n", findings.runs, findings.refused,
               findings.orders);
    // With 1000 battles the 99 % mark is the entry at index 990.
    fmt::print("{} battles ended, 99 % within {:.0f} s, the longest after {:.0f} s, {} dragged on\n", fights.size(),
               fights[fights.size() * 99 / 100], fights.back(), slow);

    int same = 0;
    // Playing everything twice takes time, so a tenth must do: 50 of 500 runs, and at least one
    // when there are fewer than ten.
    const int compared = std::max(runs / 10, 1);
    for (int seed = 1; seed <= compared; ++seed) {
        const RunSetup setup = AnySetup(static_cast<uint32_t>(seed));
        // The same setup is played out twice, and the states after each battle are compared, not
        // just the result. A single year that differs is a fault.
        if (Years(setup) == Years(setup))
            ++same;
        else
            findings.faults.push_back(fmt::format("seed {}: another end the second time", seed));
    }
    fmt::print("{} of {} runs the same each year when they are played again\n", same, compared);

    config::Rows<config::Card> first = config::AllRows(Tables().DicCards, config::Is(&config::Card::Lv, 1));
    std::vector<config::Card> cards;
    // The filtered rows are pointers, while PrintRare reads its rows as values. Hence the copies.
    for (const config::Card* card : first) cards.push_back(*card);
    PrintRare("cards", findings.cards, cards, [](const auto& card) { return card.BuildId; });
    PrintRare("laws", findings.laws, Tables().DicDecree, [](const auto& law) { return law.Id; });
    PrintRare("privileges", findings.perks, Tables().DicPrivilege, [](const auto& row) { return row.SkillEffect; });
    for (const std::string& fault : findings.faults) fmt::print("FAULT {}\n", fault);
    return findings.faults.empty() ? 0 : 1;
}

}  // namespace

int main(int count, char** arguments) {
    // The tables are needed by everything below, so they are loaded first, from the built-in
    // texts. Faults in them end the program by an exception before a run starts.
    RQFramework::ConfigManager::Instance().Init(
        [](const std::string& table, const auto& arrived) { arrived(config::BuiltInTableText(table)); },
        [](const std::string& faults) {
            if (!faults.empty()) throw std::runtime_error(faults);
        });
    std::vector<std::string_view> words(arguments + 1, arguments + count);
    // Removes the word only when it matches, so that numbers alone are left for parsing
    // afterwards.
    const auto asks = [&](std::string_view what) {
        if (words.empty() || words.front() != what) return false;
        words.erase(words.begin());
        return true;
    };
    // Both are asked before anything is parsed. Were both words given in this order, the proofs
    // would win, as they are checked first below.
    const bool worth = asks("worth"), proofs = asks("proofs");
    if (asks("speed")) {
        PrintSpeed();
        return 0;
    }
    std::vector<int> numbers;
    for (const std::string_view word : words) numbers.push_back(engine::ParseInt(word));
    // The first number is the count of runs, the rest are stages: "200 10 30" plays 200 runs on
    // stages 10 and 30. Without numbers each mode has its own default.
    const auto runs = [&](int usual) { return numbers.empty() ? usual : numbers.front(); };
    if (proofs) return Prove(runs(500));
    // Skipping the first number of an empty list would step past its end.
    std::vector<int> stages(numbers.begin() + (numbers.empty() ? 0 : 1), numbers.end());
    if (worth) {
        PrintWorth(runs(100), stages.empty() ? std::vector{30} : stages);
    } else {
        PrintBalance(runs(300), stages.empty() ? std::vector{1, 10, 30, 60, 80} : stages);
    }
}
