// The main building of an area: heals its own around it, pays, and sees who comes. The player's home is one; a fortress
// is one that can be taken by standing beside it once nothing else is left.
#pragma once

#include <vector>

#include "battle/maze/buildings/BuildC.h"

namespace maze {

class BaseCityBuildC : public BuildC {
public:
    BaseCityBuildC(MiGongManager& battle, const config::FightUp& row, BattleTeam team, AreaC& area, Vec2 at);

    static constexpr float ownedAreaRadio = 17;
    int MaxFarmNum = 10, curFarmNum = 0;
    int WallTechLv = 0, FarmTechLv = 0, FarmTechLv1 = 0, MineralTechLv = 0, mineralExtraNum = 0;
    // Enemies within the area, and those who hit something of it from outside.
    std::vector<Ref<UnitC>> EnemyList, OutAreaEnemyList;

    // An enemy is within the area, or has somebody there in mind.
    bool Threatened() const;

    // Where pieces appear that are called.
    Vec2 SpawnPoint() const;
    void FarmTechUpdate();   // one more who picks fruit
    void FarmTech1Update();  // one more who digs gold
    void WallTechUpdate();
    void MineralTechUpdate();

    void BeginUpgrade() override;
    void RefreshData() override;
    void TakeDamage(const Blow& blow) override;
    void OnUpdate(float seconds) override;

protected:
    void FinishUpgrade() override;

private:
    void HealAround();
    void Pay();
    void WatchArea();

    float addFriendHpPassTime_ = 0, addMineralNumPassTime_ = 0;
};

}  // namespace maze
