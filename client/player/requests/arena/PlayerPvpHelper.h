// Fights between players in which the beaten one becomes the winner's captive.
#pragma once

#include <optional>

#include "framework/ETask.h"
#include "server/messages/Pvp.h"

namespace EModel::PlayerPvpHelper {

// The player's own standing, his captives and his neighbours.
ETask<std::optional<G2C_GetSelfPvpInfo>> OnGetSelfPvpInfoAsync();
ETask<std::optional<G2C_GetCaptiveInfo>> OnGetCaptiveInfoAsync();
// An opponent, and his own master (ZLZPlayerData), whose UserId is 0 when he has none.
ETask<std::optional<G2C_GetPlayerFightInfo>> OnGetPlayerFightInfoAsync(int64_t userId, int fightType);
// The best of a league, and the player's own place among them.
ETask<std::optional<G2C_GetPVPHighPlayerList>> OnGetHighPlayerListAsync(int league);

ETask<bool> OnSetPlayerPvpFormationAsync(PlayerPVPBaseData own, int saveFormation);
// Reports a fight; after a win the leaderboard learns his new standing.
ETask<bool> OnSetPvpFightReslutAsync(C2G_SetPvpFightReslut fight);
// Sets a captive free.
ETask<bool> OnSheMianFuloAsync(int64_t userId);

}  // namespace EModel::PlayerPvpHelper
