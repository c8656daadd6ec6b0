// The arrow tower: shoots at whoever comes near, at several at once when it is high.
#pragma once

#include "battle/maze/buildings/BuildC.h"
#include "battle/maze/combat/StatusC.h"

namespace maze {

class TowerBuildC : public BuildC {
public:
    TowerBuildC(MiGongManager& battle, const config::FightUp& row, BattleTeam team, AreaC& area, Vec2 at,
                EmptyBuildC* slot);

    void AddFightData() override;
    void OnUpdate(float seconds) override;

private:
    void FindTargets();
    void Shoot(UnitC& target);

    StatusC dummyStatusC_;
    Ref<UnitC> attackTarget_;
    std::vector<UnitC*> others_;  // of this tick
    float attackRange_ = 6, coolDown_ = 0;
};

}  // namespace maze
