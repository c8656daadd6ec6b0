// Keeps the player from tapping while the server answers. Called with true when the wait begins and false at its end.
#pragma once

#include "client/core/UIView.h"

class WaitPanel : public RQFramework::UIView {
public:
    void OnShow(const RQFramework::UINotification& opened) override;

private:
    engine::RoutineHandle patience_;
};
