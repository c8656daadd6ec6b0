#include "client/player/requests/arena/PlayerFightReportHelper.h"

#include "client/player/requests/Ask.h"

namespace EModel::PlayerFightReportHelper {

ETask<std::optional<G2C_GetFightReportList>> OnGetFightReportListAsync() {
    return AskUnseen(C2G_GetFightReportList());
}

ETask<bool> OnUpdateFightReportAsync(PlayerFightReportData report) {
    return AskUnseen(C2G_UpdateFightReport{.FightReport = std::move(report)}, [](const auto&) {});
}

ETask<bool> OnDeleteFightReportAsync(PlayerFightReportData report) {
    return AskUnseen(C2G_DelFightReport{.FightReport = std::move(report)}, [](const auto&) {});
}

}  // namespace EModel::PlayerFightReportHelper
