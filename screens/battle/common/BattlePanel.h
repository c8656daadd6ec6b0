// A panel over a battle. While it is open the battle stands still.
#pragma once

#include "client/core/SubView.h"
#include "engine/time/Clock.h"
#include "screens/battle/common/BattleScene.h"

class BattlePanel : public RQFramework::SubView {
public:
    // Over whatever was open on the map, such as a ring of buildings.
    void Open() {
        Owner().SetLast();
        SubView::Open();
    }
    void OnEnable() override {
        openedAt_ = engine::SecondsSinceStart();
        BattleScene::Instance().OpenUIPanel(true);
    }
    void OnDisable() override {
        if (BattleScene::Exists()) BattleScene::Instance().OpenUIPanel(false);
    }

protected:
    // It opens amid the fight, where he may just be tapping at something else.
    bool JustOpened() const { return engine::SecondsSinceStart() - openedAt_ < 0.4; }

private:
    double openedAt_ = -1;
};
