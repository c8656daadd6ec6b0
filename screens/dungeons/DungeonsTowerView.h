// Which buildings he takes into the maze: four places for basic towers and four for high ones, filled from all that he
// has unlocked.
#pragma once

#include <vector>

#include "client/core/SubView.h"
#include "config/rows/MazeBattle.h"
#include "framework/ETask.h"

class DungeonsTowerView : public RQFramework::SubView {
public:
    void Show();
    void Awake() override;

private:
    void ShowCfgList();
    void ShowCurList();
    void ShowInfo();
    void TapPlace(size_t place);
    void Equip(size_t place, int towerId);
    bool Taken(int towerId) const;

    int type_ = 1;  // 1 basic, 2 high
    const config::FightUp* selected_ = nullptr;
    std::vector<int> places_;
    // All places are taken: the next one he taps is given to this building.
    int replacing_ = 0;
};
