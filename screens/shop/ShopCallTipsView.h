// What the chests of cards hold at each level, and at the next.
#pragma once

#include "client/core/SubView.h"

class ShopCallTipsView : public RQFramework::SubView {
public:
    void Awake() override;
    void Show();

private:
    void ShowInfo();

    int showLevel_ = 1;
};
