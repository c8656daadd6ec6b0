// A blow makes a piece flash and knocks it back for a moment.
#pragma once

#include <algorithm>

#include "engine/anim/Puppet.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/World.h"

namespace field {

class Flinch {
public:
    // He stands there, and was struck from there.
    void Struck(engine::Vec2 at, engine::Vec2 from) {
        constexpr float knockedBack = 0.22f, atLeastApart = 0.5f;
        if (rests_ > 0) return;  // whom a crowd strikes would flicker
        rests_ = atLeastApart;
        left_ = 1;
        const engine::Vec2 way = at - from;
        const float length = way.Length();
        knock_ = length > 0.01f ? way * (knockedBack / length) : engine::Vec2{};
    }
    // Each frame.
    void Show(engine::Puppet& puppet) {
        constexpr float lasts = 0.16f;
        rests_ -= engine::World::Current().clock.UnscaledDeltaTime();
        left_ = std::max(left_ - engine::World::Current().clock.DeltaTime() / lasts, 0.0f);
        puppet.white = left_ * 0.75f;
        const engine::Vec2 back = knock_ * left_;
        puppet.transform().SetLocalPosition({back.x, back.y, 0});
    }

private:
    float left_ = 0;  // fades from 1
    float rests_ = 0;
    engine::Vec2 knock_;
};

}  // namespace field
