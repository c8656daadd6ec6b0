// A server on which a raid is on: the game's own knows none yet.
#pragma once

#include "server/session/Handlers.h"

namespace playtest {

EModel::Handlers RaidHandlers();

}  // namespace playtest
