// To look up: what each hero brought with him and has learnt, or the soldiers' task and skills.
#pragma once

#include "config/rows/Heroes.h"
#include "screens/battle/common/BattlePanel.h"

class SkillInfoUI : public BattlePanel {
public:
    void ShowHeroes();
    void ShowSoldiers();

    void Awake() override;

private:
    void ShowPage(bool ofHeroes);
    void ShowHeroList();
    void Tell(const config::Skills& skill) const;

    int page_ = 1;  // 1 what they brought, 2 what they learnt here
};
