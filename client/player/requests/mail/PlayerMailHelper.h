// Reading, claiming and deleting mails.
#pragma once

#include "framework/ETask.h"
#include "server/messages/PlayerData.h"

namespace EModel::PlayerMailHelper {

// Something lies in it still.
bool HasReward(const PlayerMailData& mail);

ETask<bool> OnGetMailListAsync();
// He has opened it. The mail screen keeps its own list up to date.
ETask<bool> OnUpdateMailAsync(PlayerMailData mail);
ETask<bool> OnDeleteMailAsync(PlayerMailData mail);
// Takes what came with it.
ETask<bool> OnGetMailAwardAsync(PlayerMailData mail);

}  // namespace EModel::PlayerMailHelper
