// The battle passes: two tracks of rewards that fill with experience, the day's tasks that bring it, and packs.
#pragma once

#include "client/core/UIView.h"
#include "client/player/BattlePass.h"

class OrderPanel : public RQFramework::UIView {
public:
    void OnInit() override;
    void OnShow(const RQFramework::UINotification&) override;
    void OnEvent(const RQFramework::UINotification&) override { ShowPage(); }

private:
    enum class Page { MonthlyTrack, ShortTrack, Tasks, Gifts };

    void Open(Page page);
    void ShowPage();
    void ShowTrack(RQFramework::Pass pass);
    void ShowStep(engine::KeyList& cell, const config::Zhanlin& step);
    void ScrollToNextReward();
    // The next of the rewards that are worth the way, beyond those that can be seen.
    void ShowFeatured();
    void ShowTasks();
    void ShowGifts();

    Page page_ = Page::ShortTrack;
    RQFramework::Pass pass_ = RQFramework::Pass::Short;
    RQFramework::PassStanding track_;
};
