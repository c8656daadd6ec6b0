// The school of skills: five books at a time from one line of skills or from all, for diamonds or for the points that
// spare books are worth. Beside them what the line holds, and which skills go well together.
#pragma once

#include "client/core/UIView.h"
#include "client/player/requests/skills/SkillBookHelper.h"

class ChoukaPanel : public RQFramework::UIView {
public:
    void OnInit() override;
    void OnShow(const RQFramework::UINotification&) override;

private:
    void Step(int by);
    void ShowPool();
    void ShowResources();
    void ShowCombinations();
    EModel::EVoid Draw(EModel::Payment payment);

    int choukatype_ = 0;  // the pool, 0 for all
    bool ismusic_ = false;
};
