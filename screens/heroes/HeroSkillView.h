// Chooses which of the skills that a hero knows he takes into battle: three places, filled from a list.
#pragma once

#include "framework/ETask.h"
#include "screens/heroes/HeroPart.h"

class HeroSkillView : public HeroPart {
public:
    void Awake() override;
    void OnEnable() override { chosen_ = 0, place_ = -1; }
    void Refresh() override;

private:
    void ShowCurSkill();
    void ShowSkillList();
    void ShowDetails();
    void PutIn();
    void Change(int skillId, int place);

    // The skill that is told about, and the place that it was tapped in; -1 for the list.
    int chosen_ = 0, place_ = -1;
};
