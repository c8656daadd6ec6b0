// A hero whom the player hasn't met yet, as he will come: how he fights, what he can do, and whom he can lead.
#pragma once

#include "client/core/UIView.h"
#include "screens/heroes/HeroPart.h"

class HeroPrePanel : public RQFramework::UIView {
public:
    void OnInit() override;
    void OnShow(const RQFramework::UINotification&) override;

private:
    void Choose(int heroId);
    void Step(int by);

    struct Tab {
        const char* toggle;
        engine::Ref<HeroPart> page;
    };
    std::vector<Tab> tabs_;
    int heroId_ = 0;
};
