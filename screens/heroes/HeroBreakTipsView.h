// Celebrates a hero's new star: what he was and is, and what his talent has become.
#pragma once

#include <string>

#include "screens/heroes/HeroSuccessView.h"

// What the star does for all of his kind: "弓兵攻击+4".
std::string StarGiftText(int heroId, int star);

class HeroBreakTipsView : public HeroSuccessView {
public:
    void Refresh() override;
};
