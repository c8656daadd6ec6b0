// The game's clocks. Battles run on scaled time, which stands still in a pause and doubles at double speed; panels
// and whatever is shown over a stopped battle run on unscaled time.
#pragma once

#include <cstdint>

namespace engine {

class Clock {
public:
    // Begins the next frame, this many real seconds after the last.
    void Advance(double seconds);

    void SetTimeScale(float scale) { timeScale_ = scale < 0 ? 0 : scale; }
    float TimeScale() const { return timeScale_; }

    float DeltaTime() const { return delta_; }
    float UnscaledDeltaTime() const { return unscaledDelta_; }
    double Time() const { return time_; }
    double UnscaledTime() const { return unscaledTime_; }
    int64_t Frame() const { return frame_; }

    // After a stall the game goes on where it was rather than leap. Only UnscaledTime leaps: who waits for two seconds
    // waits no longer because of it.
    static constexpr double kLongestFrame = 1.0 / 3;
    static constexpr double kFixedStep = 0.02;

private:
    float timeScale_ = 1;
    float delta_ = 0;
    float unscaledDelta_ = 0;
    double time_ = 0;
    double unscaledTime_ = 0;
    int64_t frame_ = 0;
};

// The date and time of day, as milliseconds since 1970 UTC. Tests and scripted play set it.
int64_t WallMilliseconds();
void SetWallClock(int64_t (*now)());

// Seconds since the program began, those asleep too, whatever happens to the wall clock. Scripted play sets it too.
double SecondsSinceStart();
void SetMonotonicClock(double (*now)());

}  // namespace engine
