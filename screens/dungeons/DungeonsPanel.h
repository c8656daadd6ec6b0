// The map of stages: he looks at each, sweeps what he has cleared, and sets out into the maze. Two difficulties, each
// with its own progress, stars and line-up.
#pragma once

#include <vector>

#include "client/core/UIView.h"
#include "config/rows/MazeBattle.h"

class DungeonsPanel : public RQFramework::UIView {
public:
    void OnInit() override;
    // Opened with a stage it begins there, with 2 it shows the techs at once.
    void OnShow(const RQFramework::UINotification& opened) override;
    void OnEvent(const RQFramework::UINotification&) override;

private:
    void SelectDifficulty(int type);
    // With this stage in the middle, or else with the one to be played next.
    void ShowMg(int chosen = 0);
    void OnScrollChange(int index);
    void ShowTechs();
    // Without a line-up he can't set out.
    bool HasLineUp() const;
    void PointAtLineUp();
    void ShowTips();
    void ShowFormationTips();
    void Fight();
    void ShowEnergy();
    int NeedLvl() const;
    // Won at this difficulty. The last stage stays the current one for ever.
    bool Passed(const config::Migong& stage) const;
    void ShowChests();

    int curSelectType_ = 0;  // 0 normal, 1 hard
    int pveMaxLevel_ = 0;    // the stage to be played next
    std::vector<int> stars_;
    const config::Migong* migong_ = nullptr;  // the one in the middle
};
