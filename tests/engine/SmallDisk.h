// While it lives, the preference store finds only so much room for its files, all of a folder together. No disk has to
// be filled for that.
#pragma once

#include <sqlite3.h>
#include <sys/stat.h>
#include <unistd.h>

#include <cerrno>
#include <cstdint>
#include <filesystem>

class SmallDisk {
public:
    // The folder has to be set first, since Used() walks it. With 300 bytes there and 100 free,
    // size becomes 400 and stays so however the files change.
    SmallDisk(const std::filesystem::path& of, int64_t free) {
        folder = of;
        size = Used() + free;
        WriteBy(reinterpret_cast<sqlite3_syscall_ptr>(Write));
    }
    // Null gives SQLite back its own calls.
    ~SmallDisk() { WriteBy(nullptr); }
    SmallDisk(const SmallDisk&) = delete;
    SmallDisk& operator=(const SmallDisk&) = delete;

private:
    static void WriteBy(sqlite3_syscall_ptr write) {
        sqlite3_vfs* files = sqlite3_vfs_find(nullptr);
        for (const char* name : {"pwrite", "pwrite64"}) files->xSetSystemCall(files, name, write);
    }

    static int64_t Used() {
        int64_t used = 0;
        for (const auto& entry : std::filesystem::directory_iterator(folder)) {
            if (entry.is_regular_file()) used += static_cast<int64_t>(entry.file_size());
        }
        return used;
    }

    // Only growth counts: 50 bytes at offset 80 of a file of 100 need 30 more, a rewrite within it
    // none. SQLite takes ENOSPC for a full disk.
    static ssize_t Write(int file, const void* bytes, size_t count, off_t at) {
        struct stat before {};
        fstat(file, &before);
        const int64_t growth = at + static_cast<int64_t>(count) - before.st_size;
        if (growth <= 0 || Used() + growth <= size) return pwrite(file, bytes, count, at);
        errno = ENOSPC;
        return -1;
    }

    // Static because SQLite calls Write as a plain function; two living at once would share one
    // limit.
    static inline std::filesystem::path folder;
    static inline int64_t size = 0;
};
