// The player's past fights in the arena. One of them is open; he can look at that opponent again or throw the report
// away.
#pragma once

#include "client/core/SubView.h"
#include "framework/ETask.h"
#include "server/messages/PlayerData.h"

class ArenaReportView : public RQFramework::SubView {
public:
    void Awake() override;
    // The panel's record, which loses a report that is deleted here.
    void Show(EModel::PlayerArenaInfoPB& own);

private:
    void ShowReport();
    void SelectReport(const EModel::PlayerArenaReportInfoPB& report, size_t index);
    EModel::EVoid Delete();

    EModel::PlayerArenaInfoPB* own_ = nullptr;
    EModel::PlayerArenaReportInfoPB open_;
};
