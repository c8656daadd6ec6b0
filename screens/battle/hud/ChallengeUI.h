// What awaits him in an area of the map: who guards it, and what its treasure box holds.
#pragma once

#include "battle/maze/field/AreaC.h"
#include "screens/battle/common/BattlePanel.h"

class ChallengeUI : public BattlePanel {
public:
    void Show(const maze::AreaC& area);
    void Awake() override;

private:
    void ShowGuards() const;
    void ShowRewards() const;
    void LookThere();

    const maze::AreaC* area_ = nullptr;
};
