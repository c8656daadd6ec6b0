/*
 * Keeps the player's soldier techs in step with the server: one request replaces the whole list,
 * the other raises one tech and stores just that one.
 */
#include "client/player/requests/techs/PlayerSoldierTechHelper.h"

#include "client/player/NetworkPlayerManager.h"
#include "client/player/requests/Ask.h"
#include "server/messages/Tech.h"

namespace EModel::PlayerSoldierTechHelper {

using RQFramework::player;

ETask<bool> OnGetSoldierTechDataAsync() {
    return AskUnseen(C2G_GetPlayerSoldierTechData(), [](const G2C_GetPlayerSoldierTechData& answer) {
        player().UpdatePlayerSoldierTechList(answer.PlayerSoldierTechList);
    });
}

ETask<bool> SoldierTechUpLvAsync(int soldierTechId) {
    return Ask(C2G_PlayerSoldierTechUpLv{.SoldierTechId = soldierTechId}, [](const G2C_PlayerSoldierTechUpLv& answer) {
        // Id and level both come from the answer, so the level stored is the server's and not one
        // reckoned here.
        player().UpdateOneSoldierTech({.TechId = answer.SoldierTechId, .TechLv = answer.SoldierTechLv});
    });
}

}  // namespace EModel::PlayerSoldierTechHelper
