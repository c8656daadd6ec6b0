// A place where the player can build: empty, with a building going up, or covered by the finished one.
#pragma once

#include "battle/maze/FieldThing.h"
#include "config/rows/MazeBattle.h"

namespace maze {

class AreaC;
class BuildC;

class EmptyBuildC : public FieldThing {
public:
    EmptyBuildC(MiGongManager& battle, AreaC& area, Vec2 at);
    ~EmptyBuildC() override;

    AreaC& ownedAreaC;
    Ref<BuildC> building;  // the finished one
    const config::FightUp* rising = nullptr;
    float buildNeedTime = 0, buildPassTime = 0;
    bool Empty() const;

    void Begin(const config::FightUp& row);
    void OnUpdate(float seconds);
};

}  // namespace maze
