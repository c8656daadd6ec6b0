// What gathers while a player is away, by the stage that he is at, until he collects it.
#pragma once

#include <vector>

#include "server/session/Handlers.h"
#include "server/state/Records.h"

namespace EModel {

// Adds what the time since the last call has brought. To be called before the awards are shown or collected.
void CalcHookAward(PlayerBaseInfo& account);
// Puts items to those that wait.
void AddAwardStr(PlayerBaseInfo& account, const std::vector<CallItem>& items);

void AddIdleAwardHandlers(Handlers& handlers);

}  // namespace EModel
