// Letters that the game writes to the player.
#pragma once

#include <string>

#include "server/state/PlayerRecords.h"

namespace EModel {

// The award is a reward text; it waits until he takes it. No two mails have the same time, since that names them.
void SendMail(PlayerRecords& player, std::string title, std::string content, std::string award);

}  // namespace EModel
