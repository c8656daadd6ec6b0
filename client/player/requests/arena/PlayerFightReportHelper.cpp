#include "client/player/requests/arena/PlayerFightReportHelper.h"

#include "client/player/requests/Ask.h"

namespace EModel::PlayerFightReportHelper {

ETask<bool> OnGetFightReportListAsync(std::function<void(const std::vector<PlayerFightReportData>&)> show) {
    return AskUnseen(C2G_GetFightReportList(),
                     [=](const G2C_GetFightReportList& answer) { show(answer.FightReportList); });
}

ETask<bool> OnUpdateFightReportAsync(PlayerFightReportData report) {
    return AskUnseen(C2G_UpdateFightReport{.FightReport = std::move(report)}, [](const auto&) {});
}

ETask<bool> OnDeleteFightReportAsync(PlayerFightReportData report) {
    return AskUnseen(C2G_DelFightReport{.FightReport = std::move(report)}, [](const auto&) {});
}

}  // namespace EModel::PlayerFightReportHelper
