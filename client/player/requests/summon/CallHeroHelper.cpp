#include "client/player/requests/summon/CallHeroHelper.h"

#include "client/player/requests/Ask.h"
#include "client/player/requests/tasks/TaskCounting.h"
#include "server/messages/Hero.h"

namespace EModel::CallHeroHelper {

ETask<bool> CallHero(int typeId, int callNum, int isFree) {
    return Ask(C2G_CallHero{.TypeId = typeId, .CallNum = callNum, .IsFree = isFree}, [](const G2C_CallHero& answer) {
        Notify(UINotifEnum::SHOP_CALL_RESULT_PANEL, CallResult{answer.Items, answer.TypeId, answer.CallNum});
        CountForTasks(Deed::Summon, countOfASummon);
    });
}

}  // namespace EModel::CallHeroHelper
