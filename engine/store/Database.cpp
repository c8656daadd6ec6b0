/*
 * Turns SQLite failures into messages for player or log, and helps pick an entry's table, query it
 * and force a file to disk.
 */
#include "engine/store/Database.h"

#include <fcntl.h>
#include <unistd.h>

#include "engine/base/Log.h"

namespace engine {
namespace {

// What the player can mend himself he is told in his own words; the log has the database's.
std::string Explain(sqlite3* database, int code) {
    const std::string reason =
        std::string("preference store: ") + (database ? sqlite3_errmsg(database) : sqlite3_errstr(code));
    for (const int disk : {SQLITE_FULL, SQLITE_IOERR, SQLITE_READONLY, SQLITE_CANTOPEN, SQLITE_PERM}) {
        // Extended codes keep the primary one in their low byte: SQLITE_IOERR_WRITE, 778, gives
        // 10, SQLITE_IOERR.
        if ((code & 0xFF) != disk) continue;
        log::Error("{}", reason);
        return cantWrite;
    }
    return reason;
}

}  // namespace

StoreError::StoreError(sqlite3* database, int code)
    : std::runtime_error(Explain(database, code)),
      code(code & 0xFF),
      badBlock(database && sqlite3_extended_errcode(database) == SQLITE_IOERR_CORRUPTFS) {}

// The result indexes tables, so "Changes.copy" goes to copies; must agree with the patterns in
// isSecond.
bool IsSecond(std::string_view key) {
    return key.ends_with(".copy") || key.starts_with("checksum.");
}

std::string Select(const char* table) {
    return fmt::format("SELECT value FROM {} WHERE key = ?", table);
}

// KeepCopy switches synchronous off while copying, so this must succeed before the rename replaces
// the last copy.
void WaitForDisk(const std::string& file) {
    const int opened = open(file.c_str(), O_RDONLY | O_CLOEXEC);
    const bool written = opened >= 0 && fsync(opened) == 0;
    if (opened >= 0) close(opened);
    if (!written) throw std::runtime_error(cantWrite);
}

}  // namespace engine
