// Seven gifts for the first seven days that he comes, and a hero with the last one. Nobody loses a day by closing it:
// the gift that is due is taken then too.
#pragma once

#include "client/core/UIView.h"

class SignPanel : public RQFramework::UIView {
public:
    void OnInit() override;
    void OnShow(const RQFramework::UINotification&) override;
    void OnEvent(const RQFramework::UINotification&) override { ShowDays(); }

private:
    void ShowDays();
    EModel::EVoid SignIn();
};
