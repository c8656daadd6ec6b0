// Reports of the fights between players.
#pragma once

#include <optional>

#include "framework/ETask.h"
#include "server/messages/Pvp.h"

namespace EModel::PlayerFightReportHelper {

ETask<std::optional<G2C_GetFightReportList>> OnGetFightReportListAsync();
ETask<bool> OnUpdateFightReportAsync(PlayerFightReportData report);
ETask<bool> OnDeleteFightReportAsync(PlayerFightReportData report);

}  // namespace EModel::PlayerFightReportHelper
