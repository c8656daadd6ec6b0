/*
 * Lists the player's fights and shows one of them in detail. Show keeps a pointer to the panel's
 * record, ShowReport builds the rows from it, and SelectReport copies the chosen report into
 * open_, on which both buttons act. Delete writes the server's answer back through the pointer and
 * builds the list again, so the panel's record changes too.
 */
#include "screens/arena/ArenaReportView.h"

#include <fmt/format.h>

#include "client/core/ui/UITextHelp.h"
#include "client/player/NetworkPlayerManager.h"
#include "client/player/Roster.h"
#include "client/player/requests/arena/ArenaHelper.h"
#include "engine/assets/RowList.h"
#include "engine/ui/Label.h"
#include "screens/arena/ArenaFightView.h"
#include "screens/arena/ArenaPower.h"

using namespace RQFramework;
using namespace engine;

void ArenaReportView::Awake() {
    OnTap("closeBtn", [this] { Close(); });
    OnTap("ShowBtn", [this] {
        // The fight view is looked for from the parent, not from this view. A report without
        // TargetPlayer opens it with an empty opponent.
        SubViewOf<ArenaFightView>(*Owner().Parent(), "ArenaFightView")
            .Show(open_.TargetPlayer.value_or(EModel::PlayerArenaMatchInfoPB()), ArenaFightView::For::Report);
    });
    OnTap("DelBtn", [this] { Delete(); });
}

void ArenaReportView::Show(EModel::PlayerArenaInfoPB& own) {
    // Set before ShowReport, which reads through it. The record has to outlive its use here, as
    // only its address is kept.
    own_ = &own;
    Open();
    ShowReport();
}

void ArenaReportView::ShowReport() {
    const auto& reports = own_->ReportList;
    Get<SceneObject>("RePortContent").SetActive(!reports.empty());
    Get<SceneObject>("nothing").SetActive(reports.empty());
    Get<engine::RowList>("ReportList").Show(reports.size(), [&](size_t i, KeyList& row) {
        row.Get<Label>("TimeTxt")->SetText(UITextHelp::GetDateText(reports[i].CreateTime));
        row.Get<Label>("won")->SetText(reports[i].Result != 0 ? "胜利" : "");
        row.Get<Label>("lost")->SetText(reports[i].Result != 0 ? "" : "失败");
        // The handler holds its own copy of the report, since a deletion replaces the list; the
        // index is only for the highlight.
        row.Owner().Get<Button>()->OnClick([this, report = reports[i], i] { SelectReport(report, i); });
    });
    // The first report is opened at once, so the buttons have one to act on. With no reports the
    // content is hidden instead.
    if (!reports.empty()) SelectReport(reports.front(), 0);
}

void ArenaReportView::SelectReport(const EModel::PlayerArenaReportInfoPB& report, size_t index) {
    open_ = report;
    const auto& list = Get<engine::RowList>("ReportList");
    for (size_t i = 0; i < list.Count(); ++i) list.Row(i)->Get<SceneObject>("select")->SetActive(i == index);

    const EModel::PlayerArenaMatchInfoPB opponent = report.TargetPlayer.value_or(EModel::PlayerArenaMatchInfoPB());
    if (report.Result == 0 || report.Result == 1) {
        // The marks go in pairs: Result 1 shows ownWon and otherLost, 0 shows ownLost and
        // otherWon.
        for (const char* winner : {"ownWon", "otherLost"}) Get<SceneObject>(winner).SetActive(report.Result == 1);
        for (const char* loser : {"ownLost", "otherWon"}) Get<SceneObject>(loser).SetActive(report.Result == 0);
    }
    Get<Label>("ownName").SetText(player().PlayerBaseData.NickName);
    Get<Label>("ownScore").SetText(fmt::format("积分:{}", report.Score));
    Get<Label>("ownFight").SetText(fmt::format("战力:{}", static_cast<int>(GetTotalFightNum())));
    Get<Label>("otherName").SetText(opponent.NickName);
    Get<Label>("otherScore").SetText(fmt::format("积分:{}", opponent.Score));
    Get<Label>("otherFight").SetText(fmt::format("战力:{}", GetPowerNum(opponent)));
}

EModel::EVoid ArenaReportView::Delete() {
    LetRest("DelBtn");
    // The view may be gone when the answer comes, so self is tested before a member is touched.
    const Ref<ArenaReportView> self(this);
    // CreateTime tells the server which report is meant.
    const auto answer = co_await EModel::ArenaHelper::OnDelArenaReportAsync(open_.CreateTime);
    if (!answer || !self) co_return;
    // Without Arena in the answer the old record stays, and the list is built from it again.
    if (answer->Arena) *own_ = *answer->Arena;
    ShowReport();
}
