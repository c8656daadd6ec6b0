/*
 * Reports progress on the seven-day tasks and claims their rewards and packs. All three requests
 * end by telling the same panel to refresh; the two claims open the award panel before that, with
 * the reward text from the answer.
 */
#include "client/player/requests/tasks/SevenTaskHelper.h"

#include "client/player/requests/Ask.h"
#include "server/messages/Task.h"

namespace EModel::SevenTaskHelper {

// Unlike the count for the battle pass, this asks for no condition first, and it refreshes the
// panel once the answer is there.
ETask<bool> UpdateSevenTaskDetailsNum(Deed deed, int add) {
    return AskInBackground(C2G_UpdateSevenTaskDetailsNum{.Type = static_cast<int>(deed), .Add = add},
                           [](const auto&) { Notify(UINotifEnum::UPDATE_SEVEN_TASK_PANEL); });
}

ETask<bool> UpdateSevenTaskDetailsState(int id, int state) {
    return Ask(C2G_UpdateSevenTaskDetailsState{.Id = id, .State = state},
               [](const G2C_UpdateSevenTaskDetailsState& answer) {
                   Notify(UINotifEnum::OPEN_AWARD_PANEL, answer.AwardStr);
                   Notify(UINotifEnum::UPDATE_SEVEN_TASK_PANEL);
               });
}

ETask<bool> UpdateSevenTaskGifts(int id, int add) {
    return Ask(C2G_UpdateSevenTaskGifts{.Id = id, .Add = add}, [](const G2C_UpdateSevenTaskGifts& answer) {
        Notify(UINotifEnum::OPEN_AWARD_PANEL, answer.AwardStr);
        Notify(UINotifEnum::UPDATE_SEVEN_TASK_PANEL);
    });
}

}  // namespace EModel::SevenTaskHelper
