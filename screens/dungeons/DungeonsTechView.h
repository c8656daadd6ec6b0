// The techs of the maze: lasting bonuses bought with tech points, each branch from left to right. A tap on one tells
// what it does and what the next level costs.
#pragma once

#include <functional>

#include "client/core/SubView.h"
#include "config/rows/Modes.h"
#include "framework/ETask.h"

class DungeonsTechView : public RQFramework::SubView {
public:
    void Show();
    std::function<void()> changed;  // heard when something was learnt or forgotten
    void Awake() override;

private:
    void ShowTech();
    void ShowOne();
    void LevelUp();
    void Changed();
    void Reset();
    void Trade();

    const config::Science* chosen_ = nullptr;
};
