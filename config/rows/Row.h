// What makes a class a row of a table: the table's name, and the columns in the order of the file. A column's name is
// the field's name, letter for letter.
//
//     struct Portrait {
//         int TouXiangId = 0;
//         std::string Name;
//
//         TABLE("Portrait", Portrait, TouXiangId, Name)
//     };
#pragma once

#include <string>

#include "engine/base/Fields.h"

// Names each column once. Writing field("Name", &Portrait::Name) for 900 columns would say everything twice.
#define TABLE(name, Row, ...)                     \
    static constexpr const char* Table = name;    \
    static void Fields(auto&& field) {            \
        ROW_EXPAND(ROW_COLUMNS(Row, __VA_ARGS__)) \
    }

#define ROW_COLUMNS(Row, column, ...) \
    field(#column, &Row::column);     \
    __VA_OPT__(ROW_AGAIN ROW_PARENS(Row, __VA_ARGS__))
#define ROW_AGAIN() ROW_COLUMNS
#define ROW_PARENS ()
// Each scan takes one more column. These levels make 85 scans, and the widest table has 50 columns.
#define ROW_EXPAND(...) ROW_EXPAND3(ROW_EXPAND3(ROW_EXPAND3(ROW_EXPAND3(__VA_ARGS__))))
#define ROW_EXPAND3(...) ROW_EXPAND2(ROW_EXPAND2(ROW_EXPAND2(ROW_EXPAND2(__VA_ARGS__))))
#define ROW_EXPAND2(...) ROW_EXPAND1(ROW_EXPAND1(ROW_EXPAND1(ROW_EXPAND1(__VA_ARGS__))))
#define ROW_EXPAND1(...) __VA_ARGS__
