/*
 * Looks a table's text up by walking the list from its start; a name must match exactly, letter
 * case included.
 */
#include "config/store/BuiltInTables.h"

#include <fmt/format.h>

#include "config/store/ReadRows.h"

namespace config {

std::string_view BuiltInTableText(std::string_view name) {
    for (const BuiltInTable& table : BuiltInTables()) {
        if (table.name == name) return table.text;
    }
    throw TableError(fmt::format("there is no table {}", name));
}

}  // namespace config
