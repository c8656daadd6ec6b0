/*
 * Replaces pread and pread64 for the whole program, so that a read touching the chosen block fails
 * with EIO and others go to the kernel. The choice lives in badFile and badPlace, set by the
 * constructor and ended by the destructor, so just one BadBlock can be in force at a time.
 */
#include "tests/engine/BadBlock.h"

#include <fcntl.h>
#include <sys/stat.h>
#include <sys/syscall.h>

#include <cerrno>

// Not unistd.h, which may have a pread of its own.
extern "C" long syscall(long number, ...) noexcept;
extern "C" int close(int file);

namespace {

int badFile = -1;  // open all the time, or another would get its number
uint64_t badPlace = 0;

long Read(int file, void* bytes, uint64_t count, int64_t at) {
    const auto from = static_cast<uint64_t>(at);
    struct stat read {
    }, bad{};
    // The file is known by its inode, as the reader has a descriptor of its own. A read that ends
    // exactly at badPlace passes; one byte more fails.
    if (badFile >= 0 && from < badPlace + BadBlock::size && from + count > badPlace && fstat(file, &read) == 0 &&
        fstat(badFile, &bad) == 0 && read.st_ino == bad.st_ino) {
        errno = EIO;
        return -1;
    }
    return syscall(SYS_pread64, file, bytes, count, at);
}

}  // namespace

extern "C" long pread(int file, void* bytes, uint64_t count, int64_t at) {
    return Read(file, bytes, count, at);
}
extern "C" long pread64(int file, void* bytes, uint64_t count, int64_t at) {
    return Read(file, bytes, count, at);
}

BadBlock::BadBlock(const std::filesystem::path& file, uint64_t at) {
    badFile = open(file.c_str(), O_RDONLY | O_CLOEXEC);
    badPlace = at;
}

BadBlock::~BadBlock() {
    close(badFile);
    badFile = -1;
}
