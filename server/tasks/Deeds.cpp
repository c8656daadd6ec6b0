/*
 * Keeps a running total for each deed, indexed by the deed's number, and passes every new deed on
 * to the task lists and the battle pass.
 */
#include "server/tasks/Deeds.h"

#include <algorithm>

#include "engine/base/Numbers.h"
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
}

// A kind beyond the list was never noted and gives 0; so does a negative one, which turns into a
// huge index.
int32_t TimesDone(PlayerRecords& player, int32_t kind) {
    const auto& deeds = player.Get<PlayerAwardInfo>().Deeds;
    const auto place = static_cast<size_t>(kind);
    return place < deeds.size() ? deeds[place] : 0;
}

}  // namespace EModel
