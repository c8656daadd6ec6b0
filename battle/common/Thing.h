// Something that stands on the map of a battle: a piece, a building, an arrow in flight. Places are seen from above: x
// to the right, y up the screen, in units of the map.
//
// It lives in the rules alone and needs no picture. Whoever keeps one beyond a call keeps a Ref; within a step of the
// battle nothing is freed, so plain pointers are good there.
#pragma once

#include "engine/base/Math.h"
#include "engine/scene/Ref.h"

namespace battle {

using engine::Ref;
using engine::Vec2;

class Thing : public engine::Object {
public:
    Vec2 position;

    // It is taken off the map at the end of the step.
    void Destroy() { gone_ = true; }
    bool Gone() const { return gone_; }

private:
    bool gone_ = false;
};

}  // namespace battle
