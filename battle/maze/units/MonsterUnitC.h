// The grey ones that hold the areas. Some seek a fight, some wake only when they are hit, some see nothing but
// buildings. Whoever fells one earns ore and experience.
#pragma once

#include "battle/maze/units/UnitC.h"

namespace maze {

class TreasureBox;
class SoldierUnitC;

class MonsterUnitC : public UnitC {
public:
    MonsterUnitC(MiGongManager& battle, int monsterId, UnitType type = UnitType::EnermyMonster);

    MonsterAttackType monsterAttackType = MonsterAttackType::OnlyAttackMainCity;
    const config::Monster* monsterDb = nullptr;
    bool isMonsterFactorySpawn = false;
    // The treasure that it guards, by its number, and with which wave it came.
    Ref<TreasureBox> treasureBox;
    int OwnedFormIdx = 0, OwnedFormWave = 1;

    void PropUpByTime(float percent) override;
    void OnHit(UnitC* attacker) override;
    void OnDie(const StatusC::Hit& hit) override;
    // Hit by an arrow tower.
    void OnHitByBuild(BuildC& build);

protected:
    void SetInitProp() override;
    bool SpecialAI(float seconds) override;
    void FindAttackTarget() override;
    float AttackOnBuildings() const override;
    bool SeeksCities() const override { return monsterAttackType == MonsterAttackType::OnlyAttackMainCity; }

private:
    // How many times as hard as usual enemies strike.
    float Temper() const;
    void PlayMonsterDead(std::optional<Vec2> hitFrom);
    void PayForKill(const StatusC::Hit& hit);

    // Soldiers who hit it, and how often.
    std::vector<std::pair<Ref<SoldierUnitC>, int>> beAttackUnitCList_;
};

class BossUnitC : public MonsterUnitC {
public:
    BossUnitC(MiGongManager& battle, int monsterId) : MonsterUnitC(battle, monsterId, UnitType::EnermyBoss) {}

protected:
    void OnLeave() override;
};

}  // namespace maze
