#include "engine/store/Preferences.h"

#include <fcntl.h>
#include <sqlite3.h>
#include <sys/file.h>
#include <unistd.h>

#include <algorithm>
#include <array>
#include <cerrno>
#include <chrono>
#include <cstring>
#include <fstream>
#include <memory>
#include <set>
#include <stdexcept>
#include <utility>

#include "engine/base/Log.h"
#include "engine/base/Text.h"

namespace engine {
namespace {

Preferences* current = nullptr;

// How many transactions the store has seen. The lock's file remembers it: when it knows of more, the newest are lost.
constexpr const char* changesKey = "Changes";
constexpr const char* secondChangesKey = "Changes.copy";
constexpr const char* damageKey = "damage";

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
    StoreError(sqlite3* database, int code)
        : std::runtime_error(Explain(database, code)),
          code(code & 0xFF),
          badBlock(database && sqlite3_extended_errcode(database) == SQLITE_IOERR_CORRUPTFS) {}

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

void Run(sqlite3* database, const std::string& sql) {
    const int code = sqlite3_exec(database, sql.c_str(), nullptr, nullptr, nullptr);
    if (code != SQLITE_OK) throw StoreError(database, code);
}

// What belongs to another entry lies in the second one.
constexpr const char* tables[] = {"preferences", "copies"};
constexpr const char* isSecond = "key GLOB '*.copy' OR key GLOB 'checksum.*'";

bool IsSecond(std::string_view key) {
    return key.ends_with(".copy") || key.starts_with("checksum.");
}

std::string Select(const char* table) {
    return fmt::format("SELECT value FROM {} WHERE key = ?", table);
}

using Found = std::variant<std::monostate, int, double, std::string>;  // the first stands for none

Found Read(sqlite3* database, const char* table, std::string_view key) {
    Statement row(database, Select(table));
    if (!row.Bind(1, key).Step()) return {};
    if (row.Holds(SQLITE_INTEGER)) return row.Int();
    if (row.Holds(SQLITE_FLOAT)) return row.Real();
    if (row.Holds(SQLITE_TEXT)) return row.Text();
    return {};
}

// Whichever table has it, as older versions of the game had only one, and whatever is damaged.
Found ReadAnywhere(sqlite3* database, std::string_view key) {
    Found found;
    for (const char* table : tables) {
        try {
            if (found == Found()) found = Read(database, table, key);
        } catch (const StoreError& error) {
            log::Warning("{}", error.what());
        }
    }
    return found;
}

bool HoldsAnything(sqlite3* database) {
    return Statement(database, "SELECT 1 FROM preferences").Step();
}

bool IsSound(sqlite3* database) {
    Statement check(database, "PRAGMA quick_check(1)");
    return !check.Step() || check.Text() == "ok";
}

void Replace(sqlite3* database, std::string_view key, const auto& value) {
    Statement(database, fmt::format("REPLACE INTO {} (key, value) VALUES (?, ?)", tables[IsSecond(key)]))
        .Bind(1, key)
        .Bind(2, value)
        .Step();
}

void WaitForDisk(const std::string& file) {
    const int opened = open(file.c_str(), O_RDONLY | O_CLOEXEC);
    const bool written = opened >= 0 && fsync(opened) == 0;
    if (opened >= 0) close(opened);
    if (!written) throw std::runtime_error(cantWrite);
}

// What the disk can't read any more becomes zeros: damage like any other. In a first page or a log it would keep all
// else from being read.
void ReplaceBadBlocks(const std::string& file) {
    const int opened = open(file.c_str(), O_RDONLY | O_CLOEXEC);
    if (opened < 0) return;
    constexpr size_t block = 4096;
    std::string bytes(std::filesystem::file_size(file), '\0');
    bool bad = false;
    for (size_t at = 0; at < bytes.size(); at += block)
        bad |= pread(opened, &bytes[at], std::min(block, bytes.size() - at), static_cast<off_t>(at)) < 0;
    close(opened);
    if (!bad) return;
    const std::string readable = file + ".readable";
    std::ofstream out(readable, std::ios::binary);
    out << bytes;
    out.close();
    if (!out) {
        std::filesystem::remove(readable);
        throw StoreError(nullptr, SQLITE_FULL);
    }
    WaitForDisk(readable);
    std::filesystem::rename(readable, file);
}

// Copies every row that can still be read, and gives their keys. A walk through the keys ends at the damage, so there
// is one from each side.
// Throws when there is no room for them, or for reading them: what is readable must not be given up for that.
std::set<std::string> Rescue(const std::string& damagedFile, sqlite3* target) {
    std::set<std::string> rescued;
    const auto unlessDamaged = [target](const auto& read) {
        try {
            read();
        } catch (const StoreError& error) {
            if ((error.code == SQLITE_IOERR && !error.badBlock) || sqlite3_errcode(target) == SQLITE_FULL) throw;
            log::Warning("{}", error.what());
        }
    };
    sqlite3* damaged = nullptr;
    const int opened = sqlite3_open(damagedFile.c_str(), &damaged);
    const std::unique_ptr<sqlite3, decltype(&sqlite3_close)> closing(damaged, sqlite3_close);
    if (opened != SQLITE_OK) return rescued;
    for (const char* table : tables) {
        for (const char* order : {"", " DESC"}) {
            unlessDamaged([&] {
                Statement keys(damaged, fmt::format("SELECT key FROM {} ORDER BY key{}", table, order));
                std::set<std::string> met;
                while (keys.Step()) {
                    const std::string key = keys.Text();
                    if (!met.insert(key).second) return;  // damaged pages can lead in a circle
                    if (rescued.contains(key)) continue;
                    unlessDamaged([&] {
                        Statement row(damaged, Select(table));
                        if (!row.Bind(1, key).Step()) return;
                        Replace(target, key, row.Value(0));
                        rescued.insert(key);
                    });
                }
            });
        }
    }
    return rescued;
}

// Whether the first page says that all others have an unused end, which in our files none has, or that there are fewer
// than there are. Then they would be read wrongly, or not at all.
bool MisleadsAboutPages(const std::string& file) {
    std::array<unsigned char, 32> header{};
    std::ifstream(file, std::ios::binary).read(reinterpret_cast<char*>(header.data()), header.size());
    const auto number = [&](size_t at, size_t bytes) {
        uintmax_t value = 0;
        for (size_t i = at; i < at + bytes; ++i) value = value << 8 | header[i];
        return value;
    };
    constexpr size_t pageSizeAt = 16, unusedAt = 20, pagesAt = 28;
    return number(unusedAt, 1) > 0 || number(pageSizeAt, 2) * number(pagesAt, 4) < std::filesystem::file_size(file);
}

// Without its first page nothing of a file can be read. That of its copy says the same, but for how large the file is.
std::set<std::string> RescueByPageOf(const std::string& copy, const std::string& damagedFile, sqlite3* target) {
    constexpr size_t header = 100, pageSizeAt = 16, fileSizeAt = 28;
    std::string page(header, '\0');
    std::ifstream in(copy, std::ios::binary);
    in.read(page.data(), header);
    const auto byte = [&](size_t at) { return static_cast<size_t>(static_cast<unsigned char>(page[at])); };
    page.resize(std::max(byte(pageSizeAt) << 8 | byte(pageSizeAt + 1), header));
    in.read(page.data() + header, static_cast<std::streamsize>(page.size() - header));
    page.replace(fileSizeAt, 4, 4, '\0');

    const std::string whole = damagedFile + ".whole";
    const auto clear = [&] {
        for (const char* part : {"", "-wal", "-shm"}) std::filesystem::remove(whole + part);
    };
    clear();  // what a start that was cut short has left
    try {
        for (const char* part : {"", "-wal"}) {
            if (std::filesystem::exists(damagedFile + part))
                std::filesystem::copy_file(damagedFile + part, whole + part);
        }
        std::fstream(whole, std::ios::binary | std::ios::in | std::ios::out) << page;
        const auto rescued = Rescue(whole, target);
        clear();
        return rescued;
    } catch (const std::exception&) {
        clear();
        throw StoreError(nullptr, SQLITE_FULL);
    }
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
        throw std::runtime_error("游戏已经开着");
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
    const Found seen[] = {ReadAnywhere(alone, changesKey), ReadAnywhere(alone, secondChangesKey)};
    // Before each copy the log is folded in, so the file has seen as much. A repaired one still needs its copy.
    const bool isOwn = remembered.inFile != 0 ? std::ranges::count(seen, Found(remembered.inFile)) != 0
                                              : std::ranges::max(seen) >= GetOlder(changesKey) ||
                                                    ReadAnywhere(alone, damageKey) != Found();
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
