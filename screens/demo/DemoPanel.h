// The smallest whole screen, to begin a new one from: what the player owns, a short list, a cross; in the gallery.
#pragma once

#include "client/core/UIView.h"

class DemoPanel : public RQFramework::UIView {
public:
    void OnInit() override;
    void OnShow(const RQFramework::UINotification&) override;
    // His gold or gems have changed.
    void OnEvent(const RQFramework::UINotification&) override { ShowRes(); }

private:
    void ShowRes();
};
