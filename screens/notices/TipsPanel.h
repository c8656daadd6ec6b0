// A short word to the player that appears over everything and is gone after two seconds: "金币不足".
#pragma once

#include "client/core/UIView.h"

class TipsPanel : public RQFramework::UIView {
public:
    void OnShow(const RQFramework::UINotification& opened) override;

private:
    engine::Ref<engine::SceneObject> toast_;
};
