// Fights between players in which the beaten one becomes the winner's captive. What the server answers stands in
// PvpRecords and Rankings.
#pragma once

#include "framework/ETask.h"
#include "server/messages/Pvp.h"

namespace EModel::PlayerPvpHelper {

// His own standing, his captives and his neighbours; then the screen opens, if it shall. Who has not joined yet is
// asked whether he wants to.
ETask<bool> OnGetSelfPvpInfoAsync(bool showUI);
ETask<bool> OnGetCaptiveInfoAsync();
// An opponent, and the opponent's own master when he has one.
ETask<bool> OnGetPlayerFightInfoAsync(int64_t userId, int fightType);
// The best of his league.
ETask<bool> OnGetHighPlayerListAsync();

ETask<bool> OnSetPlayerPvpFormationAsync(int saveFormation);
// Reports a fight; after a win the leaderboard learns his new standing.
ETask<bool> OnSetPvpFightReslutAsync(C2G_SetPvpFightReslut fight);
// Sets a captive free.
ETask<bool> OnSheMianFuloAsync(int64_t userId);

}  // namespace EModel::PlayerPvpHelper
