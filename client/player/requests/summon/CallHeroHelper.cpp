#include "client/player/requests/summon/CallHeroHelper.h"

#include "client/player/requests/Ask.h"
#include "server/messages/Hero.h"

namespace EModel::CallHeroHelper {

ETask<bool> CallHero(int typeId, int callNum, int isFree) {
    return Ask(C2G_CallHero{.TypeId = typeId, .CallNum = callNum, .IsFree = isFree}, [](const G2C_CallHero& answer) {
        // Whichever of the two screens he summons from shows it.
        const CallResult result{answer.Items, answer.TypeId, answer.CallNum};
        Notify(UINotifEnum::SHOP_CALL_RESULT_PANEL, result);
        Notify(UINotifEnum::OPEN_CALL_RESULT_PANEL, result);
    });
}

}  // namespace EModel::CallHeroHelper
