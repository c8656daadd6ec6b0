// Plays the part of an advertising network on this machine, without a video: answers on the next frame whatever it was
// told to, so that every way a real one can behave can be tried.
#pragma once

#include "client/player/ads/AdKit.h"

namespace RQFramework {

class LocalAdKit : public AdKit {
public:
    struct Answers {
        int initializeError = 0, loadError = 0;  // 0 succeeds
        bool valid = true;
        bool shows = true;
        RewardResult result{.verified = true};
        bool closedFirst = false;  // the player closes the video before it is judged
    };
    // May change at any time.
    explicit LocalAdKit(std::shared_ptr<const Answers> answers) : answers_(std::move(answers)) {}

    void Initialize(const AdKitLocalConfig& config, std::function<void()> done, Failed failed) override;
    void AskForPermissions() override {}
    void LoadRewardedVideo(int64_t spaceId, const std::string& userId,
                           std::function<void(std::unique_ptr<RewardedVideo>)> loaded, Failed failed) override;

private:
    std::shared_ptr<const Answers> answers_;
    std::shared_ptr<const void> alive_ = std::make_shared<int>();
};

}  // namespace RQFramework
