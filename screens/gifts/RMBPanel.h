// Thanks for what the player has spent in all: a gift at each of some sums.
#pragma once

#include "client/core/UIView.h"
#include "config/rows/Shop.h"

class RMBPanel : public RQFramework::UIView {
public:
    void OnInit() override;
    void OnShow(const RQFramework::UINotification&) override;

private:
    void ShowGifts();
    EModel::EVoid Take(const config::RmbAward& gift);
};
