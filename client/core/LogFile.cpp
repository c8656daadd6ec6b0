/*
 * Appends log messages that contain a tag to a file, and begins a new file when the size limit
 * would be passed. The constructor registers a listener with the engine's log, which hands each
 * message to the shared Writer. Entries are formatted before the lock is taken; reading takes the
 * same lock, so it can't fall in the middle of an entry.
 */
#include "client/core/LogFile.h"

#include <fmt/chrono.h>

#include <ctime>
#include <filesystem>
#include <fstream>
#include <mutex>

#include "engine/assets/AssetFiles.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/time/Clock.h"

namespace RQFramework {

namespace fs = std::filesystem;

namespace {

// "2024-01-31 23:59:59:1230"
std::string TimeFormat() {
    const int64_t now = engine::WallMilliseconds();
    // The fixed 0 makes the last part four digits long: 7 milliseconds become "0070".
    return fmt::format("{:%Y-%m-%d %H:%M:%S}:{:03}0", fmt::localtime(static_cast<std::time_t>(now / 1000)), now % 1000);
}

}  // namespace

struct LogFile::Writer {
    const fs::path path;
    const uintmax_t largest;
    const std::string TAG;
    std::mutex mutex;
    std::ofstream file;
    uintmax_t size = 0;

    Writer(const std::string& to, uintmax_t largest, const std::string& tag) : path(to), largest(largest), TAG(tag) {
        std::error_code none;
        fs::create_directories(path.parent_path(), none);
        // Counting starts from what earlier runs left, so the limit holds for the file and not for
        // one run.
        size = fs::exists(path, none) ? fs::file_size(path, none) : 0;
        file.open(path, std::ios::app | std::ios::binary);
    }

    // Says nothing of its own failures: that would be written here too.
    void Write(const std::string& message, const std::string& stack, engine::LogType type) {
        // An empty tag is found in every message, so nothing is dropped then.
        if (message.find(TAG) == std::string::npos) return;
        std::string entry = fmt::format("{} : {}  : {}\r\n", NameOf(type), TimeFormat(), message);
        for (std::string_view line : engine::Split(stack, '\n')) entry.append("      ").append(line).append("\n");
        entry += "  \n";

        std::lock_guard lock(mutex);
        // With a limit of 1000, a size of 900 and an entry of 150, 1050 is too much and the file
        // is replaced. An empty file takes even an entry above the limit.
        if (size > 0 && size + entry.size() > largest) {
            file.close();
            std::error_code none;
            fs::rename(path, path.string() + ".old", none);
            file.open(path, std::ios::trunc | std::ios::binary);
            size = 0;
        }
        // An error left by an earlier open or write would make the stream ignore this one too;
        // clearing it lets each entry try again.
        file.clear();
        file << entry << std::flush;
        size += entry.size();
    }
};

// writer_ is declared before listener_, so it exists when the lambda takes its share.
LogFile::LogFile(const std::string& path, uintmax_t largest, const std::string& TAG)
    : writer_(std::make_shared<Writer>(path, largest, TAG)),
      listener_(engine::log::AddListener([writer = writer_](const auto& message, const auto& stack, auto type) {
          writer->Write(message, stack, type);
      })) {
    if (writer_->file.is_open())
        engine::log::Info("初始化日志文件成功，日志保存路径为 : {}", fs::absolute(writer_->path).string());
}

LogFile::~LogFile() {
    engine::log::RemoveListener(listener_);
}

std::string LogFile::ReadLogFile() const try {
    std::lock_guard lock(writer_->mutex);
    return engine::ReadFile(writer_->path);
} catch (const std::exception& error) {
    return std::string("日志文件读取错误:") + error.what();
}

}  // namespace RQFramework
