// Reports of the fights between players.
#pragma once

#include <functional>

#include "framework/ETask.h"
#include "server/messages/Pvp.h"

namespace EModel::PlayerFightReportHelper {

ETask<bool> OnGetFightReportListAsync(std::function<void(const std::vector<PlayerFightReportData>&)> show);
ETask<bool> OnUpdateFightReportAsync(PlayerFightReportData report);
ETask<bool> OnDeleteFightReportAsync(PlayerFightReportData report);

}  // namespace EModel::PlayerFightReportHelper
