// "恭喜获得": what the player was just given. When he taps it away, coins and gems fly to their counters.
#pragma once

#include "client/core/UIView.h"

class GetAwardPanel : public RQFramework::UIView {
public:
    void OnInit() override;
    // For a reward text: "1:12:500|1:11:20".
    void OnShow(const RQFramework::UINotification& opened) override;
    void OnHide() override;

private:
    void Fly(int resType, int itemId) const;

    std::vector<std::string> rewards_;
    double shownAt_ = 0;
};
