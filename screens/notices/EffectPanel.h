// A little sparkle wherever the player's finger was.
#pragma once

#include "client/core/UIView.h"

class EffectPanel : public RQFramework::UIView {
public:
    void OnShow(const RQFramework::UINotification&) override;
    void OnEvent(const RQFramework::UINotification& released) override;
};
