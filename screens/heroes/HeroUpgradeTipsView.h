// Celebrates a hero's new rank: how his stats rose, and what he learnt with it.
#pragma once

#include "screens/heroes/HeroPart.h"

class HeroUpgradeTipsView : public HeroPart {
public:
    void Awake() override;
    void OnEnable() override;
    void Refresh() override;
};
