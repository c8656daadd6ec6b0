/*
 * Runs the content download on a scene object of its own that outlives scene changes. Start closes
 * the login and starts two routines on the downloader, one that fetches and one that tells the
 * player how far it is. End is called on success and on failure alike, destroys the object and
 * opens the login unless the player is logged in.
 */
#include "client/player/download/AddressableUpdater.h"

#include <fmt/format.h>

#include "client/core/Main.h"
#include "client/player/NetworkPlayerManager.h"
#include "client/player/download/BundleDownloaderComponent.h"
#include "engine/assets/AssetFiles.h"
#include "engine/base/Log.h"

namespace RQFramework::AddressableUpdater {
namespace {

namespace log = engine::log;

engine::Routine TellProgress(const BundleDownloaderComponent& downloader) {
    while (downloader.Asks()) {
        Notify(UINotifEnum::OPEN_TIPS_PANEL, "正在检查更新");
        co_await engine::RealSeconds(1);
    }
    // Has no end of its own: it goes on until End destroys the updater that it runs on.
    while (true) {
        co_await engine::RealSeconds(1);
        log::Info("已经下载：{}", downloader.Progress() / 100.0);
        Notify(UINotifEnum::OPEN_TIPS_PANEL, fmt::format("{}%", downloader.Progress()));
    }
}

void End(engine::SceneObject& updater, const std::string& error) {
    // A reference into the component, so it must be read before the updater is destroyed.
    const auto& fetched = updater.Get<BundleDownloaderComponent>()->Bundles();
    if (error.empty()) {
        log::Info("更新数目：{}", fetched.size());
        log::Info("下载完成！");
    }
    updater.Destroy();
    if (!player().LoggedIn()) Notify(UINotifEnum::OPEN_LOGIN_PANEL);
}

}  // namespace

void UseNewerContent() {
    // With no address set, content fetched earlier isn't used either.
    if (!ReadGlobalProto().AssetBundleServerUrl.empty()) engine::SetNewerAssets(ContentFolders::Own().newer);
}

void Start() {
    const GlobalProto settings = ReadGlobalProto();
    if (settings.AssetBundleServerUrl.empty()) return;
    log::Info("资源下载================================");
    log::Info("初始化===============================");
    Notify(UINotifEnum::CLOSE_LOGIN_PANEL);
    auto& updater = engine::SceneObject::Create("AddressableUpdater");
    updater.SurviveScenes();
    auto& downloader = updater.Add<BundleDownloaderComponent>();
    downloader.DownloadBundle(settings.GetUrl(), ContentFolders::Own(),
                              [&updater](const std::string& error) { End(updater, error); });
    downloader.StartRoutine(TellProgress(downloader));
}

}  // namespace RQFramework::AddressableUpdater
