// The file that holds the player's settings and progress is a database. This is how the game asks it, writes an entry
// and says what went wrong: for Preferences, and for Rescue, which reads a damaged one.
#pragma once

#include <fmt/format.h>
#include <sqlite3.h>

#include <stdexcept>
#include <string>
#include <string_view>

namespace engine {

constexpr const char* cantWrite = "存档无法写入，请检查磁盘空间和权限。";

struct StoreError : std::runtime_error {
    StoreError(sqlite3* database, int code);

    // While it is opened: a plain error then means that the description of the table is garbled.
    bool MeansDamage() const {
        return badBlock || code == SQLITE_CORRUPT || code == SQLITE_NOTADB || code == SQLITE_ERROR;
    }

    int code;
    bool badBlock;  // the disk can't read a part of the file any more
};

class Statement {
public:
    Statement(sqlite3* database, const std::string& sql) : database(database) {
        Check(sqlite3_prepare_v2(database, sql.c_str(), -1, &statement, nullptr));
    }
    ~Statement() { sqlite3_finalize(statement); }
    Statement(const Statement&) = delete;
    Statement& operator=(const Statement&) = delete;

    // The text has to live until the statement is done.
    Statement& Bind(int place, std::string_view text) {
        // A null pointer would be bound as NULL, not as an empty text.
        const char* data = text.data() ? text.data() : "";
        Check(sqlite3_bind_text64(statement, place, data, text.size(), SQLITE_STATIC, SQLITE_UTF8));
        return *this;
    }
    Statement& Bind(int place, int value) {
        Check(sqlite3_bind_int(statement, place, value));
        return *this;
    }
    Statement& Bind(int place, double value) {
        Check(sqlite3_bind_double(statement, place, value));
        return *this;
    }
    Statement& Bind(int place, sqlite3_value* value) {
        Check(sqlite3_bind_value(statement, place, value));
        return *this;
    }

    // True while there is a row to read.
    bool Step() {
        const int code = sqlite3_step(statement);
        if (code != SQLITE_ROW && code != SQLITE_DONE) throw StoreError(database, code);
        return code == SQLITE_ROW;
    }

    bool Holds(int type) const { return sqlite3_column_type(statement, 0) == type; }
    int Int() const { return sqlite3_column_int(statement, 0); }
    double Real() const { return sqlite3_column_double(statement, 0); }
    std::string Text() const {
        const auto* text = reinterpret_cast<const char*>(sqlite3_column_text(statement, 0));
        return {text, static_cast<size_t>(sqlite3_column_bytes(statement, 0))};
    }
    sqlite3_value* Value(int column) const { return sqlite3_column_value(statement, column); }

private:
    void Check(int code) const {
        if (code != SQLITE_OK) throw StoreError(database, code);
    }

    sqlite3* database;
    sqlite3_stmt* statement = nullptr;
};

// What belongs to another entry lies in the second one.
constexpr const char* tables[] = {"preferences", "copies"};
constexpr const char* isSecond = "key GLOB '*.copy' OR key GLOB 'checksum.*'";
bool IsSecond(std::string_view key);

std::string Select(const char* table);

void Replace(sqlite3* database, std::string_view key, const auto& value) {
    Statement(database, fmt::format("REPLACE INTO {} (key, value) VALUES (?, ?)", tables[IsSecond(key)]))
        .Bind(1, key)
        .Bind(2, value)
        .Step();
}

void WaitForDisk(const std::string& file);

}  // namespace engine
