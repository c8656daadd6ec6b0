/*
 * Brings the content folder in line with the server's Version.txt in two steps. StartAsync reads
 * that list and finds the files whose hash differs; DownloadAsync fetches them into a waiting
 * folder and moves them into place only when all have arrived. Download runs both, raises the
 * loading events and turns an exception into the text that the callback gets. Progress reads the
 * counters that these routines keep, which the hashing thread doesn't touch.
 */
#include "client/player/download/BundleDownloaderComponent.h"

#include <chrono>
#include <future>
#include <optional>
#include <stdexcept>

#include "engine/assets/AssetFiles.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/net/Http.h"
#include "engine/scene/SceneObject.h"
#include "engine/store/Preferences.h"
#include "engine/time/Clock.h"
#include "framework/Events.h"

namespace RQFramework {
namespace {

namespace fs = std::filesystem;

// The first try counts, so at most two more follow it.
constexpr int tries = 3;
// A try that failed only after so long isn't repeated while the player waits: the next start goes on where it ended.
constexpr double longTry = 25;
constexpr const char* list = "Version.txt";

// Beside the folder that they are for, so that moving them there is done at once.
fs::path WaitingRoom(const ContentFolders& folders) {
    // For a folder named content this is content.arriving next to it.
    return folders.newer.parent_path() / (folders.newer.filename().string() + ".arriving");
}
// Below a folder for each hash: what arrived in an earlier try is found again.
fs::path ArrivingFolder(const ContentFolders& folders, const FileVersionInfo& file) {
    return WaitingRoom(folders) / file.MD5 / fs::path(file.File).parent_path();
}
std::string UrlName(const std::string& name) {
    return engine::Replaced(name, " ", "%20");
}

// It has this name only when all of it is there and right.
fs::path ArrivedFile(const ContentFolders& folders, const FileVersionInfo& file) {
    // For "ui/a b.bundle" this ends in ui/a%20b.bundle below the folder of its hash. The move into
    // the content folder gives the space back.
    return ArrivingFolder(folders, file) / fs::path(UrlName(file.File)).filename();
}

std::vector<FileVersionInfo> FindDifferent(const VersionConfig& wanted, const ContentFolders& folders) {
    std::vector<FileVersionInfo> different;
    for (const auto& [name, file] : wanted.FileInfoDict) {
        if (GetBundleMD5(folders.newer, folders.shipped, name) != file.MD5) different.push_back(file);
    }
    return different;
}

void RemoveOthers(const VersionConfig& wanted, const fs::path& folder) {
    // Collected first and removed after the walk, because deleting files under a running directory
    // iterator can disturb it. Folders left empty stay.
    std::vector<fs::path> others;
    for (const auto& entry : fs::recursive_directory_iterator(folder)) {
        const std::string name = entry.path().lexically_relative(folder).generic_string();
        if (!entry.is_directory() && name != list && !wanted.FileInfoDict.contains(name)) others.push_back(entry);
    }
    for (const fs::path& other : others) fs::remove(other);
}

// Hashing takes a while, so it happens beside the game.
template <class Work>
engine::Routine Beside(Work work) {
    // The future is shared because the condition below keeps a copy of it. If the routine is
    // destroyed midway, letting go of the last copy waits for the work to end.
    const std::shared_future done = std::async(std::launch::async, std::move(work));
    co_await engine::Until{[done] { return done.wait_for(std::chrono::seconds(0)) == std::future_status::ready; }};
    // Throws here, on the routine, whatever the work threw on its thread.
    done.get();
}

}  // namespace

std::string GlobalProto::GetUrl() const {
    // No slash is put between the two, so the setting has to end with one.
    std::string url = AssetBundleServerUrl + "Android/";
    engine::log::Info("{}", url);
    return url;
}

GlobalProto ReadGlobalProto() {
    const auto& settings = engine::Preferences::Current();
    return {settings.GetText("AssetBundleServerUrl"), settings.GetText("Address")};
}

ContentFolders ContentFolders::Own() {
    return {engine::ShippedAssets(), engine::DataFile("content")};
}

void BundleDownloaderComponent::DownloadBundle(std::string url, ContentFolders folders, Ended ended) {
    // A second fetch would share the counters and the waiting folder with the first.
    if (work.Running()) throw std::logic_error("the content is being fetched already");
    work = StartRoutine(Download(std::move(url), std::move(folders), std::move(ended)));
}

engine::Routine BundleDownloaderComponent::Download(std::string url, ContentFolders folders, Ended ended) {
    // Puts everything off to the next frame, so the callback can't come before DownloadBundle has
    // returned and its caller has finished setting up.
    co_await engine::NextFrame{};
    std::string error;
    bool begun = false;
    try {
        co_await StartAsync(url, folders);
        begun = true;
        engine::log::Info("检查是否有更新{}", bundles.size());
        engine::log::Info("下载长度：{}", TotalSize);
        EModel::EventSystem::Instance().Run("LoadingBegin");
        co_await DownloadAsync(url, folders);
    } catch (const std::exception& failure) {
        error = failure.what();
        engine::log::Warning("{}", error);
    }
    // When StartAsync fails, LoadingBegin was not raised, so LoadingFinish isn't either.
    if (begun) EModel::EventSystem::Instance().Run("LoadingFinish");
    work = {};
    // Stays last, because the callback may destroy this component, as the updater's End does.
    if (ended) ended(error);
}

engine::Routine BundleDownloaderComponent::StartAsync(std::string url, ContentFolders folders) {
    bundles.clear();
    TotalSize = downloaded = 0;
    const std::string address = url + "StreamingAssets/" + list;
    // The player waits before the closed login: a server that says nothing is done without.
    const engine::HttpAnswer answer = co_await engine::Http::Send({.url = address, .connectSeconds = 5, .seconds = 5});
    if (!answer.Ok()) throw std::runtime_error("url: " + address + ": " + answer.error);
    try {
        remoteVersionConfig = ReadVersionConfig(answer.body);
    } catch (const std::exception& failure) {
        throw std::runtime_error("url: " + address + ": " + failure.what());
    }
    const auto found = std::make_shared<std::vector<FileVersionInfo>>();
    // The thread works on copies of the list and the folders and writes to a result of its own;
    // the members change only after it is done.
    co_await Beside([=, wanted = remoteVersionConfig] { *found = FindDifferent(wanted, folders); });
    bundles = std::move(*found);
    asking = false;
    for (const FileVersionInfo& file : bundles) TotalSize += file.Size;
}

engine::Routine BundleDownloaderComponent::DownloadAsync(std::string url, ContentFolders folders) {
    auto& transfer = Owner().GetOrAdd<HttpDownloadItem>();
    for (const FileVersionInfo& file : bundles) {
        std::string error;
        // A file left by an earlier start under the same hash is not fetched again, but its size
        // still counts as downloaded.
        const bool arrivedBefore = fs::exists(ArrivedFile(folders, file));
        for (int attempt = 1; attempt <= tries && !arrivedBefore; ++attempt) {
            if (attempt > 1) co_await engine::RealSeconds(1);
            // Empty while the transfer runs; afterwards it holds the error, where an empty text
            // means success.
            const auto ended = std::make_shared<std::optional<std::string>>();
            fetching = true;
            const double begun = engine::SecondsSinceStart();
            transfer.StartDownload({.url = url + "StreamingAssets/" + UrlName(file.File),
                                    .directory = ArrivingFolder(folders, file),
                                    .length = file.Size,
                                    .hash = file.MD5},
                                   [ended](const std::string& why) { *ended = why; });
            co_await engine::Until{[ended] { return ended->has_value(); }};
            fetching = false;
            error = **ended;
            if (error.empty()) break;
            engine::log::Warning("download bundle error: {}\n{}", file.File, error);
            // A try that fails after 2 seconds is repeated, one that fails after 30 is not.
            if (engine::SecondsSinceStart() - begun > longTry) break;
        }
        // One missing file ends the whole update before anything is moved. Files that did arrive
        // stay in the waiting folder for the next start.
        if (!error.empty()) throw std::runtime_error(file.File + ": " + error);
        downloaded += file.Size;
    }

    // Needed even when nothing was fetched, since RemoveOthers can't walk a folder that doesn't
    // exist.
    fs::create_directories(folders.newer);
    // If this is cut short, the next start sees the moved files as up to date and finds the others
    // still waiting, which is why the waiting folder goes last.
    for (const FileVersionInfo& file : bundles) {
        const fs::path place = folders.newer / file.File;
        fs::create_directories(place.parent_path());
        fs::rename(ArrivedFile(folders, file), place);
    }
    RemoveOthers(remoteVersionConfig, folders.newer);
    fs::remove_all(WaitingRoom(folders));
}

int BundleDownloaderComponent::Progress() const {
    // With nothing to fetch this is 100, which also avoids dividing by zero.
    if (TotalSize <= 0) return 100;
    // The transfer counts only while it runs; a finished file is already in downloaded. With 300
    // of 1000 bytes done and 150 under way the result is 45.
    const auto* transfer = fetching ? Owner().Get<HttpDownloadItem>() : nullptr;
    return static_cast<int>((downloaded + (transfer ? transfer->GetCurrentLength() : 0)) * 100 / TotalSize);
}

}  // namespace RQFramework
