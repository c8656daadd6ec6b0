// Celebrates a hero's new star: what he was and is, and what his talent has become.
#pragma once

#include "screens/heroes/HeroPart.h"

class HeroBreakTipsView : public HeroPart {
public:
    void Awake() override;
    void Refresh() override;
    void OnEnable() override;
};
