// A hero's soldier: follows him in his place, fights beside him, and grows with the enemies he helped to fell.
// Followers that a skill called are soldiers without a place, with a share of the hero's own strength.
#pragma once

#include "battle/maze/units/UnitC.h"

namespace maze {

class HeroUnitC;
struct SoldierRoster;

class SoldierUnitC : public UnitC {
public:
    SoldierUnitC(MiGongManager& battle, int soldierId);

    int callIndex = -1;  // his place with the hero, 0 to 19; -1 for one who was called by a skill
    Ref<HeroUnitC> ownHeroUnit;
    int ownHeroUnitId = 0;
    void SetHero(HeroUnitC& hero);
    int buffDbID = 0;
    float inheritPropPer = 0;

    int AttackKillNums() const { return kills_; }
    void SetAttackKillNums(int kills);
    int CurKillLv = -1;  // shown over him

    // For a task that the player's soldiers have done.
    void AddSoldierTaskProp(const config::Soldiers& task);
    // What a training ground gives or takes back.
    void UpdateAtkAndHp(int hp, int atk, int defOrMDef);

    void PropUpByTime(float percent) override;
    void OnDie(const StatusC::Hit& hit) override;

protected:
    void SetInitProp() override;
    bool SpecialAI(float seconds) override;
    void OnLeave() override;
    float AttackOnBuildings() const override;

private:
    void Follow(const HeroUnitC& hero);
    const SoldierRoster& Roster() const;

    int kills_ = 0;
    bool isLost_ = false;
    const config::Creature* const creatureDb_;
};

}  // namespace maze
