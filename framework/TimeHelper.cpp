/*
 * Turns the wall clock into days and back by a fixed shift of eight hours.
 */
#include "framework/TimeHelper.h"

#include "engine/time/Clock.h"

namespace EModel::TimeHelper {
namespace {

constexpr std::chrono::hours zone(8);

}  // namespace

int64_t ClientNow() {
    return engine::WallMilliseconds();
}

int64_t ClientNowSeconds() {
    return ClientNow() / 1000;
}

std::chrono::local_days DateOf(int64_t seconds) {
    // Second 57600 is 16:00 UTC; shifted it is 86400, so day 1 begins. Rounding down also holds
    // before 1970.
    return std::chrono::floor<std::chrono::days>(std::chrono::local_seconds(std::chrono::seconds(seconds) + zone));
}

int64_t GetTicks(std::chrono::local_seconds dateAndTime) {
    return (dateAndTime.time_since_epoch() - zone).count();
}

int64_t SecondsToMidnight() {
    const int64_t now = ClientNowSeconds();
    return GetTicks(DateOf(now) + std::chrono::days(1)) - now;
}

}  // namespace EModel::TimeHelper
