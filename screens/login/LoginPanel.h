// The first thing a player sees: the land of the game, its music, and the way in.
#pragma once

#include "client/core/UIView.h"

class LoginPanel : public RQFramework::UIView {
public:
    void OnShow(const RQFramework::UINotification&) override;
};
