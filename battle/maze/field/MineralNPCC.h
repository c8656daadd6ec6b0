// A worker: walks from the castle to a fruit tree or a gold vein, digs, and carries home what he found.
#pragma once

#include "battle/maze/FieldThing.h"
#include "battle/maze/walk/Walk.h"

namespace maze {

class AreaC;
class BuildC;

class MineralNPCC : public FieldThing {
public:
    MineralNPCC(MiGongManager& battle, AreaC& area, int minePoint, int kind);

    const int Type;  // 1 fruit, 2 gold
    AreaC& ownedAreaC;
    Walker navMeshAgent;

    // For whoever shows him: idle, move_1 on the way out, move_2 with a load; not to be seen while he digs.
    std::string AnimName = "idle";
    bool isInCollect = false;
    bool facesRight = true;

    void OnUpdate(float seconds);

private:
    BuildC* GetEndResBuild() const;
    void RefreshStartPos(int minePoint);
    void Deliver();

    Vec2 start_, end_;
    Ref<BuildC> collectResBuildC_;
    bool isFree_ = false, isInFreePoint_ = false, isGoToMineral_ = true;
    float curWaitCollectTimes_ = 0, idlePassTime_ = 0;
};

}  // namespace maze
