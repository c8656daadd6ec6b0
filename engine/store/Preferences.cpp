#include "engine/store/Preferences.h"

#include <fcntl.h>
#include <sqlite3.h>
#include <sys/file.h>
#include <unistd.h>

#include <cerrno>
#include <chrono>
#include <memory>
#include <set>
#include <stdexcept>
#include <utility>

#include "engine/base/Log.h"

namespace engine {
namespace {

Preferences* current = nullptr;

constexpr const char* cantWrite = "存档无法写入，请检查磁盘空间和权限。";

// What the player can mend himself he is told in his own words; the log has the database's.
std::string Explain(sqlite3* database, int code) {
    const std::string reason =
        std::string("preference store: ") + (database ? sqlite3_errmsg(database) : sqlite3_errstr(code));
    for (const int disk : {SQLITE_FULL, SQLITE_IOERR, SQLITE_READONLY, SQLITE_CANTOPEN, SQLITE_PERM}) {
        if ((code & 0xFF) != disk) continue;
        log::Error("{}", reason);
        return cantWrite;
    }
    return reason;
}

struct StoreError : std::runtime_error {
    StoreError(sqlite3* database, int code) : std::runtime_error(Explain(database, code)), code(code & 0xFF) {}

    // While it is opened: a plain error then means that the description of the table is garbled.
    bool MeansDamage() const { return code == SQLITE_CORRUPT || code == SQLITE_NOTADB || code == SQLITE_ERROR; }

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
// Throws when there is no room for them, or for reading them: what is readable must not be given up for that.
int Rescue(const std::string& damagedFile, sqlite3* target) {
    std::set<std::string> rescued;
    const auto unlessDamaged = [target](const auto& read) {
        try {
            read();
        } catch (const StoreError& error) {
            if (error.code == SQLITE_IOERR || sqlite3_errcode(target) == SQLITE_FULL) throw;
            log::Warning("{}", error.what());
        }
    };
    sqlite3* damaged = nullptr;
    const int opened = sqlite3_open(damagedFile.c_str(), &damaged);
    const std::unique_ptr<sqlite3, decltype(&sqlite3_close)> closing(damaged, sqlite3_close);
    if (opened == SQLITE_OK) {
        for (const char* walk :
             {"SELECT key FROM preferences ORDER BY key", "SELECT key FROM preferences ORDER BY key DESC"}) {
            unlessDamaged([&] {
                Statement keys(damaged, walk);
                std::set<std::string> met;
                while (keys.Step()) {
                    const std::string key = keys.Text();
                    if (!met.insert(key).second) return;  // damaged pages can lead in a circle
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
    return static_cast<int>(rescued.size());
}

}  // namespace

Preferences::Preferences(const std::filesystem::path& path) : file(path.string()) {
    if (path.has_parent_path()) std::filesystem::create_directories(path.parent_path());
    Lock();
    // Left by a time when the saved data could not be written, and as shut as that was then.
    for (const char* part : {"-wal", "-shm"}) {
        std::error_code ignored;
        std::filesystem::permissions(file + part, std::filesystem::status(file, ignored).permissions(), ignored);
    }
    try {
        try {
            Open(file);
            // Also after a repair that was cut short: it empties nothing but what it replaces.
            wasDamaged = IsEmpty() && std::filesystem::exists(file + ".copy");
            if (wasDamaged) {
                Transaction transaction(*this);
                Rescue(file + ".copy", database);
                transaction.Commit();
                log::Error("There was no saved data in {}; that of the copy serves", file);
            }
        } catch (const StoreError& error) {
            if (!error.MeansDamage()) throw;
            Repair();
        }
    } catch (...) {
        Close();
        close(lock);
        throw;
    }
}

Preferences::~Preferences() {
    if (current == this) current = nullptr;
    WriteWaiting();
    Close();
    close(lock);
}

// Two games on one file would undo each other's changes. The lock ends with the program, however it ends.
void Preferences::Lock() {
    if (file == ":memory:") return;
    lock = open((file + ".lock").c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0644);
    if (lock < 0) throw std::runtime_error(cantWrite);
    if (flock(lock, LOCK_EX | LOCK_NB) == 0 || errno != EWOULDBLOCK) return;
    close(lock);
    throw std::runtime_error("游戏已经开着");
}

void Preferences::Open(const std::string& from, const std::string& journal) {
    const int code = sqlite3_open(from.c_str(), &database);
    if (code != SQLITE_OK) throw StoreError(database, code);
    sqlite3_busy_timeout(database, 5000);
    // A rich player's records are long texts, and quicker to write in large pieces.
    Run(database, ("PRAGMA page_size = 16384; PRAGMA journal_mode = " + journal).c_str());
    Run(database,
        "PRAGMA synchronous = FULL;"
        "CREATE TABLE IF NOT EXISTS preferences (key TEXT PRIMARY KEY, value) WITHOUT ROWID");
    Statement check(database, "PRAGMA quick_check(1)");
    if (check.Step() && check.Text() != "ok") throw StoreError(nullptr, SQLITE_CORRUPT);
    Statement(database, replace);  // throws when the columns have lost their names
}

bool Preferences::IsEmpty() const {
    return !Statement(database, "SELECT 1 FROM preferences").Step();
}

void Preferences::KeepCopy() {
    if (file == ":memory:" || IsEmpty()) return;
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

// The repaired file is whole before it takes the place of the damaged one: the player may end a game that keeps him
// waiting.
void Preferences::Repair() {
    Close();
    const std::string repaired = file + ".repaired";
    for (const char* part : {"", "-wal", "-shm"}) std::filesystem::remove(repaired + part);
    int rescued = 0;
    try {
        // Straight into the one file that is renamed: from a log beside it the rows might find no room to move over.
        Open(repaired, "MEMORY");
        Transaction transaction(*this);
        // What can't be read any more is taken as it was when the copy was made.
        if (std::filesystem::exists(file + ".copy")) Rescue(file + ".copy", database);
        rescued = Rescue(file, database);
        transaction.Commit();
    } catch (const StoreError&) {
        std::filesystem::remove(repaired);  // all is as it was, for a start with more room
        throw;
    }
    Close();

    const auto now = std::chrono::system_clock::now().time_since_epoch();
    const std::string aside =
        fmt::format("{}.damaged-{}", file, std::chrono::duration_cast<std::chrono::milliseconds>(now).count());
    std::filesystem::rename(file, aside);
    // The newest writes may still be in the file beside it, which belongs to the damaged one.
    if (std::filesystem::exists(file + "-wal")) std::filesystem::rename(file + "-wal", aside + "-wal");
    std::filesystem::remove(file + "-shm");
    std::filesystem::rename(repaired, file);
    Open(file);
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

Preferences::Value Preferences::Get(std::string_view key) const {
    if (const auto found = waiting.find(key); found != waiting.end()) return found->second;
    Statement row(database, select);
    if (!row.Bind(1, key).Step()) return {};
    if (row.Holds(SQLITE_INTEGER)) return row.Int();
    if (row.Holds(SQLITE_FLOAT)) return row.Real();
    if (row.Holds(SQLITE_TEXT)) return row.Text();
    return {};
}

bool Preferences::Has(std::string_view key) const {
    return Get(key) != Value();
}

int Preferences::GetInt(std::string_view key, int fallback) const {
    const Value value = Get(key);
    return std::holds_alternative<int>(value) ? std::get<int>(value) : fallback;
}

float Preferences::GetFloat(std::string_view key, float fallback) const {
    const Value value = Get(key);
    return std::holds_alternative<double>(value) ? static_cast<float>(std::get<double>(value)) : fallback;
}

std::string Preferences::GetText(std::string_view key, std::string_view fallback) const {
    Value value = Get(key);
    return std::holds_alternative<std::string>(value) ? std::get<std::string>(std::move(value)) : std::string(fallback);
}

std::string Preferences::GetOlderText(std::string_view key) const {
    std::string older;
    if (!std::filesystem::exists(file + ".copy")) return older;
    sqlite3* copy = nullptr;
    try {
        if (sqlite3_open_v2((file + ".copy").c_str(), &copy, SQLITE_OPEN_READONLY, nullptr) == SQLITE_OK) {
            Statement row(copy, select);
            if (row.Bind(1, key).Step() && row.Holds(SQLITE_TEXT)) older = row.Text();
        }
    } catch (const StoreError& error) {
        log::Warning("{}", error.what());
    }
    sqlite3_close(copy);
    return older;
}

void Preferences::SetInt(std::string_view key, int value) {
    Set(key, value);
}

void Preferences::SetFloat(std::string_view key, float value) {
    Set(key, static_cast<double>(value));
}

void Preferences::SetText(std::string_view key, std::string_view value) {
    Set(key, std::string(value));
}

void Preferences::Delete(std::string_view key) {
    Set(key, {});
}

std::string Preferences::TakeProblem() {
    return std::exchange(problem, {});
}

void Preferences::Set(std::string_view key, Value value) {
    if (const bool inTransaction = !sqlite3_get_autocommit(database); inTransaction) {
        Write(key, value);
        waiting.erase(std::string(key));
    } else {
        waiting[std::string(key)] = std::move(value);
        WriteWaiting();
    }
}

void Preferences::Write(std::string_view key, const Value& value) {
    std::visit(
        [&]<class T>(const T& held) {
            if constexpr (std::is_same_v<T, std::monostate>)
                Statement(database, "DELETE FROM preferences WHERE key = ?").Bind(1, key).Step();
            else
                Statement(database, replace).Bind(1, key).Bind(2, held).Step();
        },
        value);
}

void Preferences::WriteWaiting() try {
    for (auto next = waiting.begin(); next != waiting.end(); next = waiting.erase(next))
        Write(next->first, next->second);
    problem.clear();
} catch (const StoreError& error) {
    problem = error.what();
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
