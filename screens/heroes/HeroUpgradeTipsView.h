// Celebrates a hero's new rank: how his stats rose, and what he learnt with it.
#pragma once

#include "screens/heroes/HeroSuccessView.h"

class HeroUpgradeTipsView : public HeroSuccessView {
public:
    void Refresh() override;
};
