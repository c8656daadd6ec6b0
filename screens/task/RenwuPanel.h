// The tasks: those of the day, of the chapter, and achievements. Beside each list stands what its tasks bring together.
#pragma once

#include "client/core/UIView.h"
#include "client/player/Missions.h"

class RenwuPanel : public RQFramework::UIView {
public:
    void OnInit() override;
    void OnShow(const RQFramework::UINotification&) override;
    void OnEvent(const RQFramework::UINotification&) override { Refresh(); }

private:
    void Open(RQFramework::TaskKind kind);
    void Refresh();
    void ShowGoal();
    void ShowList();
    // One tap takes every finished one of the list.
    void ClaimAll() const;
    void ShowTask(engine::KeyList& row, const RQFramework::MissionProgress& task);

    RQFramework::TaskKind openType_ = RQFramework::TaskKind::DaliyType;
    std::vector<RQFramework::MissionProgress> missionList_;
};
