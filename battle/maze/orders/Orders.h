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
    // The one whom the player holds; none for none.
    HeroUnitC* HeldHero() const;
    // The hero whom he holds or has chosen, so that his next order is for him; 0 without one.
    int ChosenHero() const;
    void RefreshSetHeroMax();
    int totalAllHeroSoldierNumMax = 0;
    void HeroDie(int heroId);
    // With mayRise he lies there and may get up again.
    void SoldierDie(int heroId, int soldierId, bool mayRise);
    // With what technologies add. He may rise levels, on the map or while he waits.
    void GainExp(FightHeroData& hero, float exp);

    // The player's areas with enemies in them, his base first.
    std::vector<AreaC*> beAttackList;

    // Battles against time or in waves: which of both is shown, if any. In the modes with a time limit the battle is
    // lost when it has run out; without one there is none.
    enum class Shows { Nothing, LeftTime, Wave };
    Shows shows = Shows::Nothing;
    float TotalLeftTime = 0;  // seconds
    int CurWave = 0, WaveMax = 0;
    void SetLeftTimeNum(int seconds);
    bool IsTimeUp() const { return hasTimeLimit_ && TotalLeftTime <= 0; }
    void SetWaveNum(int wave, int waveMax);
    void SetWaveShowOrLeftTimeShow(bool wave);
    // Many enemies are on their way, perhaps the last ones.
    void ShowFinalWaveWarning(bool isFinal);

    void OnUpdate(float seconds);

private:
    void WarningCheck();

    MiGongManager& battle_;
    float waringCheckPassTime_ = 0;
    bool hasTimeLimit_ = false;
};

}  // namespace maze
