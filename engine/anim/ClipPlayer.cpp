/*
 * Carries a clip's time forward and calls back at its events and its end. Play and PlayNext set
 * what runs and what waits; Advance then spends the time it is given over as many rounds and
 * queued clips as it covers. A callback may call Play or Stop in the midst of Advance, which
 * notices by the changed plays_ and gives up.
 */
#include "engine/anim/ClipPlayer.h"

#include <utility>

namespace engine {

void ClipPlayer::Play(ClipPtr clip, bool loops, float speed, Call completed) {
    Stop();
    clip_ = std::move(clip);
    // A loop without length would use up no time, and Advance could spin in it without end.
    loops_ = loops && clip_ && clip_->length > 0;
    speed_ = speed;
    completed_ = std::move(completed);
}

void ClipPlayer::PlayNext(ClipPtr clip, bool loops, float speed, Call completed) {
    if (!Running() && next_.empty()) return Play(std::move(clip), loops, speed, std::move(completed));
    next_.push_back({std::move(clip), loops, speed, std::move(completed)});
}

void ClipPlayer::Stop() {
    ++plays_;
    clip_ = nullptr;
    completed_ = nullptr;
    next_.clear();
    time_ = 0;
    nextEvent_ = 0;
}

void ClipPlayer::Advance(float seconds, const std::function<void(const std::string&)>& event) {
    float left = seconds * speed_;
    while (clip_ && (Running() || nextEvent_ < clip_->events.size() || completed_ || !next_.empty())) {
        const ClipPtr clip = clip_;
        const int64_t play = plays_;
        const float before = time_;
        time_ = std::min(time_ + left, clip->length);
        left -= time_ - before;
        while (nextEvent_ < clip->events.size() && clip->events[nextEvent_].time <= time_) {
            const std::string& name = clip->events[nextEvent_++].name;
            if (event) event(name);
            if (play != plays_) return;
        }
        if (time_ < clip->length) return;

        nextEvent_ = clip->events.size();
        // Held in a local, since the call may play another clip and so replace completed_ while it
        // runs.
        const Call completed = loops_ ? completed_ : std::exchange(completed_, nullptr);
        if (completed) completed();
        if (play != plays_) return;
        if (!next_.empty()) {
            Next next = std::move(next_.front());
            // Play clears the queue through Stop, so the rest is set aside first and put back
            // after.
            auto rest =
                std::vector<Next>(std::make_move_iterator(next_.begin() + 1), std::make_move_iterator(next_.end()));
            // The time left is turned into seconds, then into the next clip's pace: 0.5 left at
            // speed 2 is 0.25 seconds, or 0.75 at speed 3.
            left = speed_ > 0 ? left / speed_ * next.speed : 0;
            Play(std::move(next.clip), next.loops, next.speed, std::move(next.completed));
            next_ = std::move(rest);
        } else if (loops_) {
            time_ = 0;
            nextEvent_ = 0;
            if (left <= 0) return;
        } else {
            return;
        }
    }
}

}  // namespace engine
