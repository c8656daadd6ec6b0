// A fruit tree or a vein of gold: workers carry it off bit by bit, and when it is used up a new one grows.
#pragma once

#include "battle/maze/buildings/BuildC.h"

namespace maze {

class ResBuildC : public BuildC {
public:
    ResBuildC(MiGongManager& battle, const config::FightUp& row, BattleTeam team, AreaC& area, Vec2 at);

    int OrigialCapacity = 0;
    int collectUnitNum = 0;  // workers who were ever sent here
    // What is left of it; below 1 it is used up.
    int Capacity() const { return capacity_; }
    void SetCapacity(int capacity);

    void RefreshData() override;
    void OnUpdate(float seconds) override;
    std::optional<Countdown> CountsDown() const override;

private:
    int capacity_ = 0;
    float rebuildNeedTime_ = -1, rebuildPassTime_ = 0;
};

}  // namespace maze
