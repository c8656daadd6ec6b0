// Celebrates a hero's new star: what he was and is, and what his talent has become.
#pragma once

#include <string>

#include "screens/heroes/HeroSuccessView.h"

// What this star and those before it do for his soldiers: "所率士兵：弓兵攻击+4（各星合计）".
std::string StarGiftText(int heroId, int star);

class HeroBreakTipsView : public HeroSuccessView {
public:
    void Refresh() override;
};
