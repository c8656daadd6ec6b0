// The mercenary camp: five cards of troops at a time, in three tiers, for gold or diamonds. The better tiers open with
// the campaign.
#pragma once

#include "client/core/UIView.h"
#include "client/player/requests/troops/TroopHelper.h"

class GuyongbingPanel : public RQFramework::UIView {
public:
    void OnInit() override;
    // Opened with 1 to 3 it shows that tier, otherwise the last one.
    void OnShow(const RQFramework::UINotification& opened) override;
    // He has other troops now, or can pay for others; or the tutorial sends him his first ones.
    void OnEvent(const RQFramework::UINotification& heard) override;

private:
    void ShowTier();
    void Pay(EModel::Payment payment);
    EModel::EVoid Recruit(EModel::Payment payment);

    int nowSelecttype_ = 1;
};
