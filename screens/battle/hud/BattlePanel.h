// A panel over a maze battle. While it is open the battle stands still.
#pragma once

#include "client/core/SubView.h"
#include "screens/battle/MazeBattle.h"

class BattlePanel : public RQFramework::SubView {
public:
    void OnEnable() override { MazeBattle::Instance().OpenUIPanel(true); }
    void OnDisable() override {
        if (MazeBattle::Exists()) MazeBattle::Instance().OpenUIPanel(false);
    }
};
