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
        constexpr float knockedBack = 0.22f;
        if (left_ > kRests) return;
        left_ = 1;
        const engine::Vec2 way = at - from;
        const float length = way.Length();
        knock_ = length > 0.01f ? way * (knockedBack / length) : engine::Vec2{};
    }
    // Each frame.
    void Show(engine::Puppet& puppet) {
        constexpr float lasts = 0.16f;
        const engine::Clock& clock = engine::World::Current().clock;
        // Eyes know no double speed.
        left_ = std::max(left_ - (left_ > 0 ? clock.DeltaTime() : clock.UnscaledDeltaTime()) / lasts, kRests);
        const float shown = std::max(left_, 0.0f);
        puppet.white = shown * 0.75f;
        const engine::Vec2 back = knock_ * shown;
        puppet.transform().SetLocalPosition({back.x, back.y, 0});
    }

private:
    // Whom a crowd strikes would flicker, so he rests for two flashes.
    static constexpr float kRests = -2;

    float left_ = kRests;  // fades from 1
    engine::Vec2 knock_;
};

}  // namespace field
