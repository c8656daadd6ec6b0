#include "server/tasks/Deeds.h"

#include <algorithm>

#include "config/server/GameCofigComponent.h"
#include "engine/base/Numbers.h"
#include "framework/TimeHelper.h"
#include "server/tasks/BattlePass.h"
#include "server/tasks/Progress.h"

namespace EModel {
void NoteDeed(PlayerRecords& player, Deed deed, int32_t count) {
    const auto place = static_cast<size_t>(deed);
    auto& awards = player.Change<PlayerAwardInfo>();
    awards.Deeds.resize(std::max(awards.Deeds.size(), place + 1));
    awards.Deeds[place] = engine::AddCapped(awards.Deeds[place], count);
    CountTasks(player, static_cast<int32_t>(deed), count);
    CountPassTasks(player, deed, count);
    auto& account = player.Change<PlayerBaseInfo>();
    if (TimeHelper::ClientNowSeconds() >= account.SevenTaskOutTime) return;
    account.SevenTaskDetails =
        GameCofigComponent::Inst->UpdateSevenTaskDetailsNum(account.SevenTaskDetails, static_cast<int>(deed), count);
}

int32_t TimesDone(PlayerRecords& player, int32_t kind) {
    const auto& deeds = player.Get<PlayerAwardInfo>().Deeds;
    const auto place = static_cast<size_t>(kind);
    return place < deeds.size() ? deeds[place] : 0;
}

}  // namespace EModel
