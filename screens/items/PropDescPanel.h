// What an item is good for, when the player taps it anywhere in the game.
#pragma once

#include "client/core/UIView.h"

class PropDescPanel : public RQFramework::UIView {
public:
    // For an item's id and how many there are.
    void OnShow(const RQFramework::UINotification& opened) override;
};
