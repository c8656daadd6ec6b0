// The player's first seven days: tasks and packs for each of them, and seven rewards for the points that the tasks
// bring.
#pragma once

#include "client/core/UIView.h"
#include "config/rows/Shop.h"
#include "config/rows/Tasks.h"

class SevenTaskPanel : public RQFramework::UIView {
public:
    void OnInit() override;
    void OnShow(const RQFramework::UINotification&) override;
    void OnEvent(const RQFramework::UINotification& heard) override;

private:
    void Refresh();
    void ShowDays();
    void ShowPoints();
    void ShowList();
    void ShowTask(engine::KeyList& row, const config::Qitask& task);
    void ShowPack(engine::KeyList& row, const config::Qipack& pack);

    // One tap takes every finished task of the day; of day 0, what enough points bring.
    void Claim(int day);
    EModel::EVoid ClaimTask(const config::Qitask& task);
    void AskToBuy(const config::Qipack& pack);
    EModel::EVoid Buy(const config::Qipack& pack);

    int CurSelectDay_ = 1;
    bool packs_ = false;
    // Only what he has earned is left then.
    bool over_ = false;
};
