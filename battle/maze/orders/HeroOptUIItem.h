// One hero of the player's line-up as he can command him: call him, buy his soldiers, call him back from the dead,
// bring him home. The battle's screen shows it as a slot.
#pragma once

#include <utility>
#include <vector>

#include "battle/maze/FieldThing.h"
#include "battle/maze/field/MazeState.h"

namespace maze {

class HeroUnitC;
class StatusC;

enum class HeroBattleState { WaitActivate, Normal, Revive };

class HeroOptUIItem {
public:
    HeroOptUIItem(MiGongManager& battle, FightHeroData& hero);

    FightHeroData& fightHeroData;
    HeroBattleState heroBattleState = HeroBattleState::WaitActivate;
    Ref<HeroUnitC> heroUnitC;
    std::vector<int> optSoldierIds;
    int curHeroSoldierNumMax = 0;
    int curHeroEnergy = 0;
    int CanUpdateLvTimes = 0;  // skills he may still choose
    bool isLocked = false;     // until the castle is greater
    float heroFuhuoPassTime = 0, heroFuhuoTotalTime = 0;
    float MoveFastCDPassTime = 0, MoveFastCDNeedTime = 10;
    bool isCanUseMoveFast = true;

    // What it costs now.
    Cost HeroCost() const;
    Cost SoldierCost(int soldierId) const;
    int HeroFuHuoCost() const;
    // How many of his dead soldiers of this kind the player's ore would call back, and for how much in all.
    std::pair<int, int> SoldierFuHuoCost(int soldierId) const;
    // His leadership allows no more of these mercenaries. Soldiers of his own ask for none.
    bool LeadsAll(int soldierId) const;

    // The player taps; what can't be done he is told. True when it was done.
    bool ClickHero();
    bool ClickSoldier(int soldierId);
    bool ClickMoveFast();

    void RefreshSetHeroMax();
    void HeroDie();
    void SoldierDie(int soldierId, bool mayRise);
    // The dead one may get up by himself. True when he does.
    bool PercentFuHuoHero();
    void SkillPercentFuHuo(StatusC& dead);
    void RefreshUpdateLvTimes(int add);

    void OnUpdate(float seconds);

private:
    // Tells him what he lacks.
    bool CanPay(Cost cost, const char* shortOf) const;
    void Pay(Cost cost);
    // False when he couldn't come.
    bool CallHero(bool again, bool bySkill);
    bool CallSoldier(int soldierId, bool bySkill, bool counts);

    MiGongManager& battle_;
};

}  // namespace maze
