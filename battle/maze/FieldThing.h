// What the maze battle puts on its map: a Thing with a side.
#pragma once

#include <string>

#include "battle/common/Happening.h"
#include "battle/common/InOrder.h"
#include "battle/common/Thing.h"
#include "battle/common/Timers.h"
#include "battle/maze/Kinds.h"

namespace maze {

namespace colors = ::battle::colors;
using ::battle::Happening;
using ::battle::InOrder;
using ::battle::Timers;
using engine::Ref;
using engine::Vec2;

class MiGongManager;

class FieldThing : public ::battle::Thing {
public:
    explicit FieldThing(MiGongManager& battle) : battle(battle) {}

    MiGongManager& battle;
    BattleTeam team = BattleTeam::None;
};

// An effect that lasts, and what skills and arrows are made of: shown by the art of its name, at its place or on
// whatever carries it.
class FieldObject : public FieldThing {
public:
    // Without seconds it stays until it is destroyed.
    FieldObject(MiGongManager& battle, std::string art, Vec2 at, float seconds = 0);

    std::string art;
    float scale = 1;
    bool mirrored = false;  // as whoever cast it looked to the left
    // It goes where this one goes, and ends with it.
    Ref<FieldThing> carrier;
    // Where it flies to, for its turn on the screen.
    Vec2 direction{1, 0};

    // Once a tick; the base follows its carrier and ends in time.
    virtual void OnUpdate(float seconds);

private:
    float secondsLeft_ = 0;
    bool ends_ = false;
    bool carried_ = false;
};

}  // namespace maze
