#include "server/formations/FormationHandlers.h"

#include <algorithm>

#include "server/messages/Formation.h"

namespace EModel {
namespace {

G2C_GetFromationList ListFormations(const C2G_GetFromationList&, PlayerRecords& player) {
    return {.FormationList = player.Get<PlayerFormationInfo>().FormationList};
}

G2C_UpdateFromationList SaveFormation(const C2G_UpdateFromationList& request, PlayerRecords& player) {
    if (!request.Formation) Refuse("参数错误");
    auto& formations = player.Change<PlayerFormationInfo>().FormationList;
    const auto known = std::ranges::find(formations, request.Formation->FormationId, &PlayerFormationData::FormationId);
    if (known == formations.end()) {
        formations.push_back(*request.Formation);
    } else {
        known->FormationStr = request.Formation->FormationStr;
    }
    return {};
}

}  // namespace

void AddFormationHandlers(Handlers& handlers) {
    handlers.Add(ListFormations);
    handlers.Add(SaveFormation);
}

}  // namespace EModel
