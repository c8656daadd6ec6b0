/*
 * Goes from Off through Initializing to Ready and then holds at most one loaded video. A confirmed
 * or closed video makes way for the next; after a failed load nothing is tried again until
 * ShowRewardedVideo is called. The reward waits in onRewardVerified_ while the video is shown, and
 * a confirmation or the closing, whichever comes first, empties it.
 */
#include "client/player/ads/RewardedVideoManager.h"

#include <utility>

#include "client/core/Main.h"
#include "client/player/login/Telemetry.h"
#include "engine/base/Log.h"

namespace RQFramework {

namespace log = engine::log;

RewardedVideoManager& RewardedVideoManager::Instance() {
    return Main::Instance().Owner().GetOrAdd<RewardedVideoManager>();
}

void RewardedVideoManager::Initialize(std::unique_ptr<AdKit> kit, const AdKitLocalConfig& config) {
    if (state_ != State::Off) return;
    // Set before the kit is called, since a kit may answer before its Initialize returns, as
    // StandIn does.
    state_ = State::Initializing;
    config_ = config;
    kit_ = std::move(kit);
    kit_->Initialize(
        config_,
        [this] {
            state_ = State::Ready;
            kit_->AskForPermissions();
            LoadRewardedVideo();
        },
        [this](int code, const std::string& message) {
            state_ = State::Off;
            log::Error("[AdKitMediation] 初始化失败：{} {}", code, message);
        });
}

void RewardedVideoManager::LoadRewardedVideo() {
    if (state_ != State::Ready || loadingReward_) return;
    rewardAd_.reset();
    // Also set ahead of the call: an answer that comes at once must be able to clear it.
    loadingReward_ = true;
    const std::string installation = EModel::Telemetry::Installation();
    kit_->LoadRewardedVideo(
        config_.RewardedVideoSpaceId, installation.empty() ? "device_user" : installation,
        [this](std::unique_ptr<RewardedVideo> ad) {
            loadingReward_ = false;
            rewardAd_ = std::move(ad);
        },
        [this](int code, const std::string& message) {
            loadingReward_ = false;
            log::Warning("[AdKitMediation] 激励视频加载失败：{} {}", code, message);
        });
}

void RewardedVideoManager::ShowRewardedVideo(std::function<void()> reward) {
    if (rewardAd_ && rewardAd_->IsValid()) {
        // Stored before Show, so that a judgement arriving during the call finds it.
        onRewardVerified_ = std::move(reward);
        if (rewardAd_->Show([this](const RewardResult& result) { OnRewardVerified(result); },
                            [this] { OnRewardClosed(); }))
            return;
        onRewardVerified_ = nullptr;
    }
    Notify(UINotifEnum::OPEN_TIPS_PANEL, "广告还没准备好");
    LoadRewardedVideo();
}

void RewardedVideoManager::OnRewardVerified(const RewardResult& result) {
    if (!result.verified) {
        log::Warning("[AdKitMediation] 激励校验失败：{} {}", result.code, result.message);
        // The reward stays stored, so a later confirmation can still bring it until the video is
        // closed.
        return;
    }
    // Taken out before it runs, so a second confirmation has nothing left to give.
    const auto reward = std::exchange(onRewardVerified_, nullptr);
    rewardAd_.reset();
    if (reward) reward();
    LoadRewardedVideo();
}

void RewardedVideoManager::OnRewardClosed() {
    onRewardVerified_ = nullptr;
    LoadRewardedVideo();
}

}  // namespace RQFramework
