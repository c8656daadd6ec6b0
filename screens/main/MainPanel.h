// The hub: who the player is, what he has, what waits for him, and the ways to everything else. The hall that is seen
// behind it is screens/hall.
#pragma once

#include "client/core/UIView.h"
#include "screens/main/MainLogicView.h"

class MainPanel : public RQFramework::UIView {
public:
    void OnInit() override;
    void OnShow(const RQFramework::UINotification&) override;
    void OnEvent(const RQFramework::UINotification& heard) override;

private:
    MainLogicView& Stage() const { return Get<engine::SceneObject>("Logic").GetOrAdd<MainLogicView>(); }
    void Guide();
    void Welcome();
    void ShowPlayer();
    void ShowOffers();
    void ShowRedDots();

    bool welcomed_ = false;
};
