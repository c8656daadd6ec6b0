// Reports of the fights between players.
#pragma once

#include "framework/ETask.h"
#include "server/messages/Pvp.h"

namespace EModel::PlayerFightReportHelper {

// They stand in PvpRecords then.
ETask<bool> OnGetFightReportListAsync();
ETask<bool> OnUpdateFightReportAsync(PlayerFightReportData report);
ETask<bool> OnDeleteFightReportAsync(PlayerFightReportData report);

}  // namespace EModel::PlayerFightReportHelper
