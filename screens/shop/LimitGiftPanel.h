// An offer for a few hours: what is in it, how long it lasts, and tabs to the others that are open.
#pragma once

#include "client/core/UIView.h"

class LimitGiftPanel : public RQFramework::UIView {
public:
    void OnInit() override;
    void OnShow(const RQFramework::UINotification& opened) override;
    void OnEvent(const RQFramework::UINotification& heard) override;

private:
    // The first open one when this is over.
    void Show(int giftId);

    int giftId_ = 0;
};
