// Something that stands on the map of a battle: a piece, a building, an arrow in flight. Places are seen from above: x
// to the right, y up the screen, in units of the map.
//
// It lives in the rules alone and needs no picture. Whoever keeps one beyond a call keeps a Ref; within a tick nothing
// is freed, so plain pointers are good there.
#pragma once

#include <string>

#include "battle/maze/Kinds.h"
#include "engine/base/Math.h"
#include "engine/scene/Ref.h"

namespace maze {

using engine::Ref;
using engine::Vec2;

class MiGongManager;

class FieldThing : public engine::Object {
public:
    explicit FieldThing(MiGongManager& battle) : battle(battle) {}

    MiGongManager& battle;
    Vec2 position;
    BattleTeam team = BattleTeam::None;

    // It is taken off the map at the end of the tick.
    void Destroy() { gone_ = true; }
    bool Gone() const { return gone_; }

private:
    bool gone_ = false;
};

// An effect that lasts, and what skills and arrows are made of: shown by the art of its name, at its place or on
// whatever carries it.
class FieldObject : public FieldThing {
public:
    // Without seconds it stays until it is destroyed.
    FieldObject(MiGongManager& battle, std::string art, Vec2 at, float seconds = 0);

    std::string art;
    float scale = 1;
    bool mirrored = false;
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
