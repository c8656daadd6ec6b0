#include "client/player/requests/techs/PlayerSoldierTechHelper.h"

#include "client/player/requests/Ask.h"
#include "server/messages/Tech.h"

namespace EModel::PlayerSoldierTechHelper {

ETask<bool> OnGetSoldierTechDataAsync() {
    return AskUnseen(C2G_GetPlayerSoldierTechData(), [](const G2C_GetPlayerSoldierTechData& answer) {
        player().UpdatePlayerSoldierTechList(answer.PlayerSoldierTechList);
    });
}

}  // namespace EModel::PlayerSoldierTechHelper
