/*
 * Passes one deed on to both task helpers. The requests are started and not awaited, so the caller
 * goes on at once and never learns their results.
 */
#include "client/player/requests/tasks/TaskCounting.h"

#include "client/player/requests/Ask.h"
#include "client/player/requests/tasks/OrderHelper.h"
#include "client/player/requests/tasks/SevenTaskHelper.h"

namespace EModel {

void CountForTasks(Deed deed, int count) {
    // A count of 0 or less is no deed: no panel is told and no request goes out.
    if (count < 1) return;
    Notify(UINotifEnum::UPDATE_MISSON_PANEL);
    SevenTaskHelper::UpdateSevenTaskDetailsNum(deed, count).Coroutine();
    CountForPass(deed, count);
}

void CountForPass(Deed deed, int count) {
    OrderHelper::UpdateOrderTaskDetailsNum(deed, count).Coroutine();
}

}  // namespace EModel
