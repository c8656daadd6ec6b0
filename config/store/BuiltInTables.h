// The texts of all tables, carried inside the program as they stand in data/. The server reads them from here.
#pragma once

#include <functional>
#include <span>
#include <string_view>

namespace config {

struct BuiltInTable {
    std::string_view name;
    std::string_view text;
};

// By name, in alphabetical order.
std::span<const BuiltInTable> BuiltInTables();

// Throws a TableError when there is no such table.
std::string_view BuiltInTableText(std::string_view name);

// Where a store gets the text of a table; tests have their own.
using TableSource = std::function<std::string_view(std::string_view table)>;

}  // namespace config
