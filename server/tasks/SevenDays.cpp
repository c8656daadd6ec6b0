/*
 * Pays the tasks, point rewards and packs of the first seven days. Progress is counted elsewhere
 * and only read here; a claim marks the saved text, adds points and grants the reward, and those
 * points open the rows of day 0. Packs are paid for and limited by a saved count of purchases.
 */
#include "server/tasks/SevenDays.h"

#include "config/server/GameCofigComponent.h"
#include "engine/base/Numbers.h"
#include "server/awards/Awards.h"
#include "server/messages/Task.h"
#include "server/tasks/Progress.h"

namespace EModel {
namespace {

constexpr int32_t claimed = 1;

// Earlier days stay open: on day 3, rows of days 1 to 3 pass and day 4 is refused.
void CheckDay(const PlayerBaseInfo& account, int32_t day) {
    if (day > config::SevenTaskDay(account.SevenTaskOutTime)) Refuse("未达到指定天数");
}

// The client tells what it sees happen; the rules that let it happen have counted it already.
G2C_UpdateSevenTaskDetailsNum TellProgress(const C2G_UpdateSevenTaskDetailsNum&, PlayerRecords& player) {
    return {.SevenTaskDetails = player.Get<PlayerBaseInfo>().SevenTaskDetails};
}

// Tasks bring points, and enough points bring rewards of their own, which stand in the same table as day 0.
G2C_UpdateSevenTaskDetailsState ClaimTask(const C2G_UpdateSevenTaskDetailsState& request, PlayerRecords& player) {
    const config::Qitask* task = GameCofigComponent::Inst->GetQitaskData(request.Id);
    if (!task) Refuse("配置错误");
    auto& account = player.Change<PlayerBaseInfo>();
    if (task->Day == 0) {
        // Points are compared but not spent, so one total can open several of these rewards.
        if (account.SevenTaskPoints < task->UseNum) Refuse("活跃值不足");
    } else {
        CheckDay(account, task->Day);
        if (!IsDone(player, *task)) Refuse("任务尚未完成");
    }
    // Point rewards and tasks share this check, since both keep their state in the same text under
    // their id.
    if (!GameCofigComponent::CheckSevenTaskDetailsState(account.SevenTaskDetails, task->Id)) Refuse("奖励已经领取过了");

    account.SevenTaskDetails =
        GameCofigComponent::UpdateSevenTaskDetailsState(account.SevenTaskDetails, task->Id, claimed);
    account.SevenTaskPoints = engine::AddCapped(account.SevenTaskPoints, task->Active);
    GrantAward(player, task->Reward);
    return {
        .SevenTaskDetails = account.SevenTaskDetails,
        .AwardStr = task->Reward,
        .SevenTaskPoints = account.SevenTaskPoints,
    };
}

G2C_UpdateSevenTaskGifts BuyPack(const C2G_UpdateSevenTaskGifts& request, PlayerRecords& player) {
    const auto& tables = *GameCofigComponent::Inst;
    const config::Qipack* pack = tables.GetQipackData(request.Id);
    if (!pack) Refuse("配置错误");
    // The amount comes from the client, but each request buys exactly one pack.
    if (request.Add != 1) Refuse("数量错误");
    auto& account = player.Change<PlayerBaseInfo>();
    CheckDay(account, pack->Day);
    if (!tables.CheckSevenTaskGiftsState(account.SevenTaskGifts, pack->Id)) Refuse("购买次数已达上限");

    // Payment stands before the count and the reward, so a player who can't pay gets neither.
    Pay(player, DecodeItem(pack->Money), "钻石不足");
    account.SevenTaskGifts = tables.UpdateSevenTaskGiftsNum(account.SevenTaskGifts, pack->Id, 1);
    GrantAward(player, pack->Reward);
    return {.SevenTaskGifts = account.SevenTaskGifts, .AwardStr = pack->Reward};
}

}  // namespace

void AddSevenDayHandlers(Handlers& handlers) {
    handlers.Add(TellProgress);
    handlers.Add(ClaimTask);
    handlers.Add(BuyPack);
}

}  // namespace EModel
