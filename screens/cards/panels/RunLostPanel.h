// The castle has fallen. He can try again, or raise his cards and choose privileges first.
#pragma once

#include "screens/battle/common/FailUI.h"

class RunLostPanel : public FailUI {
public:
    void OnEnable() override;

protected:
    void ShowHelp() override;
};
