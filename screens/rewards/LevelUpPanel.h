// The player's own level rose: from which to which, and how much more energy he can hold.
#pragma once

#include "client/core/UIView.h"

class LevelUpPanel : public RQFramework::UIView {
public:
    // For a LevelUpInfo.
    void OnShow(const RQFramework::UINotification& opened) override;
};
