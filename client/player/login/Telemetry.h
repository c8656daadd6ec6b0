// Tells the makers how far players get, so that they see where the game is too hard. Nothing is ever sent unless the
// settings "telemetryUrl" (https only) and "telemetryToken" are set.
#pragma once

#include <cstdint>
#include <string>

#include "server/messages/PlayerData.h"

namespace EModel::Telemetry {

void Push();

// A random name of this installation, which says nothing about the device.
std::string Installation();

// What is sent, as JSON.
std::string Report(const PlayerBaseDataServer& account, const std::string& installation, int64_t minutesPlayed,
                   int64_t area = 0);

// The minutes since the last report that counted some. The first one counts none, and less than a minute goes on
// counting.
int64_t MinutesSince(int64_t& lastReport, int64_t now);

}  // namespace EModel::Telemetry
