// Brings the game's content up to date: pictures, sounds, layouts, never programs. A server lists all files there are;
// those that differ are fetched, and those that it no longer lists go. Nothing changes before everything has arrived.
#pragma once

#include <functional>
#include <set>
#include <string>
#include <vector>

#include "client/player/download/HttpDownloadItem.h"
#include "client/player/download/VersionConfig.h"

namespace RQFramework {

// Where newer content comes from, out of the settings "AssetBundleServerUrl" and "Address"; "" for nowhere.
struct GlobalProto {
    std::string AssetBundleServerUrl, Address;

    std::string GetUrl() const;
};
GlobalProto ReadGlobalProto();

struct ContentFolders {
    std::filesystem::path shipped;
    std::filesystem::path newer;  // also made when it is missing

    // Those of this game.
    static ContentFolders Own();
};

class BundleDownloaderComponent : public engine::Component {
public:
    // Called later, on the main thread, with why it failed. The events "LoadingBegin" and "LoadingFinish" come before.
    using Ended = std::function<void(const std::string& error)>;
    void DownloadBundle(std::string url, ContentFolders folders, Ended ended);

    // In percent; 100 when nothing is needed, or it isn't known yet what is.
    int Progress() const;
    bool Asks() const { return asking; }
    const std::vector<FileVersionInfo>& Bundles() const { return bundles; }

private:
    engine::Routine Download(std::string url, ContentFolders folders, Ended ended);
    engine::Routine StartAsync(std::string url, ContentFolders folders);
    engine::Routine DownloadAsync(std::string url, ContentFolders folders);

    engine::RoutineHandle work;
    VersionConfig remoteVersionConfig;
    std::vector<FileVersionInfo> bundles;  // those that are needed
    int64_t TotalSize = 0, downloaded = 0;
    bool asking = true, fetching = false;
};

}  // namespace RQFramework
