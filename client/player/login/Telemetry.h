// Tells the makers how far players get, so that they see where the game is too hard. Nothing is ever sent unless the
// settings "telemetryUrl" (https only) and "telemetryToken" are set.
#pragma once

#include <cstdint>
#include <string>

#include "server/messages/PlayerData.h"

namespace EModel::Telemetry {

void Push();

// What is sent, as JSON. The installation is a random name that says nothing about the device.
std::string Report(const PlayerBaseDataServer& account, const std::string& installation, int64_t minutesPlayed);

}  // namespace EModel::Telemetry
