// The date and time that the rules go by. Days begin at midnight in UTC+8 wherever the player is.
#pragma once

#include <chrono>
#include <cstdint>

namespace EModel::TimeHelper {

// Since 1970 UTC.
int64_t ClientNow();  // milliseconds
int64_t ClientNowSeconds();

// A time that a record keeps in 32 bits. Read without a sign it is good until 2106.
constexpr int64_t FromSaved(int32_t seconds) {
    return static_cast<uint32_t>(seconds);
}

// The day that a time, in seconds since 1970 UTC, falls on. std::chrono::weekday and year_month_day take it.
std::chrono::local_days DateOf(int64_t seconds);

// The seconds since 1970 UTC at a date and time of day: GetTicks(DateOf(now) + 5h) is today at five.
int64_t GetTicks(std::chrono::local_seconds dateAndTime);

// Until the next day begins, 1 at least.
int64_t SecondsToMidnight();

}  // namespace EModel::TimeHelper
