/*
 * Loads a file into a partial one beside its final place, checks it and then renames it.
 * StartDownload starts the routine Download, which goes through Fetch, Check and the rename in
 * this order; an exception from one of these becomes the text that Ended gets. Fetch hands the
 * arriving bytes to a PartialFile, which counts them in a shared atomic that the progress methods
 * read meanwhile.
 */
#include "client/player/download/HttpDownloadItem.h"

#include <algorithm>
#include <fstream>
#include <future>
#include <stdexcept>
#include <utility>
#include <vector>

#include "client/player/download/FileHash.h"
#include "engine/base/Log.h"
#include "engine/net/Http.h"

namespace RQFramework {
namespace {

namespace fs = std::filesystem;
namespace log = engine::log;

constexpr int partOfTheFile = 206;

// The query is cut off first, so "files/game.apk?v=2" gives "game.apk". An address that ends in a
// slash is refused, since its last part is empty.
fs::path FileNameOf(const std::string& url) {
    const fs::path name = fs::path(url.substr(0, url.find_first_of("?#"))).filename();
    if (name.empty() || name == "." || name == "..") throw std::invalid_argument("the address names no file: " + url);
    return name;
}

// Appends what arrives to what is there already.
class PartialFile {
public:
    // Picks up where an earlier try stopped: with 700 of 1000 bytes on disk it counts from 700 and
    // appends. A partial file longer than the whole can't be a beginning of it and is started
    // over.
    PartialFile(fs::path path, int64_t length, std::atomic<int64_t>& received)
        : path_(std::move(path)), length_(length), received_(received) {
        received_ = fs::exists(path_) ? static_cast<int64_t>(fs::file_size(path_)) : 0;
        if (received_ > length_) received_ = 0;
        Open();
    }

    void Add(int status, std::string_view bytes) {
        // Servers may send the whole file when they are asked for its end.
        if (std::exchange(first_, false) && status != partOfTheFile && received_ > 0) {
            received_ = 0;
            Open();
        }
        // Emptied before it throws, so the next try doesn't continue after bytes that can't be
        // right.
        if (received_ + static_cast<int64_t>(bytes.size()) > length_) {
            received_ = 0;
            Open();
            throw std::runtime_error("the file is longer than it should be");
        }
        file_.write(bytes.data(), static_cast<std::streamsize>(bytes.size()));
        if (!file_) throw std::runtime_error("can't write " + path_.string());
        received_ += static_cast<int64_t>(bytes.size());
    }

    void Close() {
        // Closing writes out what the stream still buffers, so a full disk may show only here.
        file_.close();
        if (!file_) throw std::runtime_error("can't write " + path_.string());
    }

private:
    void Open() {
        file_.close();
        file_.clear();
        file_.open(path_, std::ios::binary | (received_ > 0 ? std::ios::app : std::ios::trunc));
        if (!file_) throw std::runtime_error("can't write " + path_.string());
    }

    fs::path path_;
    int64_t length_;
    std::atomic<int64_t>& received_;
    std::ofstream file_;
    bool first_ = true;
};

struct CancelledAtEnd {
    engine::HttpCall call;
    ~CancelledAtEnd() { call.Cancel(); }
};

// Into the partial file, from where it ends.
engine::Routine Fetch(DownloadSource source, fs::path partial, std::shared_ptr<std::atomic<int64_t>> received) {
    PartialFile file(partial, source.length, *received);
    if (*received < source.length) {
        engine::HttpRequest request{.url = source.url, .seconds = 0};
        if (*received > 0) request.firstByte = *received;
        request.largestAnswer = source.length;
        request.sink = [&file](int status, std::string_view bytes) {
            file.Add(status, bytes);
            return true;
        };
        // Declared after file and so destroyed before it: a routine that is stopped cancels the
        // call while the sink's reference still holds.
        const CancelledAtEnd transfer{engine::Http::Send(std::move(request))};
        const engine::HttpAnswer answer = co_await transfer.call;
        if (!answer.Ok()) throw std::runtime_error(answer.error);
    }
    file.Close();
    if (*received < source.length) throw std::runtime_error("the file ended early");
}

// Hashing a large file takes a second or more, so it happens beside the game.
engine::Routine Check(fs::path partial, std::string expected) {
    // An expected hash of 32 characters is compared as MD5, any other as SHA-256. It has to be in
    // lower case, as the digests are.
    const std::shared_future hash = std::async(std::launch::async, expected.size() == 32 ? FileMD5 : Sha256, partial);
    co_await engine::Until{[hash] { return hash.wait_for(std::chrono::seconds(0)) == std::future_status::ready; }};
    if (hash.get() == expected) co_return;
    // Left in place, a damaged file of full length would make the next try skip the request and
    // fail here again.
    fs::remove(partial);
    throw std::runtime_error("the file is damaged");
}

}  // namespace

std::string SizeText(int64_t bytes) {
    int divisions = 0;
    // Whole units, rounded down: 1536 becomes "1KB". From 1024 G on there is no unit left and the
    // text is empty.
    for (; bytes >= 1024; bytes /= 1024) ++divisions;
    constexpr const char* units[]{"B", "KB", "MB", "G"};
    return divisions < 4 ? std::to_string(bytes) + units[divisions] : "";
}

void HttpDownloadItem::StartDownload(DownloadSource source, Ended ended) {
    if (isStartDownload()) throw std::logic_error("a download is running already");
    length_ = source.length;
    transfer_ = StartRoutine(Download(std::move(source), std::move(ended)));
}

engine::Routine HttpDownloadItem::Download(DownloadSource source, Ended ended) {
    // Puts off even an immediate failure, such as a bad address, so Ended isn't called from within
    // StartDownload.
    co_await engine::NextFrame{};
    std::string error;
    try {
        const fs::path name = FileNameOf(source.url);
        const fs::path partial = source.directory / name.stem().concat(".temp");
        fs::create_directories(source.directory);
        co_await Fetch(source, partial, received_);
        co_await Check(partial, source.hash);
        fs::rename(partial, source.directory / name);
        log::Info("DownloadFinish！！！");
    } catch (const std::exception& failure) {
        error = failure.what();
        log::Warning("{}: {}", source.url, error);
    }
    transfer_ = {};  // so that whoever is told may start anew
    if (ended) ended(error);
}

float HttpDownloadItem::GetProcess() const {
    if (length_ <= 0) return 0;
    return std::clamp(static_cast<float>(*received_) / static_cast<float>(length_), 0.0f, 1.0f);
}

void HttpDownloadItem::Update() {
    if (isStartDownload() && ++frames_ % 20 == 0)
        log::Info("下载进度------{}------已下载大小---{}", GetProcess(), SizeText(GetCurrentLength()));
}

}  // namespace RQFramework
