#include "client/player/requests/formations/PlayerFormationHelper.h"

#include "client/player/requests/Ask.h"
#include "server/messages/Formation.h"

namespace EModel::PlayerFormationHelper {

ETask<bool> OnGetFormationAsync() {
    return AskUnseen(C2G_GetFromationList(),
                     [](const G2C_GetFromationList& answer) { player().UpdateAllFormationData(answer.FormationList); });
}

}  // namespace EModel::PlayerFormationHelper
