// A panel over a battle. While it is open the battle stands still.
#pragma once

#include "client/core/SubView.h"
#include "screens/battle/common/BattleScene.h"

class BattlePanel : public RQFramework::SubView {
public:
    // Over whatever was open on the map, such as a ring of buildings.
    void Open() {
        Owner().SetLast();
        SubView::Open();
    }
    // For a result: what he opened while he waited for it would stay behind it.
    void OpenAlone() {
        for (BattlePanel* other : BattleScene::Instance().Hud().GetAllInChildren<BattlePanel>()) {
            if (other != this) other->Close();
        }
        Open();
    }
    void OnEnable() override { BattleScene::Instance().OpenUIPanel(true); }
    void OnDisable() override {
        if (BattleScene::Exists()) BattleScene::Instance().OpenUIPanel(false);
    }
};
