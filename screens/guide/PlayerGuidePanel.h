// Lies over all other screens from the start on and tells newcomers where to go. So far that is one place: where they
// choose their name.
#pragma once

#include "client/core/UIView.h"

class PlayerGuidePanel : public RQFramework::UIView {
public:
    void OnEvent(const RQFramework::UINotification& step) override;
};
