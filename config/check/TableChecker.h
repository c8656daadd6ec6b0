// Finds what is wrong with the tables before a player does: rows that a rule would look for in vain, cells it could
// not read, pictures that do not exist. What must hold is written in config/rows/rules.txt, a line for each rule.
#pragma once

#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "config/check/AllTables.h"

namespace config {

struct Fault {
    std::string table;
    // The row's key, or its place in the file as "#3" when it has none.
    std::string row;
    std::string column;
    std::string reason;

    std::string Text() const;
};

struct CheckResult {
    size_t tables = 0;
    size_t rows = 0;
    std::vector<Fault> faults;
};

// texts: the tables by name. A rule that names an unknown column, or makes no sense, throws std::invalid_argument.
CheckResult CheckTables(const std::vector<TableShape>& tables, const std::map<std::string, std::string>& texts,
                        std::string_view rules, const std::function<bool(std::string_view address)>& hasArt);

}  // namespace config
