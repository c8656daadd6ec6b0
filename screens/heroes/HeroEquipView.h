// What he wears, with the skill that each piece gives him, and the equipment that nobody wears yet.
#pragma once

#include "client/player/Bag.h"
#include "screens/heroes/HeroPart.h"

class HeroEquipView : public HeroPart {
public:
    void Awake() override;
    void Refresh() override;

private:
    void OpenPiece(int64_t uid);
    void ShowEquipList();
    void ShowHeroEquipList();

    RQFramework::EquipType curTab_ = RQFramework::EquipType::Default;
};
