// The roster: all heroes of the game, the player's first and the others grey below, to be narrowed down by career.
#pragma once

#include "client/core/UIView.h"

class JiuGuanPanel : public RQFramework::UIView {
public:
    void OnInit() override;
    void OnShow(const RQFramework::UINotification&) override;
    void OnEvent(const RQFramework::UINotification&) override;

private:
    void ShowHeroes();

    int career_ = 0;  // 0 for all
};
