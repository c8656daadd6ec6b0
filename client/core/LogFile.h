// Keeps on the player's device what the game said about itself, to look at when something went wrong.
#pragma once

#include <cstdint>
#include <memory>
#include <string>

namespace RQFramework {

class LogFile {
public:
    // Goes on where the last run ended. A file that has become too large is renamed to "<path>.old", in place of the
    // one before, and a new one begun. Where nothing can be written the game goes on without.
    // Only messages that contain the tag are kept; without one, all.
    explicit LogFile(const std::string& path, uintmax_t largest = 1'000'000, const std::string& TAG = "");
    ~LogFile();
    LogFile(const LogFile&) = delete;

    // All that stands in it, or why it can't be read.
    std::string ReadLogFile() const;

private:
    struct Writer;
    // Another thread may be writing still when this ends.
    std::shared_ptr<Writer> writer_;
    int listener_;
};

}  // namespace RQFramework
