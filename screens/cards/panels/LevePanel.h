// The first thing that is seen of a run: the year, what it is about, and three enemy kings. It fades by itself, at once
// when the player touches anything, and holds nothing up.
#pragma once

#include "screens/cards/panels/RunPanel.h"

class LevePanel : public RunPanel {
public:
    void OnEnable() override;
    void Update() override;
    // From the beginning, with another year.
    void RefreshPanel();

private:
    float currentAlpha_ = 1;
    bool isFirstEnter_ = true;
};
