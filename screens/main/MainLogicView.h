// The hub's card of the stage: the king walks with it from stage to stage, shows its chests, sweeps what is won, and
// leads into either battle, out into the maze or into the castle to hold it.
#pragma once

#include "client/core/KeyedView.h"
#include "config/rows/MazeBattle.h"

class MainLogicView : public RQFramework::KeyedView {
public:
    void Awake() override;

    // The stage that comes next.
    void Show();
    void ShowDungeonsModel();
    void ShowDungeonsInfo();
    // For whoever has yet to find the way to his next battle.
    engine::SceneObject& WayOut() const { return Get<engine::SceneObject>("migongBtn"); }
    void ShowFinger(bool shown);

private:
    void PlaceFinger() const;
    void ShowDungeonsAward();
    void ShowSweep();
    void Step(int direction);
    void MoveMap(int direction);
    void Walking(bool walking);
    void TapChest(int star);
    void HoldCastle();

    int dungeonsCurSelectId_ = 0;
    bool fingerShown_ = false;
    const config::Migong* migong_ = nullptr;
};
