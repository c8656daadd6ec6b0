// A wall with a gate across a road into the player's area. Friends go through; an enemy has to break it first.
#pragma once

#include "battle/maze/buildings/BuildC.h"

namespace maze {

class WallBuildC : public BuildC {
public:
    // On this side of the area, as strong as its city has learnt to build. It joins the area's walls by itself.
    WallBuildC(MiGongManager& battle, AreaC& area, int side);
    ~WallBuildC() override;

    const int side;
    bool isInOpen = false;  // for whoever shows it

    // As strong as the city builds now, and whole again.
    void RefreshData() override;
    void OnUpdate(float seconds) override;

protected:
    void OnDie() override;

private:
    void Stop(UnitC& unit);
};

}  // namespace maze
