// The base is lost. He can try again, or go and make his heroes stronger.
#pragma once

#include <functional>
#include <string>

#include "screens/battle/common/BattlePanel.h"

class FailUI : public BattlePanel {
public:
    void Awake() override;
    void OnEnable() override;
    // What would have helped, in one sentence.
    void SetAdvice(const std::string& advice);

protected:
    // Home, and there at once to what would help.
    void LeadsTo(const char* button, std::function<void()> there);
    virtual void ShowHelp();
};
