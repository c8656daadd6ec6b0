/*
 * Reports the level reached in the tower and collects its rewards, telling the panels once the
 * answer is there.
 */
#include "client/player/requests/tower/EndlessTowerHelper.h"

#include "client/player/requests/Ask.h"
#include "server/messages/Tower.h"

namespace EModel::EndlessTowerHelper {

ETask<bool> OnUpdateEndlessTowerAsync(int level) {
    return AskUnseen(C2G_UpdateEndlessTower{.Level = level},
                     [](const auto&) { Notify(UINotifEnum::UPDATE_ENDLESS_TOWER); });
}

// Sends no level: which rewards are due is for the server to settle, and the answer brings them as
// one text.
ETask<bool> OnGetEndlessTowerAwardAsync() {
    return AskUnseen(C2G_GetEndlessTowerAward(), [](const G2C_GetEndlessTowerAward& answer) {
        Notify(UINotifEnum::OPEN_AWARD_PANEL, answer.AwardStr);
        Notify(UINotifEnum::GET_ENDLESS_AWARD);
    });
}

}  // namespace EModel::EndlessTowerHelper
