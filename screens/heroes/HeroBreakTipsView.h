// Celebrates a hero's new star: what he was and is, and what his talent has become.
#pragma once

#include "screens/heroes/HeroSuccessView.h"

class HeroBreakTipsView : public HeroSuccessView {
public:
    void Refresh() override;
};
