/*
 * Advances the frame clock, and reads the wall and monotonic clocks through two replaceable
 * function pointers that fall back to the system when set to null.
 */
#include "engine/time/Clock.h"

#include <algorithm>
#include <chrono>
#include <ctime>

namespace engine {
namespace {

int64_t SystemMilliseconds() {
    const auto now = std::chrono::system_clock::now().time_since_epoch();
    return std::chrono::duration_cast<std::chrono::milliseconds>(now).count();
}

// std::chrono's steady clock stands still while the machine sleeps.
double SecondsSinceBoot() {
    timespec now{};
    clock_gettime(CLOCK_BOOTTIME, &now);
    return static_cast<double>(now.tv_sec) + static_cast<double>(now.tv_nsec) * 1e-9;
}

const double programStart = SecondsSinceBoot();

double SystemSeconds() {
    return SecondsSinceBoot() - programStart;
}

int64_t (*wallClock)() = SystemMilliseconds;
double (*monotonicClock)() = SystemSeconds;

}  // namespace

void Clock::Advance(double seconds) {
    ++frame_;
    // Only UnscaledTime takes the whole of a long frame. After a stall of 2 seconds it gains 2,
    // while UnscaledDeltaTime is 1/3 and Time gains 1/3 times the scale. Negative input counts as
    // 0, so no clock runs backwards.
    const double real = std::max(seconds, 0.0), step = std::min(real, kLongestFrame);
    unscaledDelta_ = static_cast<float>(step);
    delta_ = static_cast<float>(step * timeScale_);
    unscaledTime_ += real;
    time_ += step * timeScale_;
}

int64_t WallMilliseconds() {
    return wallClock();
}
void SetWallClock(int64_t (*now)()) {
    wallClock = now ? now : SystemMilliseconds;
}

double SecondsSinceStart() {
    return monotonicClock();
}
void SetMonotonicClock(double (*now)()) {
    monotonicClock = now ? now : SystemSeconds;
}

}  // namespace engine
