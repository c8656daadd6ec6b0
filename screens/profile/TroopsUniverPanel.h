// The player as his game knows him: his level, the king who stands for him, and the animal at the king's side with how
// fond it is of him. From here he chooses another king or another companion.
#pragma once

#include "client/core/UIView.h"

class TroopsUniverPanel : public RQFramework::UIView {
public:
    void OnInit() override;
    void OnShow(const RQFramework::UINotification&) override;

private:
    void ShowPlayer();
    void ShowKing();
    void ShowCompanion();
    EModel::EVoid Choose(int king, int companion);
};
