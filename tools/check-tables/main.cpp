// Checks every table of the game and says what is wrong with it.
//
//     check-tables [Table...]
//
// With table names it shows the faults of these alone.
#include <fmt/format.h>

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <nlohmann/json.hpp>
#include <set>
#include <sstream>

#include "config/check/TableChecker.h"

namespace {

namespace fs = std::filesystem;

// Throws when the file can't be opened; main turns that into exit code 2, so a missing file is not
// mistaken for a fault in a table.
std::string Contents(const fs::path& path) {
    std::ifstream file(path, std::ios::binary);
    if (!file) throw std::runtime_error(fmt::format("{} can't be read", path.string()));
    std::ostringstream text;
    text << file.rdbuf();
    return text.str();
}

// Addresses as the rules write them: HeroIcon[alba], model[guard], effect[spark], sound[click].
std::set<std::string> ArtIn(const fs::path& folder) {
    std::set<std::string> art;
    for (const auto& file : fs::directory_iterator(folder / "atlases")) {
        if (file.path().extension() != ".json") continue;
        const auto atlas = nlohmann::json::parse(Contents(file.path()));
        // The atlas file's name is the kind and its keys are the names: sprite alba in
        // HeroIcon.json becomes HeroIcon[alba].
        for (const auto& [sprite, place] : atlas.at("sprites").items()) {
            art.insert(fmt::format("{}[{}]", file.path().stem().string(), sprite));
        }
    }
    // Only the keys matter here; the recipes behind them are not looked at.
    for (const auto& [kind, list] : {std::pair("model", "puppets.json"), {"effect", "effects.json"}}) {
        const auto made = nlohmann::json::parse(Contents(folder / list));
        for (const auto& [name, recipe] : made.items()) art.insert(fmt::format("{}[{}]", kind, name));
    }
    for (const auto& file : fs::directory_iterator(folder / "sounds")) {
        // The extension is dropped without a look, so two formats of one sound end up as a single
        // address.
        art.insert(fmt::format("sound[{}]", file.path().stem().string()));
    }
    return art;
}

int Check(const std::set<std::string>& only) {
    std::map<std::string, std::string> texts;
    for (const auto& file : fs::directory_iterator(TABLE_FOLDER)) {
        // The file name without extension is the key under which a table's text is handed to the
        // checker.
        if (file.path().extension() == ".json") texts[file.path().stem().string()] = Contents(file.path());
    }
    const std::set<std::string> art = ArtIn(ART_FOLDER);
    const auto result =
        config::CheckTables(config::AllTables(), texts, Contents(fs::path(SOURCE_FOLDER) / "config/rows/rules.txt"),
                            [&](std::string_view address) { return art.contains(std::string(address)); });

    for (const config::Fault& fault : result.faults) {
        // The names filter only what is printed. The summary and the exit code still count the
        // faults of all tables, so a run for one table with no faults returns 1 if another has
        // some.
        if (only.empty() || only.contains(fault.table)) fmt::print("{}\n", fault.Text());
    }
    fmt::print("{} tables, {} rows, {} faults\n", result.tables, result.rows, result.faults.size());
    return result.faults.empty() ? 0 : 1;
}

}  // namespace

// Exit codes: 0 without faults, 1 with faults, 2 when the check itself couldn't be done.
int main(int count, char** arguments) {
    try {
        // Skips the program's own name. Without further arguments the set is empty, which Check
        // takes as no filter.
        return Check({arguments + 1, arguments + count});
    } catch (const std::exception& error) {
        fmt::print(stderr, "check-tables: {}\n", error.what());
        return 2;
    }
}
