// Every table of the game with its columns, for those who look at all of them alike. Game code includes the row class
// it needs instead.
#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace config {

struct TableShape {
    struct Column {
        std::string name;
        bool isText;
    };

    std::string name;
    std::vector<Column> columns;
    // Reads the text as the game will, which throws a TableError if that fails.
    void (*read)(std::string_view text);
};

const std::vector<TableShape>& AllTables();

}  // namespace config
