// Plays the part of an advertising network, without a video: answers on the next frame whatever it was told to.
#pragma once

#include "client/player/ads/AdKit.h"
#include "engine/scene/World.h"

namespace RQFramework {

struct AdAnswers {
    int initializeError = 0, loadError = 0;  // 0 succeeds
    bool valid = true;
    bool shows = true;
    RewardResult result{.verified = true};
    bool closedFirst = false;  // the player closes the video before it is judged
};

// On the next frame, unless what would call it is gone by then.
inline void CallLater(const std::weak_ptr<const void>& caller, std::function<void()> call) {
    engine::World::Current().Post([caller, call = std::move(call)] {
        if (!caller.expired()) call();
    });
}

class LocalVideo : public RewardedVideo {
public:
    explicit LocalVideo(std::shared_ptr<const AdAnswers> answers) : answers_(std::move(answers)) {}

    bool IsValid() const override { return answers_->valid; }

    bool Show(std::function<void(const RewardResult&)> judged, std::function<void()> closed) override {
        if (!answers_->shows) return false;
        const auto judge = [judged = std::move(judged), result = answers_->result] { judged(result); };
        if (answers_->closedFirst) CallLater(alive_, closed);
        CallLater(alive_, judge);
        if (!answers_->closedFirst) CallLater(alive_, closed);
        return true;
    }

private:
    std::shared_ptr<const AdAnswers> answers_;
    std::shared_ptr<const void> alive_ = std::make_shared<int>();
};

class LocalAdKit : public AdKit {
public:
    // They may change at any time.
    explicit LocalAdKit(std::shared_ptr<const AdAnswers> answers) : answers_(std::move(answers)) {}

    void Initialize(const AdKitLocalConfig&, std::function<void()> done, Failed failed) override {
        CallLater(alive_, [error = answers_->initializeError, done = std::move(done), failed = std::move(failed)] {
            error == 0 ? done() : failed(error, "no network");
        });
    }
    void AskForPermissions() override {}
    void LoadRewardedVideo(int64_t, const std::string&, std::function<void(std::unique_ptr<RewardedVideo>)> loaded,
                           Failed failed) override {
        CallLater(alive_, [answers = answers_, loaded = std::move(loaded), failed = std::move(failed)] {
            answers->loadError == 0 ? loaded(std::make_unique<LocalVideo>(answers))
                                    : failed(answers->loadError, "no video");
        });
    }

private:
    std::shared_ptr<const AdAnswers> answers_;
    std::shared_ptr<const void> alive_ = std::make_shared<int>();
};

}  // namespace RQFramework
