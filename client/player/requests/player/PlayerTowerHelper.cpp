/*
 * Tells the server which tower stands at which place of a type, and lets the screens know once it
 * has answered.
 */
#include "client/player/requests/player/PlayerTowerHelper.h"

#include "client/player/requests/Ask.h"
#include "server/messages/Player.h"

namespace EModel::PlayerTowerHelper {

ETask<bool> OnUpdateTowerAsync(int type, int place, int towerId) {
    return AskUnseen(C2G_UpdatePlayerTowers{.TowerType = type, .TowerIndex = place, .TowerId = towerId},
                     [](const auto&) { Notify(UINotifEnum::UPDATE_TOWER_DATA); });
}

}  // namespace EModel::PlayerTowerHelper
