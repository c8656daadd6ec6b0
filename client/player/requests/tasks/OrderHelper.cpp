/*
 * Reports progress on the pass's tasks in the background and claims its rewards in the foreground.
 * Progress is sent only for a player with a pass. Each claim shows the reward from the answer
 * first, and then tells the panel it came from.
 */
#include "client/player/requests/tasks/OrderHelper.h"

#include "client/player/NetworkPlayerManager.h"
#include "client/player/requests/Ask.h"
#include "server/messages/Task.h"

namespace EModel::OrderHelper {

using RQFramework::player;
namespace {

// Either pass will do, but both lists must be filled before their first entries are read. First
// entries 0 and 1 give true, 0 and 0 give false, and one empty list gives false whatever the other
// holds.
bool OwnsPass() {
    const auto& pass = player().PlayerBaseData.OrderDetails;
    const auto& monthly = player().PlayerBaseData.OrderDetailsMonth;
    return !pass.empty() && !monthly.empty() && (pass[0] != 0 || monthly[0] != 0);
}

}  // namespace

ETask<bool> UpdateOrderTaskDetailsNum(Deed deed, int add) {
    // Ends with false before anything is sent, so callers may report every deed without asking
    // about the pass first.
    if (!OwnsPass()) co_return false;
    co_return co_await AskInBackground(C2G_UpdateOrderTaskDetailsNum{.Type = static_cast<int>(deed), .Add = add},
                                       [](const auto&) {});
}

ETask<bool> UpdateOrderTaskDetailsState(int id, int state) {
    return Ask(C2G_UpdateOrderTaskDetailsState{.Id = id, .State = state},
               [](const G2C_UpdateOrderTaskDetailsState& answer) {
                   Notify(UINotifEnum::OPEN_AWARD_PANEL, answer.AwardStr);
                   Notify(UINotifEnum::GET_AWARD_ORDER_TASK_PANEL);
               });
}

ETask<bool> GetAwardOrder(int type) {
    return Ask(C2G_GetAwardOrder{.OrderType = type}, [](const G2C_GetAwardOrder& answer) {
        Notify(UINotifEnum::OPEN_AWARD_PANEL, answer.AwardStr);
        Notify(UINotifEnum::GET_AWARD_ORDER_PANEL);
    });
}

ETask<bool> GetAwardOrderGift(int id) {
    return Ask(C2G_GetAwardOrderGift{.Id = id}, [](const G2C_GetAwardOrderGift& answer) {
        Notify(UINotifEnum::OPEN_AWARD_PANEL, answer.AwardStr);
        Notify(UINotifEnum::GET_AWARD_ORDER_GIFT_PANEL);
    });
}

}  // namespace EModel::OrderHelper
