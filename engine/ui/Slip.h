// How far a finger slipped before it pulled something. What it pulls catches up within a moment, rather than leap there
// or stay behind for good.
#pragma once

#include <algorithm>

#include "engine/base/Math.h"

namespace engine {

class Slip {
public:
    void Begin(Vec2 way) { left_ = way; }
    // What is to be made up for within this frame.
    Vec2 CatchUp(float seconds) {
        constexpr float haste = 15;
        const Vec2 step = left_ * std::min(haste * seconds, 1.0f);
        left_ -= step;
        return step;
    }

private:
    Vec2 left_;
};

}  // namespace engine
