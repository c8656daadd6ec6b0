/*
 * Takes rows out of a damaged SQLite file one at a time, so that an unreadable spot costs little
 * more than what lies on it. Rescue does the copying; RescueByPageOf puts a borrowed first page on
 * a scratch copy of the file and runs Rescue on that. The other two functions work on the bare
 * bytes, without SQLite.
 */
#include "engine/store/Rescue.h"

#include <fcntl.h>
#include <sqlite3.h>
#include <unistd.h>

#include <algorithm>
#include <array>
#include <filesystem>
#include <fstream>
#include <memory>

#include "engine/base/Log.h"
#include "engine/store/Database.h"

namespace engine {

void ReplaceBadBlocks(const std::string& file) {
    const int opened = open(file.c_str(), O_RDONLY | O_CLOEXEC);
    if (opened < 0) return;
    constexpr size_t block = 4096;
    // Starts as zeros, and those stay wherever a read fails. Each block is read at its own offset,
    // so a failure doesn't stop the next: 10000 bytes are read as 4096, 4096 and 1808.
    std::string bytes(std::filesystem::file_size(file), '\0');
    bool bad = false;
    for (size_t at = 0; at < bytes.size(); at += block)
        bad |= pread(opened, &bytes[at], std::min(block, bytes.size() - at), static_cast<off_t>(at)) < 0;
    close(opened);
    if (!bad) return;
    // Written beside the file and then renamed over it, so a crash leaves either the old file or
    // the complete new one.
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

std::set<std::string> Rescue(const std::string& damagedFile, sqlite3* target) {
    std::set<std::string> rescued;
    // Damage is logged and passed over. Read errors without a bad block and a full target go on to
    // the caller, as the rows may still be readable another time.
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
    // SQLite can give a handle even when opening fails, so it is taken over before the check.
    const std::unique_ptr<sqlite3, decltype(&sqlite3_close)> closing(damaged, sqlite3_close);
    if (opened != SQLITE_OK) return rescued;
    for (const char* table : tables) {
        // A walk through the keys ends at the damage, so there is one from each side.
        for (const char* order : {"", " DESC"}) {
            // With keys a to e and damage at c, the first walk saves a and b, the second e and d.
            unlessDamaged([&] {
                Statement keys(damaged, fmt::format("SELECT key FROM {} ORDER BY key{}", table, order));
                std::set<std::string> met;
                while (keys.Step()) {
                    const std::string key = keys.Text();
                    if (!met.insert(key).second) return;  // damaged pages can lead in a circle
                    if (rescued.contains(key)) continue;
                    // A guard of its own, so that an unreadable value costs this row and not the
                    // rest of the walk.
                    unlessDamaged([&] {
                        Statement row(damaged, Select(table));
                        if (!row.Bind(1, key).Step()) return;
                        Replace(target, key, row.Value(0));
                        // Noted only after the write, so a row that failed is tried again from the
                        // other side.
                        rescued.insert(key);
                    });
                }
            });
        }
    }
    return rescued;
}

bool MisleadsAboutPages(const std::string& file) {
    std::array<unsigned char, 32> header{};
    std::ifstream(file, std::ios::binary).read(reinterpret_cast<char*>(header.data()), header.size());
    const auto number = [&](size_t at, size_t bytes) {
        uintmax_t value = 0;
        // SQLite stores its numbers with the highest byte first: 0x10 0x00 is 4096.
        for (size_t i = at; i < at + bytes; ++i) value = value << 8 | header[i];
        return value;
    };
    constexpr size_t pageSizeAt = 16, unusedAt = 20, pagesAt = 28;
    return number(unusedAt, 1) > 0 || number(pageSizeAt, 2) * number(pagesAt, 4) < std::filesystem::file_size(file);
}

std::set<std::string> RescueByPageOf(const std::string& copy, const std::string& damagedFile, sqlite3* target) {
    constexpr size_t header = 100, pageSizeAt = 16, fileSizeAt = 28;
    std::string page(header, '\0');
    std::ifstream in(copy, std::ios::binary);
    in.read(page.data(), header);
    const auto byte = [&](size_t at) { return static_cast<size_t>(static_cast<unsigned char>(page[at])); };
    // Never less than the header, or the subtraction below would wrap around.
    page.resize(std::max(byte(pageSizeAt) << 8 | byte(pageSizeAt + 1), header));
    in.read(page.data() + header, static_cast<std::streamsize>(page.size() - header));
    // With zero here SQLite goes by the real size of the file, not by that of the copy.
    page.replace(fileSizeAt, 4, 4, '\0');

    const std::string whole = damagedFile + ".whole";
    const auto clear = [&] {
        for (const char* part : {"", "-wal", "-shm"}) std::filesystem::remove(whole + part);
    };
    clear();  // what a start that was cut short has left
    try {
        // The log comes along because the newest writes may be only there; SQLite rebuilds the
        // "-shm" part itself.
        for (const char* part : {"", "-wal"}) {
            if (std::filesystem::exists(damagedFile + part))
                std::filesystem::copy_file(damagedFile + part, whole + part);
        }
        // Opening for reading as well keeps the rest of the file from being cut off. The stream
        // closes with this statement, before Rescue opens the file.
        std::fstream(whole, std::ios::binary | std::ios::in | std::ios::out) << page;
        const auto rescued = Rescue(whole, target);
        clear();
        return rescued;
    } catch (const std::exception&) {
        clear();
        throw StoreError(nullptr, SQLITE_FULL);
    }
}

}  // namespace engine
