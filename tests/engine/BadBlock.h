// While it lives, the disk can't read one block of a file. For that, this program has its own pread.
#pragma once

#include <cstdint>
#include <filesystem>

class BadBlock {
public:
    static constexpr uint64_t size = 4096;

    BadBlock(const std::filesystem::path& file, uint64_t at);
    ~BadBlock();
    BadBlock(const BadBlock&) = delete;
    BadBlock& operator=(const BadBlock&) = delete;
};
