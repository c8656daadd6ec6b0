// The base is lost. He can try again, or go and make his heroes stronger.
#pragma once

#include "screens/battle/common/BattlePanel.h"

class FailUI : public BattlePanel {
public:
    void Awake() override;
    void OnEnable() override;
};
