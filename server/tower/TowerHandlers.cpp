/*
 * Raises a player's record in the endless tower and pays out what it has earned. ClearWaves moves
 * the record in his PlayerBaseInfo, and ClaimRewards pays for the waves between the last one paid
 * and that record. The two requests share only those counters, so rewards may pile up over many
 * attempts and be claimed at once.
 */
#include "server/tower/TowerHandlers.h"

#include <algorithm>

#include "config/server/GameCofigComponent.h"
#include "server/items/Bag.h"
#include "server/messages/Tower.h"

namespace EModel {
namespace {

// One attempt may clear many waves. Those beyond the last that has a reward don't count.
int32_t LastWave() {
    int32_t last = 0;
    for (const config::Boundlesspack& pack : GameCofigComponent::Inst->BoundlesspackDict)
        last = std::max(last, pack.Wave);
    return last;
}

G2C_UpdateEndlessTower ClearWaves(const C2G_UpdateEndlessTower& request, PlayerRecords& player) {
    auto& account = player.Change<PlayerBaseInfo>();
    if (account.EndlessTowerCount < 1) Refuse("次数不足");
    if (request.Level < 0) Refuse("参数错误");
    // The attempt is used up only when the record rises. With 12 as the last wave and a record of
    // 10, a report of 14 counts as 12 and costs one attempt; the same report again changes
    // nothing.
    if (const int32_t cleared = std::min(request.Level, LastWave()); cleared > account.EndlessTowerLevel) {
        account.EndlessTowerLevel = cleared;
        account.EndlessTowerCount -= 1;
    }
    return {.Level = account.EndlessTowerLevel, .Count = account.EndlessTowerCount};
}

G2C_GetEndlessTowerAward ClaimRewards(const C2G_GetEndlessTowerAward&, PlayerRecords& player) {
    auto& account = player.Change<PlayerBaseInfo>();
    ItemCounts rewards;
    for (const auto* pack :
         GameCofigComponent::Inst->GetBoundlesspack(account.EndlessTowerGetAwardLevel + 1, account.EndlessTowerLevel)) {
        ConfigHelper::AddTo(rewards, DecodeItem2(pack->Reward));
        // The mark follows each row paid, so the next claim begins behind it.
        account.EndlessTowerGetAwardLevel = pack->Wave;
    }
    Grant(player, rewards);
    return {.GetAwardLevel = account.EndlessTowerGetAwardLevel, .AwardStr = ConfigHelper::EncodeItem2(rewards)};
}

}  // namespace

void AddTowerHandlers(Handlers& handlers) {
    handlers.Add(ClearWaves);
    handlers.Add(ClaimRewards);
}

}  // namespace EModel
