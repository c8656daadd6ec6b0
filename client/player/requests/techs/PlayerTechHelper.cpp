/*
 * Asks the server to load, raise and reset techs and to hand out their rewards. Only loading
 * writes to the player's data here.
 */
#include "client/player/requests/techs/PlayerTechHelper.h"

#include "client/player/NetworkPlayerManager.h"
#include "client/player/requests/Ask.h"
#include "server/messages/Tech.h"

namespace EModel::PlayerTechHelper {

using RQFramework::player;

ETask<bool> OnGetTechAsync() {
    return AskUnseen(C2G_GetPlayerTechData(), [](const G2C_GetPlayerTechData& answer) {
        player().UpdateAllPlayerTechData(answer.PlayerTechList);
    });
}

// The handler does nothing with the answer, so it puts no new level into the player's data; the
// same goes for the reset below. OnGetTechAsync is what fills the list here.
ETask<bool> OnUpdateTechAsync(int techId) {
    return Ask(C2G_PlayerTechUpLv{.TechId = techId}, [](const auto&) {});
}

ETask<bool> OnResetTechAsync() {
    return Ask(C2G_PlayerTechReset(), [](const auto&) {});
}

ETask<bool> OnTechLvlupAsync(int type) {
    return Ask(C2G_TechLvlup{.Type = type}, [](const auto&) { Notify(UINotifEnum::UPDATE_TECH_PANEL); });
}

// The reward opens first, then the tech panel is told to refresh.
ETask<bool> OnTechGetAwardAsync() {
    return AskUnseen(C2G_TechGetAward(), [](const G2C_TechGetAward& answer) {
        Notify(UINotifEnum::OPEN_AWARD_PANEL, answer.AwardStr);
        Notify(UINotifEnum::UPDATE_TECH_PANEL);
    });
}

}  // namespace EModel::PlayerTechHelper
