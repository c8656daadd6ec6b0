// Three welcome packs. Whoever has one gets a part of it on each of three days.
#pragma once

#include "client/core/UIView.h"

class PayFirstPanel : public RQFramework::UIView {
public:
    void OnInit() override;
    void OnShow(const RQFramework::UINotification&) override;
    void OnEvent(const RQFramework::UINotification&) override;

private:
    void ShowTab();
    void Claim();

    int curTab_ = 1;
};
