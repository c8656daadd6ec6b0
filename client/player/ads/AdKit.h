// What the game needs of an advertising network's kit: short videos that a player watches for a reward. A network is
// connected by a class that implements AdKit. Everything is called on the main thread.
#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <string>

namespace RQFramework {

// Who the game is to the network.
struct AdKitLocalConfig {
    int64_t MediaId = 0;
    std::string MediaKey;
    int64_t RewardedVideoSpaceId = 0;
    std::string MediaName = "雾港传说";
};

// The network's judgement on whether a video was watched.
struct RewardResult {
    bool verified = false;
    int code = 0;
    std::string message;
};

// A loaded video. Destroying it ends it, and may happen inside its own calls.
class RewardedVideo {
public:
    virtual ~RewardedVideo() = default;
    virtual bool IsValid() const = 0;  // it can still be shown
    // False when it fails at once. The judgement and the player's closing may come in any order, and each may be
    // missing.
    virtual bool Show(std::function<void(const RewardResult&)> judged, std::function<void()> closed) = 0;
};

class AdKit {
public:
    using Failed = std::function<void(int code, const std::string& message)>;

    virtual ~AdKit() = default;
    // One of the two is called, once; so it is with loading.
    virtual void Initialize(const AdKitLocalConfig& config, std::function<void()> done, Failed failed) = 0;
    virtual void AskForPermissions() = 0;
    virtual void LoadRewardedVideo(int64_t spaceId, const std::string& userId,
                                   std::function<void(std::unique_ptr<RewardedVideo>)> loaded, Failed failed) = 0;
};

// Asks the player whether he has watched, in place of a video: advert actions can be tried before a network is
// connected.
std::unique_ptr<AdKit> StandInAdKit();

}  // namespace RQFramework
