// Plays one clip at a time and says what happens in it. Puppets and panels both move by it.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/anim/Clip.h"

namespace engine {

class ClipPlayer {
public:
    using Call = std::function<void()>;

    // Also after the last frame of a clip that does not loop; none at rest.
    const ClipPtr& Current() const { return clip_; }
    float Time() const { return time_; }
    // Whether time still changes anything.
    bool Running() const { return clip_ && (loops_ || time_ < clip_->length); }

    // `completed` is called at its end; in a loop at the end of each round.
    void Play(ClipPtr clip, bool loops, float speed = 1, Call completed = {});
    // Follows when the current one is through with its round.
    void PlayNext(ClipPtr clip, bool loops, float speed = 1, Call completed = {});
    void Stop();
    // Begins within the clip, at this share of it.
    void SkipTo(float share) { time_ = clip_ ? clip_->length * share : 0; }

    // Moves on and calls `event` for what the time has passed. A call may play another clip or stop: what was still to
    // come of the old one is dropped then.
    void Advance(float seconds, const std::function<void(const std::string&)>& event);

private:
    struct Next {
        ClipPtr clip;
        bool loops;
        float speed;
        Call completed;
    };

    ClipPtr clip_;
    float time_ = 0;
    int64_t plays_ = 0;
    size_t nextEvent_ = 0;
    float speed_ = 1;
    bool loops_ = false;
    Call completed_;
    std::vector<Next> next_;
};

}  // namespace engine
