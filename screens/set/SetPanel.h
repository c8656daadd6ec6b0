// The settings: how loud the game is, how smooth it moves, and a field for gift codes. What is changed acts at once.
#pragma once

#include "client/core/UIView.h"

class SetPanel : public RQFramework::UIView {
public:
    void OnInit() override;
    void OnShow(const RQFramework::UINotification&) override;
    void OnHide() override;

private:
    EModel::EVoid Redeem();
};
