// After a battle, won or lost: one of three cards for the next year.
#pragma once

#include "screens/cards/panels/ChoicePanel.h"

class RewardPanel : public ChoicePanel {
public:
    void OnEnable() override;
    void ShowRun() override;
};
