// The news board: what is new, a word about how long to play, and where players meet. Their texts stand in the table
// GlobalSet.
#pragma once

#include "client/core/UIView.h"

class GonggaoPanel : public RQFramework::UIView {
public:
    void OnInit() override;
    void OnShow(const RQFramework::UINotification&) override;

private:
    void ShowText(int row);
};
