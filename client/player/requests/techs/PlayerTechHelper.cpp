#include "client/player/requests/techs/PlayerTechHelper.h"

#include "client/player/requests/Ask.h"
#include "server/messages/Tech.h"

namespace EModel::PlayerTechHelper {

ETask<bool> OnGetTechAsync() {
    return AskUnseen(C2G_GetPlayerTechData(), [](const G2C_GetPlayerTechData& answer) {
        player().UpdateAllPlayerTechData(answer.PlayerTechList);
    });
}

}  // namespace EModel::PlayerTechHelper
