// The battle rests: sound on or off, out of the battle, or once more from the beginning.
#pragma once

#include "screens/battle/common/BattlePanel.h"

class MenuUI : public BattlePanel {
public:
    void Awake() override;
    void OnEnable() override;
    void OnDisable() override;

private:
    void ShowTips() const;
    // What it was before it was switched off, or 80.
    int music_ = 80, effects_ = 80;
};
