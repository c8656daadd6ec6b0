// The training camp: what the soldiers of each class learn for good. Ten techs a page; the next page opens when enough
// was learnt on the one before.
#pragma once

#include "client/core/UIView.h"

class SoldierTechPanel : public RQFramework::UIView {
public:
    void OnInit() override;
    void OnShow(const RQFramework::UINotification&) override;
    void OnEvent(const RQFramework::UINotification& heard) override;

private:
    void ShowClass(int type);
    void RefreshShow();

    int curType_ = 1;
    int curPage_ = 1;
};
