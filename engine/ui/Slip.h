// How far a finger slipped before it pulled something. What it pulls catches up on the next part of its way, rather
// than leap there or stay behind for good.
#pragma once

#include <algorithm>

#include "engine/base/Math.h"

namespace engine {

class Slip {
public:
    void Begin(Vec2 way) { left_ = way; }
    // What is to be made up for while the finger goes so far.
    Vec2 CatchUp(float moved) {
        constexpr float soon = 60;
        const Vec2 step = left_ * std::min(moved / soon, 1.0f);
        left_ -= step;
        return step;
    }

private:
    Vec2 left_;
};

}  // namespace engine
