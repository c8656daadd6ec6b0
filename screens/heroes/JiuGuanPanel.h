// The roster: all heroes of the game, the player's first and the others grey below, to be narrowed down by career.
#pragma once

#include <set>

#include "client/core/UIView.h"

class JiuGuanPanel : public RQFramework::UIView {
public:
    void OnInit() override;
    void OnShow(const RQFramework::UINotification&) override;
    void OnEvent(const RQFramework::UINotification&) override;

private:
    void ShowHeroes();
    // Whoever joined him since he last looked; of several the best.
    void WelcomeNewHero();

    int career_ = 0;  // 0 for all
    std::set<int> met_;
};
