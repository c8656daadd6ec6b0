// Turns a table's text, a JSON array with an object for each row, into rows. Numbers may stand in quotes and texts
// without them; a column that the row class lacks is passed over, one that the text lacks keeps its 0 or "".
#pragma once

#include <functional>
#include <stdexcept>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

#include "engine/base/Fields.h"

namespace config {

// Something is wrong with a table, or a rule asked it for a row that it lacks. The message names the table.
class TableError : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

// Where a value of the row being read belongs.
using Cell = std::variant<int*, float*, std::string*>;

// Calls beginRow for each object of the text; it makes the row and sets the cells, one for each column.
void ReadCells(std::string_view table, std::string_view text, const std::vector<std::string_view>& columns,
               const std::function<void(std::vector<Cell>& cells)>& beginRow);

template <class Row>
std::vector<std::string_view> ColumnNames() {
    std::vector<std::string_view> names;
    Row::Fields([&](const char* name, auto) { names.push_back(name); });
    return names;
}

template <class Row>
std::vector<Row> ReadRows(std::string_view text) {
    std::vector<Row> rows;
    ReadCells(Row::Table, text, ColumnNames<Row>(), [&](std::vector<Cell>& cells) {
        size_t column = 0;
        engine::ForEachField(rows.emplace_back(), [&](const char*, auto& value) { cells[column++] = &value; });
    });
    return rows;
}

}  // namespace config
