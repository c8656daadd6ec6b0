/*
 * Asks for the idle award while the player goes on, and notifies the screens once it is granted.
 */
#include "client/player/requests/awards/HookHelper.h"

#include "client/player/requests/Ask.h"
#include "server/messages/Player.h"

namespace EModel::HookHelper {

ETask<bool> OnGetHookAwardAsync() {
    return AskUnseen(C2G_GetHookAward(), [](const auto&) { Notify(UINotifEnum::GET_HOOK_AWARD); });
}

}  // namespace EModel::HookHelper
