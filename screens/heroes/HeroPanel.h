// One of the player's heroes: who he is and how he fights, what raises his level and stars, and a page for each tab.
#pragma once

#include <vector>

#include "client/core/UIView.h"
#include "client/core/ui/RollingNumber.h"
#include "screens/heroes/HeroPart.h"

class HeroPanel : public RQFramework::UIView {
public:
    void OnInit() override;
    void OnShow(const RQFramework::UINotification&) override;
    void OnEvent(const RQFramework::UINotification& heard) override;
    // Lists of heroes below show what has become of him.
    void OnHide() override { Notify(RQFramework::UINotifEnum::UPDATE_HEROINFO_PANEL); }

private:
    struct Tab {
        int number;  // as HeroPanelTab has it
        const char* toggle;
        engine::Ref<HeroPart> page;
    };

    void Choose(int heroId);
    void Step(int by);
    void Refresh();
    void ShowHero();
    void ShowStar();

    std::vector<Tab> tabs_;
    std::vector<engine::Ref<HeroPart>> windows_;
    int heroId_ = 0;
    RQFramework::RollingNumber power_;
};
