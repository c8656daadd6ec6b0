// The menu of a card run. Giving up costs nothing; to begin anew counts as a lost run.
#pragma once

#include "screens/battle/common/MenuUI.h"

class RunMenu : public MenuUI {
public:
    void Awake() override;
};
