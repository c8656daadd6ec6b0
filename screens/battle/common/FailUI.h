// The base is lost. He can try again, or go and make his heroes stronger.
#pragma once

#include <functional>

#include "screens/battle/common/BattlePanel.h"

class FailUI : public BattlePanel {
public:
    void Awake() override;
    void OnEnable() override;

protected:
    // Home, and there at once to what would help.
    void LeadsTo(const char* button, std::function<void()> there);
    virtual void ShowHelp();
};
