/*
 * Fetches, changes and deletes fight reports on the server while the player goes on. A fetched
 * list replaces the one in PvpRecords before the screen is notified, so that it finds the new one.
 */
#include "client/player/requests/arena/PlayerFightReportHelper.h"

#include "client/player/PvpRecords.h"
#include "client/player/requests/Ask.h"

namespace EModel::PlayerFightReportHelper {

ETask<bool> OnGetFightReportListAsync() {
    return AskUnseen(C2G_GetFightReportList(), [](const G2C_GetFightReportList& answer) {
        RQFramework::PvpRecords::Instance().playerFightReportList = answer.FightReportList;
        Notify(UINotifEnum::PVP_ZHAOBAO_SHOW);
    });
}

ETask<bool> OnUpdateFightReportAsync(PlayerFightReportData report) {
    // The empty function selects the form of AskUnseen that answers with a bool. The list in
    // PvpRecords isn't touched here.
    return AskUnseen(C2G_UpdateFightReport{.FightReport = std::move(report)}, [](const auto&) {});
}

ETask<bool> OnDeleteFightReportAsync(PlayerFightReportData report) {
    return AskUnseen(C2G_DelFightReport{.FightReport = std::move(report)}, [](const auto&) {});
}

}  // namespace EModel::PlayerFightReportHelper
