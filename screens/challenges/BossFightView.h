// Before the fight against a stage of the raid: the boss, and whether the line-up may go.
#pragma once

#include <vector>

#include "client/core/SubView.h"
#include "config/rows/Modes.h"

class BossFightView : public RQFramework::SubView {
public:
    void Awake() override;
    // Heroes who have fought this stage already can't fight it again.
    void ShowFight(const config::Xboss& stage, std::vector<int> usedHeroes);

private:
    void Fight();

    std::vector<int> usedHeroes_;
};
