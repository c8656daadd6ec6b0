// The next step of the main story: who asks for it, what it brings, and the way to where it can be done.
#pragma once

#include "client/core/UIView.h"

class MissionLeaderPanel : public RQFramework::UIView {
public:
    void OnInit() override;
    void OnShow(const RQFramework::UINotification&) override;

private:
    EModel::EVoid Finish();
};
