// A worker: walks from the castle to a fruit tree or a gold vein, digs, and carries home what he found.
#pragma once

#include <string>

#include "battle/maze/FieldThing.h"
#include "battle/maze/walk/Walk.h"

namespace maze {

class AreaC;
class ResBuildC;

class MineralNPCC : public FieldThing {
public:
    // Kind 1 picks fruit, 2 digs gold. He begins at this mine point of the area's city, 0 to 2, or at any with -1.
    MineralNPCC(MiGongManager& battle, AreaC& area, int minePoint, int kind);
    ~MineralNPCC() override;

    const int Type;
    AreaC& ownedAreaC;
    Walker navMeshAgent;

    // For whoever shows him: "idle", "move_1" on the way out, "move_2" with a load. He isn't seen while he digs.
    std::string AnimName = "idle";
    bool isInCollect = false;
    bool facesRight = true;

    // How well equipped he is, 0 to 2: by what his city knows of mining.
    int Skeleton() const;

    void OnUpdate(float seconds);

private:
    // The one with the fewest workers; none when nothing is left.
    ResBuildC* GetEndResBuild() const;
    bool FindWork();
    void WalkHomeFrom(Vec2 work, int minePoint);
    void Wander();
    void Arrive();
    void Deliver();

    Vec2 start_, end_;  // of this leg
    Ref<ResBuildC> collectResBuildC_;
    bool isFree_ = false, isInFreePoint_ = false, isGoToMineral_ = true;
    float curWaitCollectTimes_ = 0, idlePassTime_ = 0, movePassTime_ = 0;
};

}  // namespace maze
