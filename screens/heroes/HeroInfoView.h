// How far he is and how strong: level, stats with what equipment adds, talent and skills. A tap on a skill tells what
// it does.
#pragma once

#include "screens/heroes/HeroPart.h"

class HeroInfoView : public HeroPart {
public:
    void Awake() override;
    void Refresh() override;

private:
    void ShowProp();
    void ShowSkills();

    // The skill that is told about: 0 his talent, then those in his slots.
    size_t chosen_ = 0;
    int chosenFor_ = 0;
};
