#include "engine/store/Preferences.h"

#include <sqlite3.h>

#include <chrono>
#include <set>
#include <stdexcept>

#include "engine/base/Log.h"

namespace engine {
namespace {

Preferences* current = nullptr;

struct StoreError : std::runtime_error {
    StoreError(sqlite3* database, int code)
        : std::runtime_error(std::string("preference store: ") +
                             (database ? sqlite3_errmsg(database) : sqlite3_errstr(code))),
          code(code & 0xFF) {}

    bool MeansDamage() const { return code == SQLITE_CORRUPT || code == SQLITE_NOTADB; }

    int code;
};

class Statement {
public:
    Statement(sqlite3* database, const char* sql) : database(database) {
        Check(sqlite3_prepare_v2(database, sql, -1, &statement, nullptr));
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

void Run(sqlite3* database, const char* sql) {
    const int code = sqlite3_exec(database, sql, nullptr, nullptr, nullptr);
    if (code != SQLITE_OK) throw StoreError(database, code);
}

constexpr const char* select = "SELECT value FROM preferences WHERE key = ?";
constexpr const char* replace = "REPLACE INTO preferences (key, value) VALUES (?, ?)";

// Copies every row that can still be read. A walk through the keys ends at the damage, so there is one from each side.
int Rescue(const std::string& damagedFile, sqlite3* target) {
    std::set<std::string> rescued;
    const auto unlessDamaged = [](const auto& read) {
        try {
            read();
        } catch (const StoreError& error) {
            log::Warning("{}", error.what());
        }
    };
    sqlite3* damaged = nullptr;
    if (sqlite3_open(damagedFile.c_str(), &damaged) == SQLITE_OK) {
        for (const char* walk :
             {"SELECT key FROM preferences ORDER BY key", "SELECT key FROM preferences ORDER BY key DESC"}) {
            unlessDamaged([&] {
                Statement keys(damaged, walk);
                while (keys.Step()) {
                    const std::string key = keys.Text();
                    if (rescued.contains(key)) continue;
                    unlessDamaged([&] {
                        Statement row(damaged, select);
                        if (!row.Bind(1, key).Step()) return;
                        Statement(target, replace).Bind(1, key).Bind(2, row.Value(0)).Step();
                        rescued.insert(key);
                    });
                }
            });
        }
    }
    sqlite3_close(damaged);
    return static_cast<int>(rescued.size());
}

}  // namespace

Preferences::Preferences(const std::filesystem::path& path) : file(path.string()) {
    if (path.has_parent_path()) std::filesystem::create_directories(path.parent_path());
    try {
        try {
            Open();
        } catch (const StoreError& error) {
            if (!error.MeansDamage()) throw;
            Replace();
        }
        KeepCopy();
    } catch (...) {
        Close();
        throw;
    }
}

Preferences::~Preferences() {
    if (current == this) current = nullptr;
    Close();
}

void Preferences::Open() {
    const int code = sqlite3_open(file.c_str(), &database);
    if (code != SQLITE_OK) throw StoreError(database, code);
    sqlite3_busy_timeout(database, 5000);
    Run(database,
        "PRAGMA page_size = 16384;"  // a rich player's records are long texts, and quicker to write in large pieces
        "PRAGMA journal_mode = WAL;"
        "PRAGMA synchronous = FULL;"
        "CREATE TABLE IF NOT EXISTS preferences (key TEXT PRIMARY KEY, value) WITHOUT ROWID");
    Statement check(database, "PRAGMA quick_check(1)");
    if (check.Step() && check.Text() != "ok") throw StoreError(nullptr, SQLITE_CORRUPT);
}

void Preferences::KeepCopy() {
    if (file == ":memory:" || !Statement(database, "SELECT 1 FROM preferences").Step()) return;
    try {
        const std::string fresh = file + ".copy-new";
        std::filesystem::remove(fresh);
        Statement(database, "VACUUM INTO ?").Bind(1, fresh).Step();
        std::filesystem::rename(fresh, file + ".copy");
    } catch (const std::exception& error) {
        log::Warning("no copy of the saved data: {}", error.what());  // the game goes on without
    }
}

void Preferences::Close() {
    sqlite3_close(database);
    database = nullptr;
}

void Preferences::Replace() {
    Close();
    const auto now = std::chrono::system_clock::now().time_since_epoch();
    const std::string aside =
        fmt::format("{}.damaged-{}", file, std::chrono::duration_cast<std::chrono::milliseconds>(now).count());
    std::filesystem::rename(file, aside);
    // The newest writes may still be in the file beside it, which belongs to the damaged one.
    if (std::filesystem::exists(file + "-wal")) std::filesystem::rename(file + "-wal", aside + "-wal");
    std::filesystem::remove(file + "-shm");

    Open();
    Transaction transaction(*this);
    // What can't be read any more is taken as it was at the last start.
    if (std::filesystem::exists(file + ".copy")) Rescue(file + ".copy", database);
    const int rescued = Rescue(aside, database);
    transaction.Commit();
    wasDamaged = true;
    log::Error("The saved data in {} was damaged. {} entries could be read and are kept; the damaged file is now {}",
               file, rescued, aside);
}

Preferences& Preferences::Current() {
    if (!current) throw std::logic_error("no preference store is open");
    return *current;
}

void Preferences::MakeCurrent() {
    current = this;
}

bool Preferences::Has(std::string_view key) const {
    return Statement(database, select).Bind(1, key).Step();
}

int Preferences::GetInt(std::string_view key, int fallback) const {
    Statement row(database, select);
    return row.Bind(1, key).Step() && row.Holds(SQLITE_INTEGER) ? row.Int() : fallback;
}

float Preferences::GetFloat(std::string_view key, float fallback) const {
    Statement row(database, select);
    return row.Bind(1, key).Step() && row.Holds(SQLITE_FLOAT) ? static_cast<float>(row.Real()) : fallback;
}

std::string Preferences::GetText(std::string_view key, std::string_view fallback) const {
    Statement row(database, select);
    return row.Bind(1, key).Step() && row.Holds(SQLITE_TEXT) ? row.Text() : std::string(fallback);
}

void Preferences::SetInt(std::string_view key, int value) {
    Statement(database, replace).Bind(1, key).Bind(2, value).Step();
}

void Preferences::SetFloat(std::string_view key, float value) {
    Statement(database, replace).Bind(1, key).Bind(2, static_cast<double>(value)).Step();
}

void Preferences::SetText(std::string_view key, std::string_view value) {
    Statement(database, replace).Bind(1, key).Bind(2, value).Step();
}

void Preferences::Delete(std::string_view key) {
    Statement(database, "DELETE FROM preferences WHERE key = ?").Bind(1, key).Step();
}

Preferences::Transaction::Transaction(Preferences& store) : store(store) {
    Run(store.database, "BEGIN IMMEDIATE");
}

Preferences::Transaction::~Transaction() {
    // Some failures have rolled it back already.
    if (!sqlite3_get_autocommit(store.database)) sqlite3_exec(store.database, "ROLLBACK", nullptr, nullptr, nullptr);
}

void Preferences::Transaction::Commit() {
    Run(store.database, "COMMIT");
}

}  // namespace engine
