/*
 * Checks the texts of all tables against the row classes and a list of rules. Checker first reads
 * each text into a Sheet of plain strings, then goes through the rules twice: once for names and
 * keys, once to apply them. What is wrong in a table is collected as a fault and the work goes on,
 * but a rule that can't be understood throws and ends the check. Reading must come before the
 * rules, since they look up rows in any of the sheets.
 */
#include "config/check/TableChecker.h"

#include <fmt/format.h>

#include <algorithm>
#include <nlohmann/json.hpp>
#include <optional>
#include <set>
#include <stdexcept>
#include <unordered_set>

#include "config/check/CellPattern.h"
#include "config/store/ReadRows.h"
#include "engine/base/Text.h"

namespace config {
namespace {

using engine::Split;

// A table whose cells are all texts, in the order of the row class.
struct Sheet {
    // Points into the list given to Checker, which must outlive the sheet.
    const TableShape* shape = nullptr;
    // One string for each column of the shape, in the same order, so a column's index serves for
    // both.
    std::vector<std::vector<std::string>> rows;
    // The column that names the rows, set by the table's first key rule with a single column.
    std::optional<size_t> key;
    // The distinct values of a column, gathered when it is first searched.
    std::map<size_t, std::unordered_set<std::string>> values;

    size_t Column(std::string_view name) const {
        for (size_t i = 0; i < shape->columns.size(); ++i) {
            if (shape->columns[i].name == name) return i;
        }
        throw std::invalid_argument(fmt::format("table {} has no column {}", shape->name, name));
    }

    // Without a key, rows are named by their place counted from 1: the third is "#3".
    std::string RowName(size_t row) const { return key ? rows[row][*key] : fmt::format("#{}", row + 1); }

    // The set is filled once and not renewed, so the rows must be complete before the first call.
    bool Holds(size_t column, std::string_view value) {
        auto [known, isNew] = values.try_emplace(column);
        if (isNew) {
            for (const auto& row : rows) known->second.insert(row[column]);
        }
        return known->second.contains(std::string(value));
    }
};

// The words are views into the given text. Apply counts on that when it works out where a name
// ends.
std::vector<std::string_view> Words(std::string_view text) {
    std::vector<std::string_view> words = Split(text, ' ');
    std::erase(words, "");
    return words;
}

// Also drops a carriage return at the end, so rules with Windows line ends read the same.
std::string_view Trimmed(std::string_view text) {
    const size_t begin = text.find_first_not_of(' ');
    return begin == std::string_view::npos ? "" : text.substr(begin, text.find_last_not_of(" \r") - begin + 1);
}

class Checker {
public:
    Checker(const std::vector<TableShape>& tables, const std::function<bool(std::string_view)>& hasArt) {
        // Each known table gets its sheet here, before any text is read, so a rule may name a
        // table whose text is missing.
        for (const TableShape& shape : tables) sheets_[shape.name].shape = &shape;
        context_.hasArt = hasArt;
        // The function holds this, so a Checker must stay where it was built and not be copied or
        // moved.
        context_.hasRow = [this](std::string_view table, std::string_view column, std::string_view value) {
            Sheet& sheet = SheetOf(table);
            if (column.empty() && !sheet.key) throw std::invalid_argument(fmt::format("table {} has no key", table));
            return sheet.Holds(column.empty() ? *sheet.key : sheet.Column(column), value);
        };
    }

    // Compares in both directions: texts that no table wants, and tables that got no text. The
    // latter keep an empty sheet and still count as tables in the result.
    void Read(const std::map<std::string, std::string>& texts) {
        for (const auto& [name, text] : texts) {
            if (!sheets_.contains(name)) Add(name, "", "", "there is no such table in the game");
        }
        for (auto& [name, sheet] : sheets_) {
            const auto text = texts.find(name);
            if (text == texts.end()) {
                Add(name, "", "", "the table is missing");
            } else {
                ReadSheet(sheet, text->second);
                result_.rows += sheet.rows.size();
            }
        }
        result_.tables = sheets_.size();
    }

    void Apply(std::string_view rules) {
        // Keys and names first, so that the other rules may stand in any order.
        ForEachRule(rules, [this](std::string_view line, const auto& words) {
            if (words[0] == "let") {
                // The words are views into the line, so the distance between the two pointers is
                // where the name starts. For "let Lv 1..99" end is 6, and the rest, trimmed, is
                // the pattern.
                const size_t end = static_cast<size_t>(words[1].data() - line.data()) + words[1].size();
                context_.named[std::string(words[1])] = Trimmed(line.substr(end));
            } else if (words[0] == "key") {
                const auto [sheet, columns] = TableAndColumns(words[1], '+');
                // A key of several columns is still checked for doubles later, but can't be used
                // to look up a row. The first single column stays.
                if (columns.size() == 1 && !sheet->key) sheet->key = columns[0];
            }
        });
        ForEachRule(rules, [this](std::string_view line, const auto& words) {
            // Key rules are run here again, this time to look for doubles.
            if (words[0] != "let") ApplyLine(line);
        });
    }

    CheckResult Take() { return std::move(result_); }

private:
    using Columns = std::vector<size_t>;

    // Skips empty lines and comments, and puts the text of the rule in front of the message when
    // it can't be understood.
    template <class Use>
    static void ForEachRule(std::string_view rules, Use use) {
        for (std::string_view line : Split(rules, '\n')) {
            line = Trimmed(line);
            if (line.empty() || line.starts_with("//")) continue;
            try {
                const auto words = Words(line);
                if (words.size() < 2) throw std::invalid_argument("it says nothing");
                use(line, words);
            } catch (const std::invalid_argument& error) {
                throw std::invalid_argument(fmt::format("rule \"{}\": {}", line, error.what()));
            }
        }
    }

    Sheet& SheetOf(std::string_view table) {
        const auto sheet = sheets_.find(table);
        if (sheet == sheets_.end()) throw std::invalid_argument(fmt::format("there is no table {}", table));
        return sheet->second;
    }

    // "Card.Race+Lv"
    std::pair<Sheet*, Columns> TableAndColumns(std::string_view text, char separator) {
        const size_t dot = text.find('.');
        Sheet& sheet = SheetOf(text.substr(0, dot));
        Columns columns;
        if (dot == std::string_view::npos) return {&sheet, columns};
        for (std::string_view name : Split(text.substr(dot + 1), separator)) columns.push_back(sheet.Column(name));
        return {&sheet, columns};
    }

    void Add(std::string_view table, std::string row, std::string_view column, std::string reason) {
        result_.faults.push_back({std::string(table), std::move(row), std::string(column), std::move(reason)});
    }

    void ReadSheet(Sheet& sheet, const std::string& text) {
        const TableShape& shape = *sheet.shape;
        try {
            // Tried with the game's own reader first. If that fails, the table gets this one fault
            // and no rows, so rules that look for a row in it will find none.
            shape.read(text);
        } catch (const TableError& error) {
            Add(shape.name, "", "", error.what());
            return;
        }
        for (const auto& object : nlohmann::json::parse(text)) {
            auto& row = sheet.rows.emplace_back();
            for (const auto& column : shape.columns) {
                const auto cell = object.find(column.name);
                std::string value;
                // A cell that is missing, or is neither text nor number, stays empty.
                if (cell != object.end() && cell->is_string()) value = cell->get<std::string>();
                if (cell != object.end() && cell->is_number()) value = cell->dump();
                // "07", 7 and 7.0 are the same number.
                if (!column.isText) value = engine::ShortNumber(value.empty() ? 0 : engine::ParseFloat(value));
                row.push_back(std::move(value));
            }
            for (const auto& [name, value] : object.items()) {
                if (std::ranges::find(shape.columns, name, &TableShape::Column::name) != shape.columns.end()) continue;
                // The row has been added already, so the size is its number counted from 1.
                Add(shape.name, fmt::format("#{}", sheet.rows.size()), name, "there is no such column");
            }
        }
    }

    // The rows that a condition such as "Type=1 and Lv=1..3" lets through.
    std::vector<size_t> RowsFor(const Sheet& sheet, std::string_view condition) const {
        // Starts with all rows and lets each test strike some out, so an empty condition keeps
        // them all.
        std::vector<size_t> rows(sheet.rows.size());
        for (size_t i = 0; i < rows.size(); ++i) rows[i] = i;
        while (!condition.empty()) {
            const size_t end = std::min(condition.find(" and "), condition.size());
            const std::string_view test = Trimmed(condition.substr(0, end));
            const size_t equals = test.find('=');
            if (equals == std::string_view::npos) throw std::invalid_argument("a condition needs a =");
            // The name is taken right up to the =, so no space may stand before it.
            const size_t column = sheet.Column(test.substr(0, equals));
            RequireKnownWords(test.substr(equals + 1), context_);
            std::erase_if(rows, [&](size_t row) {
                return Mismatch(test.substr(equals + 1), sheet.rows[row][column], context_).has_value();
            });
            // 5 is the length of " and ". In "Type=1 and Lv=1..3" end is 6, so 11 characters go
            // and "Lv=1..3" is left; after the last test the smaller size empties the condition.
            condition.remove_prefix(std::min(end + 5, condition.size()));
        }
        return rows;
    }

    void ApplyLine(std::string_view line) {
        std::string_view condition;
        // Cut off first, so that the condition isn't taken for part of a pattern or for further
        // words.
        if (const size_t at = line.find(" if "); at != std::string_view::npos) {
            condition = Trimmed(line.substr(at + 4));
            line = Trimmed(line.substr(0, at));
        }
        const auto words = Words(line);
        // A first word with a dot is a cell rule, such as "Card.Race,Lv 1..5", with commas between
        // the columns. Otherwise the first word is the kind of rule and the second the table, with
        // + between its columns.
        const bool isCellRule = words[0].find('.') != std::string_view::npos;
        const auto [sheet, columns] = TableAndColumns(words[isCellRule ? 0 : 1], isCellRule ? ',' : '+');
        const std::vector<size_t> rows = RowsFor(*sheet, condition);
        if (isCellRule) {
            // The line is trimmed, so its first word starts at 0 and everything behind it is the
            // pattern, spaces included.
            CheckCells(*sheet, columns, rows, Trimmed(line.substr(words[0].size())));
        } else if (words[0] == "key") {
            CheckKey(*sheet, columns, rows);
        } else if (words[0] == "needs") {
            CheckNeeded(*sheet, columns.at(0), rows, {words.begin() + 2, words.end()});
        } else if (words[0] == "rows" && words.size() == 3) {
            if (static_cast<int64_t>(rows.size()) < engine::ParseInt(words[2])) {
                Add(sheet->shape->name, "", "",
                    fmt::format("{} rows{} are too few, {} are needed", rows.size(), With(condition), words[2]));
            }
        } else if (words[0] == "steps") {
            std::optional<int64_t> first, last;
            Columns groups;
            // Read in pairs of a word and its value, in any order: "steps Card.Lv from 1 to 5 per
            // Race". Only "from" is required.
            for (size_t i = 2; i + 1 < words.size(); i += 2) {
                if (words[i] == "from") first = engine::ParseInt(words[i + 1]);
                if (words[i] == "to") last = engine::ParseInt(words[i + 1]);
                if (words[i] == "per") {
                    // Puts the table's name in front so that the same lookup serves here. Only the
                    // indices are kept, so the temporary text may go.
                    groups = TableAndColumns(fmt::format("{}.{}", sheet->shape->name, words[i + 1]), '+').second;
                }
            }
            if (!first) throw std::invalid_argument("it does not say from where");
            CheckSteps(*sheet, columns.at(0), groups, rows, *first, last);
        } else {
            throw std::invalid_argument("nobody knows this kind of rule");
        }
    }

    static std::string With(std::string_view condition) {
        return condition.empty() ? "" : fmt::format(" with {}", condition);
    }

    void CheckCells(const Sheet& sheet, const Columns& columns, const std::vector<size_t>& rows,
                    std::string_view pattern) {
        // Done before the rows, so that a misspelt word is noticed even when the condition lets no
        // row through.
        RequireKnownWords(pattern, context_);
        for (size_t row : rows) {
            for (size_t column : columns) {
                if (auto reason = Mismatch(pattern, sheet.rows[row][column], context_)) {
                    Add(sheet.shape->name, sheet.RowName(row), sheet.shape->columns[column].name, *reason);
                }
            }
        }
    }

    // With no columns this gives an empty text, which CheckSteps uses as the one group of all
    // rows.
    static std::string ValuesOf(const Sheet& sheet, size_t row, const Columns& columns) {
        std::vector<std::string_view> values;
        for (size_t column : columns) values.push_back(sheet.rows[row][column]);
        return fmt::format("{}", fmt::join(values, ", "));
    }

    static std::string NamesOf(const Sheet& sheet, const Columns& columns) {
        std::vector<std::string_view> names;
        for (size_t column : columns) names.push_back(sheet.shape->columns[column].name);
        return fmt::format("{}", fmt::join(names, ", "));
    }

    void CheckKey(const Sheet& sheet, const Columns& columns, const std::vector<size_t>& rows) {
        std::map<std::string, size_t> seen;
        for (size_t row : rows) {
            const std::string value = ValuesOf(sheet, row, columns);
            // emplace leaves the earlier entry alone, so further doubles are reported against the
            // first row: equal values in rows 2, 5 and 9 give #2 with #5 and #2 with #9.
            const auto [first, isNew] = seen.emplace(value, row);
            if (isNew) continue;
            Add(sheet.shape->name, sheet.RowName(row), NamesOf(sheet, columns),
                fmt::format("{} is given twice, in lines #{} and #{}", value, first->second + 1, row + 1));
        }
    }

    void CheckNeeded(const Sheet& sheet, size_t column, const std::vector<size_t>& rows,
                     const std::vector<std::string_view>& values) {
        std::unordered_set<std::string> present;
        // Only rows that meet the condition count as present.
        for (size_t row : rows) present.insert(sheet.rows[row][column]);
        const auto require = [&](const std::string& value) {
            if (present.contains(value)) return;
            Add(sheet.shape->name, value, sheet.shape->columns[column].name, "the game asks for this row");
        };
        for (std::string_view value : values) {
            const size_t dots = value.find("..");
            if (dots == std::string_view::npos) {
                require(std::string(value));
                continue;
            }
            const int64_t last = engine::ParseInt(value.substr(dots + 2));
            // Both ends are included: 1..3 asks for 1, 2 and 3, each with a fault of its own when
            // it is missing.
            for (int64_t i = engine::ParseInt(value.substr(0, dots)); i <= last; ++i) require(std::to_string(i));
        }
    }

    // In each group the column must count up by one, in the order of the file.
    void CheckSteps(const Sheet& sheet, size_t column, const Columns& groups, const std::vector<size_t>& rows,
                    int64_t first, std::optional<int64_t> last) {
        std::map<std::string, int64_t> next;
        for (size_t row : rows) {
            // A group's first row finds no entry and so is expected to hold the starting value.
            const auto expected = next.emplace(ValuesOf(sheet, row, groups), first).first;
            const int64_t value = engine::ParseInt(sheet.rows[row][column]);
            if (value != expected->second) {
                const std::string group = groups.empty() ? "" : " for " + expected->first;
                Add(sheet.shape->name, sheet.RowName(row), sheet.shape->columns[column].name,
                    fmt::format("{} comes where {} should{}", value, expected->second, group));
            }
            // Goes on from the value found, so one gap gives one fault: from 1, the values 1, 2,
            // 4, 5 are reported only at 4.
            expected->second = value + 1;
        }
        for (const auto& [group, end] : next) {
            // Each entry holds the value that would come next, so a group that ends at 5 stands at
            // 6. A group without rows has no entry and isn't looked at.
            if (!last || end == *last + 1) continue;
            Add(sheet.shape->name, "", sheet.shape->columns[column].name,
                fmt::format("ends at {}, not {}{}", end - 1, *last, groups.empty() ? "" : " for " + group));
        }
    }

    // Compares with std::less<>, so a table can be found by a string_view without building a
    // string.
    std::map<std::string, Sheet, std::less<>> sheets_;
    PatternContext context_;
    CheckResult result_;
};

}  // namespace

// Leaves out what is empty: a fault of a whole table reads "Card: the table is missing", one of a
// cell also names its row and column.
std::string Fault::Text() const {
    std::string text = table;
    if (!row.empty()) text += ", row " + row;
    if (!column.empty()) text += ", column " + column;
    return text + ": " + reason;
}

// The tables are only pointed to while this runs; the result holds its own copies of all texts.
CheckResult CheckTables(const std::vector<TableShape>& tables, const std::map<std::string, std::string>& texts,
                        std::string_view rules, const std::function<bool(std::string_view address)>& hasArt) {
    Checker checker(tables, hasArt);
    checker.Read(texts);
    checker.Apply(rules);
    return checker.Take();
}

}  // namespace config
