/*
 * Streams a table's JSON straight into the fields of its rows. ReadCells hands a RowBuilder to the
 * parser, which calls it for each piece of the text: an object has the caller's beginRow make a
 * row and point the cells at its fields, a key chooses the column, and the value after it is
 * converted to the type that the cell points to. What goes wrong on the way is thrown as a
 * TableError that tells the place.
 */
#include "config/store/ReadRows.h"

#include <fmt/format.h>

#include <cmath>
#include <limits>
#include <nlohmann/json.hpp>

#include "engine/base/Text.h"

namespace config {
namespace {

using Json = nlohmann::json;

// Gets the text's values one by one as they are parsed, so that no second copy of the table is ever built.
class RowBuilder : public Json::json_sax_t {
public:
    RowBuilder(std::string_view table, const std::vector<std::string_view>& columns,
               const std::function<void(std::vector<Cell>&)>& beginRow)
        : table_(table), columns_(columns), beginRow_(beginRow), cells_(columns.size()) {}

    bool start_array(size_t) override {
        // inTable_ is not reset, so any second array is refused, even one under a column that no
        // field takes.
        if (inTable_) Fail("holds a list in place of a value");
        return inTable_ = true;
    }
    bool start_object(size_t) override {
        if (!inTable_ || inRow_) Fail("is not a list of flat rows");
        ++row_;
        // The size of columns_ stands for no column. The cells still point into the row before,
        // which may have moved when the list of rows grew, so beginRow_ has to set each of them
        // anew.
        column_ = columns_.size();
        beginRow_(cells_);
        return inRow_ = true;
    }
    bool key(std::string& name) override {
        // Rows name their columns in the same order, so that the next one is nearly always the one sought.
        size_t next = column_ + 1 < columns_.size() ? column_ + 1 : 0;
        // With 3 columns the guess after column 0 is 1; after column 2, or at the start of a row,
        // it is 0. A wrong guess costs a search from the front, and a name found nowhere ends at
        // columns_.size(), which makes the value handlers pass its value over.
        if (columns_[next] != name) {
            for (next = 0; next < columns_.size() && columns_[next] != name;) ++next;
        }
        column_ = next;
        return true;
    }
    bool end_object() override {
        inRow_ = false;
        return true;
    }
    bool end_array() override { return true; }

    bool null() override {
        // The cell isn't touched, so the field keeps what beginRow_ gave it.
        RequireRow();
        return true;
    }
    bool boolean(bool) override {
        RequireRow();
        if (column_ < columns_.size()) Fail("holds true or false in place of a number or text");
        return true;
    }
    bool number_integer(int64_t value) override { return Whole(value); }
    // Held to the largest int64_t, so that the cast can't turn a huge number negative. A cell for
    // an int then refuses it for its size.
    bool number_unsigned(uint64_t value) override {
        return Whole(value > static_cast<uint64_t>(std::numeric_limits<int64_t>::max())
                         ? std::numeric_limits<int64_t>::max()
                         : static_cast<int64_t>(value));
    }
    bool number_float(double value, const std::string& written) override {
        RequireRow();
        if (column_ >= columns_.size()) return true;
        // A text keeps the digits as the table has them: 1.50 stays "1.50".
        if (auto* text = std::get_if<std::string*>(&cells_[column_])) {
            **text = written;
        } else {
            SetNumber(value, written);
        }
        return true;
    }
    bool string(std::string& value) override {
        RequireRow();
        if (column_ >= columns_.size()) return true;
        if (auto* text = std::get_if<std::string*>(&cells_[column_])) {
            **text = std::move(value);
            return true;
        }
        try {
            // Only the complaint of ParseFloat is caught below. A TableError from SetNumber is no
            // std::invalid_argument and passes through with its place already told.
            SetNumber(engine::ParseFloat(value), value);
        } catch (const std::invalid_argument& error) {
            Fail(error.what());
        }
        return true;
    }
    bool binary(Json::binary_t&) override { return false; }
    // Fail throws, so ReadCells needn't look at what sax_parse returns.
    bool parse_error(size_t, const std::string&, const Json::exception& error) override { Fail(error.what()); }

private:
    bool Whole(int64_t value) {
        RequireRow();
        if (column_ >= columns_.size()) return true;
        if (auto* text = std::get_if<std::string*>(&cells_[column_])) {
            **text = std::to_string(value);
        } else {
            SetNumber(static_cast<double>(value), "");
        }
        return true;
    }

    void SetNumber(double value, std::string_view written) {
        if (auto* real = std::get_if<float*>(&cells_[column_])) {
            **real = static_cast<float>(value);
            return;
        }
        // Tested before the cast, which is undefined for a double that an int can't hold. 3.0
        // passes as 3; 2.5, 2147483648 and -2147483648 are refused.
        const bool fits = value == std::trunc(value) && std::abs(value) <= std::numeric_limits<int>::max();
        if (!fits)
            Fail(fmt::format("needs a whole number below 2147483648, not {}", written.empty() ? "this" : written));
        *std::get<int*>(cells_[column_]) = static_cast<int>(value);
    }

    void RequireRow() const {
        if (!inRow_) Fail("is not a list of flat rows");
    }

    [[noreturn]] void Fail(std::string_view reason) const {
        // Rows count from 1, and row_ is 0 until the first object begins, so an error before it
        // names the table alone.
        std::string place = fmt::format("table {}", table_);
        if (row_ > 0) place += fmt::format(", row {}", row_);
        if (inRow_ && column_ < columns_.size()) place += fmt::format(", column {}", columns_[column_]);
        throw TableError(fmt::format("{}: {}", place, reason));
    }

    std::string_view table_;
    // This and beginRow_ belong to the caller, so the builder must not outlive the call of
    // ReadCells.
    const std::vector<std::string_view>& columns_;
    const std::function<void(std::vector<Cell>&)>& beginRow_;
    std::vector<Cell> cells_;
    size_t column_ = 0;
    int row_ = 0;
    bool inTable_ = false;
    bool inRow_ = false;
};

}  // namespace

void ReadCells(std::string_view table, std::string_view text, const std::vector<std::string_view>& columns,
               const std::function<void(std::vector<Cell>&)>& beginRow) {
    RowBuilder builder(table, columns, beginRow);
    Json::sax_parse(text, &builder);
}

}  // namespace config
