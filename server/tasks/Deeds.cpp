#include "server/tasks/Deeds.h"

#include <algorithm>

#include "engine/base/Numbers.h"

namespace EModel {
namespace {

int32_t Noted(const std::vector<int32_t>& deeds, int32_t kind) {
    const auto place = static_cast<size_t>(kind);
    return place < deeds.size() ? deeds[place] : 0;
}

}  // namespace

void NoteDeed(PlayerRecords& player, Deed deed, int32_t count) {
    const auto place = static_cast<size_t>(deed);
    auto& awards = player.Change<PlayerAwardInfo>();
    for (auto* deeds : {&awards.Deeds, &awards.DeedsToday}) {
        deeds->resize(std::max(deeds->size(), place + 1));
        (*deeds)[place] = engine::AddCapped((*deeds)[place], count);
    }
}

int32_t TimesDone(PlayerRecords& player, int32_t kind) {
    return Noted(player.Get<PlayerAwardInfo>().Deeds, kind);
}

int32_t TimesDoneToday(PlayerRecords& player, int32_t kind) {
    return Noted(player.Get<PlayerAwardInfo>().DeedsToday, kind);
}

}  // namespace EModel
