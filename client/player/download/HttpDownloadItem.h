// Fetches one large file, such as a new version of the game, while the player goes on playing. What has arrived stays
// when the game ends or the network fails, and the next try continues there. The file gets its name only once its
// length and its hash are right.
//
//     item.StartDownload({.url = ..., .directory = ..., .length = ..., .hash = ...},
//                        [](const std::string& error) { ... });
#pragma once

#include <atomic>
#include <cstdint>
#include <filesystem>
#include <functional>
#include <memory>
#include <string>

#include "engine/scene/Component.h"

namespace RQFramework {

struct DownloadSource {
    std::string url;  // also names the file
    std::filesystem::path directory;
    int64_t length = 0;
    std::string hash;  // 64 hexadecimal digits of SHA-256, or 32 of MD5
};

// "1023B", "2KB", "3MB"
std::string SizeText(int64_t bytes);

class HttpDownloadItem : public engine::Component {
public:
    // Called later, on the main thread. Without an error the file is there; the error is for the log.
    using Ended = std::function<void(const std::string& error)>;

    // One at a time. It stops when its object is switched off or gone.
    void StartDownload(DownloadSource source, Ended ended);
    bool isStartDownload() const { return transfer_.Running(); }

    float GetProcess() const;  // 0 to 1
    int64_t GetCurrentLength() const { return *received_; }
    int64_t GetLength() const { return length_; }

    void Update() override;

private:
    engine::Routine Download(DownloadSource source, Ended ended);

    engine::RoutineHandle transfer_;
    int frames_ = 0;
    int64_t length_ = 0;
    // Counted beside the main thread.
    std::shared_ptr<std::atomic<int64_t>> received_ = std::make_shared<std::atomic<int64_t>>(0);
};

}  // namespace RQFramework
