#include "engine/store/Preferences.h"

#include <fcntl.h>
#include <sqlite3.h>
#include <sys/file.h>
#include <unistd.h>

#include <algorithm>
#include <cerrno>
#include <chrono>
#include <cstring>
#include <memory>
#include <set>
#include <stdexcept>
#include <utility>

#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/store/Database.h"
#include "engine/store/Rescue.h"

namespace engine {
namespace {

Preferences* current = nullptr;

// How many transactions the store has seen. The lock's file remembers it: when it knows of more, the newest are lost.
constexpr const char* changesKey = "Changes";
constexpr const char* secondChangesKey = "Changes.copy";
constexpr const char* damageKey = "damage";

void Run(sqlite3* database, const std::string& sql) {
    const int code = sqlite3_exec(database, sql.c_str(), nullptr, nullptr, nullptr);
    if (code != SQLITE_OK) throw StoreError(database, code);
}

bool HoldsAnything(sqlite3* database) {
    return Statement(database, "SELECT 1 FROM preferences").Step();
}

bool IsSound(sqlite3* database) {
    Statement check(database, "PRAGMA quick_check(1)");
    return !check.Step() || check.Text() == "ok";
}

// Where a link leads to, also when nothing is there: the log lies there, too.
std::string PlaceOf(const std::filesystem::path& path) {
    std::error_code isNone;
    const std::filesystem::path target = std::filesystem::read_symlink(path, isNone);
    return isNone ? path.string() : (path.parent_path() / target).string();
}

}  // namespace

Preferences::Preferences(const std::filesystem::path& path) : file(PlaceOf(path)) {
    if (path.has_parent_path()) std::filesystem::create_directories(path.parent_path());
    Lock();
    // Left by a time when the saved data could not be written, and as shut as that was then.
    for (const char* part : {"-wal", "-shm"}) {
        std::error_code ignored;
        std::filesystem::permissions(file + part, std::filesystem::status(file, ignored).permissions(), ignored);
    }
    try {
        if (IsExchanged()) SetAsideWhatWas();
        // He begins anew.
        if (!std::filesystem::exists(file) && !std::filesystem::exists(file + ".copy")) Remember({});
        try {
            Open(file);
        } catch (const StoreError& error) {
            if (!error.MeansDamage()) throw;
            Repair();
        }
        if (IsEmpty() && std::filesystem::exists(file + ".copy"))
            TakeCopy();
        else if (remembered.changes > Changes()) {
            log::Error("The newest changes of the saved data in {} are lost", file);
            NoteDamage(Damage::Older);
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
    if (flock(lock, LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK) {
        close(lock);
        throw std::runtime_error("游戏已经开着 (The game is already running)");
    }
    int seen[3] = {};
    const auto bytes = pread(lock, seen, sizeof seen, 0);
    const bool byEarlierVersion = bytes == sizeof seen[0];
    if (byEarlierVersion || (bytes == sizeof seen && seen[2] == (seen[0] ^ seen[1]))) remembered = {seen[0], seen[1]};
}

void Preferences::Open(const std::string& from, const std::string& journal) {
    const int code = sqlite3_open(from.c_str(), &database);
    if (code != SQLITE_OK) throw StoreError(database, code);
    sqlite3_busy_timeout(database, 5000);
    // A rich player's records are long texts, and quicker to write in large pieces.
    Run(database, "PRAGMA page_size = 16384; PRAGMA journal_mode = " + journal);
    Run(database, "PRAGMA synchronous = FULL");
    // Folded in after a few purchases.
    constexpr int longestLog = 64;  // in pages
    sqlite3_wal_hook(
        database,
        [](void* store, sqlite3*, const char*, int pages) {
            if (pages >= longestLog) static_cast<Preferences*>(store)->Fold(false);
            return SQLITE_OK;
        },
        this);
    if (!IsSound(database)) throw StoreError(nullptr, SQLITE_CORRUPT);
    // One damaged bit says that only later versions may write it.
    if (sqlite3_db_readonly(database, "main") == 1 && access(from.c_str(), W_OK) == 0)
        throw StoreError(nullptr, SQLITE_CORRUPT);
    for (const char* table : tables) {
        Run(database, fmt::format("CREATE TABLE IF NOT EXISTS {} (key TEXT PRIMARY KEY, value) WITHOUT ROWID", table));
        // Throws when the columns have lost their names.
        Statement(database, fmt::format("REPLACE INTO {} (key, value) VALUES (?, ?)", table));
    }
    Separate();
}

// Older versions of the game wrote all into one table.
void Preferences::Separate() {
    if (!Statement(database, fmt::format("SELECT 1 FROM preferences WHERE {}", isSecond)).Step()) return;
    Run(database, fmt::format("BEGIN IMMEDIATE;"
                              "REPLACE INTO copies SELECT * FROM preferences WHERE {0};"
                              "DELETE FROM preferences WHERE {0};"
                              "COMMIT",
                              isSecond));
    // Then the tables begin where those of a copy do. Without room for that they serve as well.
    sqlite3_exec(database, "VACUUM", nullptr, nullptr, nullptr);
}

bool Preferences::IsEmpty() const {
    return !HoldsAnything(database);
}

int Preferences::Changes() const {
    return std::max(GetInt(changesKey), GetInt(secondChangesKey));
}

void Preferences::Remember(Seen seen) {
    remembered = seen;
    // With a number that tells whether a bit was flipped, or an older version of the game wrote there.
    const int written[] = {seen.changes, seen.inFile, seen.changes ^ seen.inFile};
    if (lock >= 0 && pwrite(lock, written, sizeof written, 0) < 0)
        log::Warning("the number of changes can't be kept: {}", std::strerror(errno));
}

// Writes the log into the file, as one damaged place in it takes all that follows. Nothing else writes there.
bool Preferences::Fold(bool empties) try {
    if (!database || lock < 0) return true;
    // Nobody can tell how much the file has seen when this is cut short.
    Remember({remembered.changes, 0});
    fdatasync(lock);
    // Writing over an old log is quicker than making a new one.
    const int how = empties ? SQLITE_CHECKPOINT_TRUNCATE : SQLITE_CHECKPOINT_PASSIVE;
    int pages = 0, folded = 0;
    const int code = sqlite3_wal_checkpoint_v2(database, nullptr, how, &pages, &folded);
    if (code != SQLITE_OK) throw StoreError(database, code);
    if (folded == pages) Remember({remembered.changes, Changes()});
    return folded == pages;
} catch (const StoreError&) {
    return false;
}

// Whether the player has put another file there than the last game left: an older one, or that of another computer.
bool Preferences::IsExchanged() const {
    if (lock < 0) return false;
    std::string place = file;
    for (const auto& [mark, written] : {std::pair{"%", "%25"}, {"?", "%3f"}, {"#", "%23"}, {"/", "%2f"}})
        place = Replaced(place, mark, written);
    // Without its log.
    sqlite3* alone = nullptr;
    const int opened = sqlite3_open_v2(fmt::format("file:{}?immutable=1", place).c_str(), &alone,
                                       SQLITE_OPEN_READONLY | SQLITE_OPEN_URI, nullptr);
    const std::unique_ptr<sqlite3, decltype(&sqlite3_close)> closing(alone, sqlite3_close);
    if (opened != SQLITE_OK) return false;
    const Value seen[] = {ReadAnywhere(alone, changesKey), ReadAnywhere(alone, secondChangesKey)};
    // Before each copy the log is folded in, so the file has seen as much. A repaired one still needs its copy.
    const bool isOwn = remembered.inFile != 0 ? std::ranges::count(seen, Value(remembered.inFile)) != 0
                                              : std::ranges::max(seen) >= GetOlder(changesKey) ||
                                                    ReadAnywhere(alone, damageKey) != Value();
    try {
        return !isOwn && IsSound(alone) && HoldsAnything(alone);
    } catch (const StoreError&) {
        return false;
    }
}

// The log and the copy belong to the file that was there. With another one they would make one save of two.
void Preferences::SetAsideWhatWas() {
    CloseCopy();
    const std::string aside = NameFor("replaced");
    // The log first: when this is cut short, the next start may need the copy to tell.
    if (std::filesystem::exists(file + "-wal")) std::filesystem::rename(file + "-wal", aside + "-log");
    if (std::filesystem::exists(file + ".copy")) std::filesystem::rename(file + ".copy", aside);
    Remember({});
    log::Warning("{} was exchanged; the copy of what was there is now {}", file, aside);
}

// For a file that was lost, or emptied by a repair that was cut short.
void Preferences::TakeCopy() {
    Transaction transaction(*this);
    Rescue(file + ".copy", database);
    const bool newest = Changes() != 0 && Changes() == remembered.changes;
    NoteDamage(newest ? Damage::Mended : Damage::Older);
    Run(database, "COMMIT");
    log::Error("The saved data in {} was lost; that of the copy serves", file);
}

Preferences::Damage Preferences::FoundDamage() const {
    return static_cast<Damage>(std::clamp(GetInt(damageKey), 0, static_cast<int>(Damage::Lost)));
}

void Preferences::NoteDamage(Damage damage) {
    if (damage > FoundDamage()) SetInt(damageKey, static_cast<int>(damage));
}

void Preferences::KeepCopy() {
    if (Has(damageKey)) Delete(damageKey);
    if (file == ":memory:" || IsEmpty()) return;
    try {
        if (!Fold()) throw std::runtime_error(cantWrite);
        const std::string fresh = file + ".copy-new";
        std::filesystem::remove(fresh);
        // It is safe when it takes the last one's place, and needn't be earlier.
        Run(database, "PRAGMA synchronous = OFF");
        Statement(database, "VACUUM INTO ?").Bind(1, fresh).Step();
        WaitForDisk(fresh);
        CloseCopy();
        std::filesystem::rename(fresh, file + ".copy");
    } catch (const std::exception& error) {
        log::Warning("no copy of the saved data: {}", error.what());  // the game goes on without
    }
    Run(database, "PRAGMA synchronous = FULL");
}

void Preferences::Close() {
    Fold();
    CloseCopy();
    sqlite3_close(database);
    database = nullptr;
}

void Preferences::CloseCopy() const {
    sqlite3_close(copyStore);
    copyStore = nullptr;
}

// The repaired file is whole before it takes the place of the damaged one: the player may end a game that keeps him
// waiting.
void Preferences::Repair() {
    Close();
    for (const char* part : {"", "-wal"}) ReplaceBadBlocks(file + part);
    const std::string repaired = file + ".repaired";
    for (const char* part : {"", "-wal", "-shm"}) std::filesystem::remove(repaired + part);
    size_t rescued = 0;
    try {
        // Straight into the one file that is renamed: from a log beside it the rows might find no room to move over.
        Open(repaired, "MEMORY");
        Transaction transaction(*this);
        std::set<std::string> older;
        const std::string copy = file + ".copy";
        if (std::filesystem::exists(copy)) older = Rescue(copy, database);
        std::set<std::string> newest;
        if (older.empty() || !MisleadsAboutPages(file)) newest = Rescue(file, database);
        if (newest.empty() && !older.empty()) newest = RescueByPageOf(copy, file, database);
        // Texts of different ages would outvote each other. The number of changes stays that of the copy, which still
        // belongs to the file.
        for (const std::string& key : older) {
            if (key == changesKey || key == secondChangesKey) continue;
            const bool hasSecond = IsSecond(key) || older.contains(key + ".copy");
            if (hasSecond && !newest.contains(key)) Delete(key);
        }
        NoteDamage(Damage::Mended);
        Run(database, "COMMIT");  // no change that the player has made
        rescued = newest.size();
    } catch (const StoreError&) {
        std::filesystem::remove(repaired);  // all is as it was, for a start with more room
        throw;
    }
    Close();

    const std::string aside = NameFor("damaged");
    std::filesystem::rename(file, aside);
    // The newest writes may still be in the file beside it, which belongs to the damaged one.
    if (std::filesystem::exists(file + "-wal")) std::filesystem::rename(file + "-wal", aside + "-wal");
    std::filesystem::remove(file + "-shm");
    std::filesystem::rename(repaired, file);
    Open(file);
    log::Error("The saved data in {} was damaged. {} entries could be read and are kept; the damaged file is now {}",
               file, rescued, aside);
}

// Beside the file, and never the same twice.
std::string Preferences::NameFor(const char* what) const {
    const auto now = std::chrono::system_clock::now().time_since_epoch();
    return fmt::format("{}.{}-{}", file, what, std::chrono::duration_cast<std::chrono::milliseconds>(now).count());
}

Preferences& Preferences::Current() {
    if (!current) throw std::logic_error("no preference store is open");
    return *current;
}

void Preferences::MakeCurrent() {
    current = this;
}

Preferences::Value Preferences::Read(sqlite3* database, const char* table, std::string_view key) {
    Statement row(database, Select(table));
    if (!row.Bind(1, key).Step()) return {};
    if (row.Holds(SQLITE_INTEGER)) return row.Int();
    if (row.Holds(SQLITE_FLOAT)) return row.Real();
    if (row.Holds(SQLITE_TEXT)) return row.Text();
    return {};
}

// Whichever table has it, as older versions of the game had only one, and whatever is damaged.
Preferences::Value Preferences::ReadAnywhere(sqlite3* database, std::string_view key) {
    Value found;
    for (const char* table : tables) {
        try {
            if (found == Value()) found = Read(database, table, key);
        } catch (const StoreError& error) {
            log::Warning("{}", error.what());
        }
    }
    return found;
}

Preferences::Value Preferences::Get(std::string_view key) const {
    if (const auto found = waiting.find(key); found != waiting.end()) return found->second;
    return Read(database, tables[IsSecond(key)], key);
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

Preferences::Value Preferences::GetOlder(std::string_view key) const {
    if (!std::filesystem::exists(file + ".copy")) return {};
    if (!copyStore && sqlite3_open_v2((file + ".copy").c_str(), &copyStore, SQLITE_OPEN_READONLY, nullptr) != SQLITE_OK)
        CloseCopy();
    return copyStore ? ReadAnywhere(copyStore, key) : Value();
}

std::string Preferences::GetOlderText(std::string_view key) const {
    const Value older = GetOlder(key);
    return std::holds_alternative<std::string>(older) ? std::get<std::string>(older) : "";
}

void Preferences::SetInt(std::string_view key, int value) {
    Set(key, value);
}

void Preferences::SetInts(const std::map<std::string, int>& values) {
    for (const auto& [key, value] : values) waiting[key] = value;
    WriteWaiting();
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
                Statement(database, fmt::format("DELETE FROM {} WHERE key = ?", tables[IsSecond(key)]))
                    .Bind(1, key)
                    .Step();
            else
                Replace(database, key, held);
        },
        value);
}

void Preferences::WriteWaiting() try {
    if (waiting.empty()) return;
    Transaction all(*this);
    for (const auto& [key, value] : waiting) Write(key, value);
    Run(database, "COMMIT");
    waiting.clear();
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
    const int changes = store.Changes() + 1;
    for (const char* key : {changesKey, secondChangesKey}) store.Write(key, changes);
    Run(store.database, "COMMIT");
    store.Remember({changes, store.remembered.inFile});
}

}  // namespace engine
