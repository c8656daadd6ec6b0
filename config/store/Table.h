// Tables as the rules read them: all rows in the file's order, found by their key. The key is named where the table is
// declared, `Table<&King::Type> KingDict`, and nothing changes a row once it is loaded.
#pragma once

#include <fmt/format.h>

#include <functional>
#include <string>
#include <string_view>
#include <unordered_map>
#include <utility>
#include <vector>

#include "config/store/ReadRows.h"
#include "engine/base/Random.h"

namespace config {

// The rows that a question found, in the order of the file.
template <class Row>
using Rows = std::vector<const Row*>;

template <class Member>
struct KeyOf;
template <class R, class T>
struct KeyOf<T R::*> {
    using Row = R;
    using Type = T;
};

template <auto Column>
class Table {
public:
    using Row = typename KeyOf<decltype(Column)>::Row;
    using Key = typename KeyOf<decltype(Column)>::Type;

    // Takes the place of all rows. A key given twice is a TableError, and the table stays as it was.
    void Assign(std::vector<Row> rows) {
        std::unordered_map<Key, size_t> places;
        places.reserve(rows.size());
        for (size_t i = 0; i < rows.size(); ++i) {
            const auto [first, isNew] = places.emplace(rows[i].*Column, i);
            if (isNew) continue;
            throw TableError(fmt::format("table {}, row {}: the key {} is that of row {} too", Row::Table, i + 1,
                                         first->first, first->second + 1));
        }
        rows_ = std::move(rows);
        places_ = std::move(places);
    }

    const Row* Find(const Key& key) const {
        const auto place = places_.find(key);
        return place == places_.end() ? nullptr : &rows_[place->second];
    }
    // Throws a TableError when there is no such row.
    const Row& At(const Key& key) const {
        const Row* row = Find(key);
        if (row == nullptr) throw TableError(fmt::format("table {} has no row {}", Row::Table, key));
        return *row;
    }

    auto begin() const { return rows_.begin(); }
    auto end() const { return rows_.end(); }
    size_t size() const { return rows_.size(); }
    bool empty() const { return rows_.empty(); }
    const std::vector<Row>& All() const { return rows_; }

private:
    std::vector<Row> rows_;
    std::unordered_map<Key, size_t> places_;
};

// A table in which several rows belong together, such as the levels of one skill. Groups come in the order in which
// the file first names them.
template <auto Column>
class Groups {
public:
    using Row = typename KeyOf<decltype(Column)>::Row;
    using Key = typename KeyOf<decltype(Column)>::Type;

    void Assign(std::vector<Row> rows) {
        groups_.clear();
        places_.clear();
        for (Row& row : rows) {
            const auto [place, isNew] = places_.emplace(row.*Column, groups_.size());
            if (isNew) groups_.emplace_back(row.*Column, std::vector<Row>());
            groups_[place->second].second.push_back(std::move(row));
        }
    }

    const std::vector<Row>* Find(const Key& key) const {
        const auto place = places_.find(key);
        return place == places_.end() ? nullptr : &groups_[place->second].second;
    }

    // Pairs of a key and its rows.
    auto begin() const { return groups_.begin(); }
    auto end() const { return groups_.end(); }
    size_t size() const { return groups_.size(); }

private:
    std::vector<std::pair<Key, std::vector<Row>>> groups_;
    std::unordered_map<Key, size_t> places_;
};

// A table of which only the first row counts.
template <class R>
class SingleRow {
public:
    using Row = R;

    void Assign(std::vector<Row> rows) {
        if (rows.empty()) throw TableError(fmt::format("table {} has no row", Row::Table));
        row_ = std::move(rows.front());
    }

    const Row* operator->() const { return &row_; }
    const Row& operator*() const { return row_; }

private:
    Row row_;
};

// A table without a key.
template <class R>
class RowList : public std::vector<R> {
public:
    using Row = R;

    void Assign(std::vector<Row> rows) { std::vector<R>::operator=(std::move(rows)); }
};

// One step of loading: the table's name, and what to do with its text.
struct TableLoader {
    std::string_view table;
    std::function<void(std::string_view text)> load;
};

// All fields given are filled from the same table, each with its own key.
template <class Field, class... More>
TableLoader LoadInto(Field& field, More&... more) {
    using Row = typename Field::Row;
    return {Row::Table, [&field, &more...](std::string_view text) {
                std::vector<Row> rows = ReadRows<Row>(text);
                (more.Assign(rows), ...);
                field.Assign(std::move(rows));
            }};
}

// A test for FirstRow and AllRows: Is(&Card::Race, 3, &Card::Lv, 1).
template <class Column, class Value, class... More>
auto Is(Column column, Value value, More... more) {
    return [=](const auto& row) {
        if constexpr (sizeof...(more) == 0) {
            return row.*column == value;
        } else {
            return row.*column == value && Is(more...)(row);
        }
    };
}

// The first row that matches, or none.
template <class List, class Matches>
const typename List::Row* FirstRow(const List& rows, Matches matches) {
    for (const auto& row : rows) {
        if (matches(row)) return &row;
    }
    return nullptr;
}

template <class List, class Matches>
auto AllRows(const List& rows, Matches matches) {
    Rows<typename List::Row> found;
    for (const auto& row : rows) {
        if (matches(row)) found.push_back(&row);
    }
    return found;
}

// Any of them, each as likely. A draw from no rows is a TableError.
template <class Row>
const Row& PickFrom(const Rows<Row>& rows) {
    if (rows.empty()) throw TableError(fmt::format("table {} has no row for this draw", Row::Table));
    return *engine::Random::Pick(rows);
}

}  // namespace config
