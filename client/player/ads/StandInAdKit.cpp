/*
 * Implements AdKit with a yes-or-no dialog as the video. Initializing and loading succeed at once,
 * and the player's answer becomes either a confirmed judgement or a closing, so the failure
 * callbacks go unused.
 */
#include "client/core/UIModuleSystem.h"
#include "client/player/Dialogs.h"
#include "client/player/ads/AdKit.h"

namespace RQFramework {
namespace {

class StandInVideo : public RewardedVideo {
public:
    bool IsValid() const override { return true; }
    bool Show(std::function<void(const RewardResult&)> judged, std::function<void()> closed) override {
        // The dialog keeps the callbacks and nothing of this object, so the video may be destroyed
        // while the question is open. Both "no" and closing the dialog count as not watched.
        Notify(UINotifEnum::OPEN_COMMON_PANEL, NoticeAction{
                                                   .title = "广告",
                                                   .centent = "这里会播放一段视频。看完了吗？",
                                                   .quxiaotext = "没看完",
                                                   .yes = [judged = std::move(judged)] { judged({.verified = true}); },
                                                   .no = closed,
                                                   .Close = closed,
                                               });
        return true;
    }
};

class StandIn : public AdKit {
public:
    // Calls done before returning, so the caller must have set its own state by then.
    void Initialize(const AdKitLocalConfig&, std::function<void()> done, Failed) override { done(); }
    void AskForPermissions() override {}
    void LoadRewardedVideo(int64_t, const std::string&, std::function<void(std::unique_ptr<RewardedVideo>)> loaded,
                           Failed) override {
        loaded(std::make_unique<StandInVideo>());
    }
};

}  // namespace

std::unique_ptr<AdKit> StandInAdKit() {
    return std::make_unique<StandIn>();
}

}  // namespace RQFramework
