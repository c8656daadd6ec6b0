#include "engine/time/Clock.h"

#include <algorithm>
#include <chrono>

namespace engine {
namespace {

const auto programStart = std::chrono::steady_clock::now();

int64_t SystemMilliseconds() {
    const auto now = std::chrono::system_clock::now().time_since_epoch();
    return std::chrono::duration_cast<std::chrono::milliseconds>(now).count();
}

double SystemSeconds() {
    return std::chrono::duration<double>(std::chrono::steady_clock::now() - programStart).count();
}

int64_t (*wallClock)() = SystemMilliseconds;
double (*monotonicClock)() = SystemSeconds;

}  // namespace

void Clock::Advance(double seconds) {
    ++frame_;
    const double step = std::clamp(seconds, 0.0, kLongestFrame);
    unscaledDelta_ = static_cast<float>(step);
    delta_ = static_cast<float>(step * timeScale_);
    unscaledTime_ += step;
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
