// Fights between players in which the beaten one becomes the winner's captive. Answers go to whoever asks.
#pragma once

#include <functional>

#include "framework/ETask.h"
#include "server/messages/Pvp.h"

namespace EModel::PlayerPvpHelper {

// The player's own standing, his captives and his neighbours.
ETask<bool> OnGetSelfPvpInfoAsync(std::function<void(const G2C_GetSelfPvpInfo&)> show);
ETask<bool> OnGetCaptiveInfoAsync(std::function<void(const std::vector<CaptiveData>&)> show);
// An opponent, and his own master if he has one.
ETask<bool> OnGetPlayerFightInfoAsync(int64_t userId, int fightType,
                                      std::function<void(const PlayerFightData&, const PlayerFightData* master)> show);
// The best of a league, and the player's own place among them.
ETask<bool> OnGetHighPlayerListAsync(int league,
                                     std::function<void(const std::vector<HighPlayerData>&, int ownPlace)> show);

ETask<bool> OnSetPlayerPvpFormationAsync(PlayerPVPBaseData own, int saveFormation);
// Reports a fight; after a win the leaderboard learns his new standing.
ETask<bool> OnSetPvpFightReslutAsync(C2G_SetPvpFightReslut fight);
// Sets a captive free.
ETask<bool> OnSheMianFuloAsync(int64_t userId);

}  // namespace EModel::PlayerPvpHelper
