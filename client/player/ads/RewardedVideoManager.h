// Watching a video instead of paying: keeps one ready, shows it, and gives the reward once when the network confirms
// that it was watched. Without an advertising network the player is told that none is ready.
//
//     RewardedVideoManager::Instance().ShowRewardedVideo([] { PlayerShopHelper::OnRefreshNormalShopAsync().Coroutine();
//     });
#pragma once

#include <functional>
#include <memory>

#include "client/player/ads/AdKit.h"
#include "engine/scene/Component.h"

namespace RQFramework {

class RewardedVideoManager : public engine::Component {
public:
    static RewardedVideoManager& Instance();

    // At the start of the game. After a failure it may be called again.
    void Initialize(std::unique_ptr<AdKit> kit, const AdKitLocalConfig& config);
    // A video that is closed before it is confirmed brings nothing.
    void ShowRewardedVideo(std::function<void()> reward);

private:
    void LoadRewardedVideo();
    void OnRewardVerified(const RewardResult& result);
    void OnRewardClosed();

    enum class State { Off, Initializing, Ready };
    State state_ = State::Off;
    AdKitLocalConfig config_;
    std::function<void()> onRewardVerified_;
    bool loadingReward_ = false;
    std::unique_ptr<AdKit> kit_;
    std::unique_ptr<RewardedVideo> rewardAd_;  // ends before its kit
};

}  // namespace RQFramework
