// All that the player can do in a maze battle. Screens, tests and players made of code call the same.
#pragma once

#include <deque>

#include "battle/maze/orders/BuildOffers.h"
#include "battle/maze/orders/FightTechEffectUtil.h"
#include "battle/maze/orders/HeroOptUIItem.h"
#include "battle/maze/orders/SkillOffers.h"

namespace maze {

class AreaC;

class Orders {
public:
    explicit Orders(MiGongManager& battle);

    std::deque<HeroOptUIItem> heroes;  // in the order of the line-up
    SkillOffers skills;
    BuildOffers builds;

    HeroOptUIItem* FindOptUIItem(int heroId);
    void RefreshSetHeroMax();
    int totalAllHeroSoldierNumMax = 0;
    void HeroDie(int heroId);
    void SoldierDie(int heroId, int soldierId);
    // With what technologies add. He may rise levels, on the map or while he waits.
    void GainExp(FightHeroData& hero, float exp);

    // The player's areas with enemies in them, his base first.
    std::vector<AreaC*> beAttackList;
    // Seconds left in the modes with a time limit.
    float TotalLeftTime = 0;

    void OnUpdate(float seconds);

private:
    void WarningCheck();

    MiGongManager& battle_;
    float waringCheckPassTime_ = 0;
};

}  // namespace maze
