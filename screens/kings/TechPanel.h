// The three techs of the kings. Each level makes all heroes stronger, and what the three have together brings presents.
#pragma once

#include "client/core/UIView.h"

class TechPanel : public RQFramework::UIView {
public:
    void OnInit() override;
    void OnShow(const RQFramework::UINotification&) override;
    void OnEvent(const RQFramework::UINotification&) override;

private:
    void ShowTech(int type);
    // In the strip, or on the page that shows them all at once.
    void ShowMilestones(const char* list);
    void ShowAllMilestones();
    void LevelUp(int type);
};
