// Coins and gems that burst out of a reward and fly to the counter at the top of the screen, wherever that is just now.
#pragma once

#include "client/core/UIView.h"

class GetAwardAnimPanel : public RQFramework::UIView {
public:
    void OnEvent(const RQFramework::UINotification& flight) override;
};
