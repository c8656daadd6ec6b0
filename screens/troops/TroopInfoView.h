// A troop in its three forms, and the way to its next level: what that brings and what it takes.
#pragma once

#include <functional>

#include "client/core/SubView.h"
#include "framework/ETask.h"

class TroopInfoView : public RQFramework::SubView {
public:
    void Awake() override;
    // raised is called after each level.
    void Show(int troopId, std::function<void()> raised);

private:
    void Refresh();
    void ShowForm(int form);
    void ShowUpgrade();
    void Raise();
    void Celebrate();

    int troopId_ = 0;
    std::function<void()> raised_;
};
