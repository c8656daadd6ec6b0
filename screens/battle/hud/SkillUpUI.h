// A hero has risen, or the player's soldiers have done a task: up to three skills to choose from.
#pragma once

#include <vector>

#include "battle/maze/field/MazeState.h"
#include "config/rows/Heroes.h"
#include "screens/battle/common/BattlePanel.h"

class SkillUpUI : public BattlePanel {
public:
    // Whoever may choose next; closes when nobody does.
    void ShowNext();

    void Awake() override;

private:
    void ShowOffers();
    void Choose(size_t place);

    std::vector<const config::Skills*> offers_;
    maze::FightHeroData* hero_ = nullptr;  // none: the soldiers choose
    bool chosen_ = false;
};
