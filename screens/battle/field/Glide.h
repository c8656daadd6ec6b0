// Where something of the rules is seen: they move it in steps, and the picture lies between the last two.
#pragma once

#include "screens/battle/MazeBattle.h"

namespace field {

class Glide {
public:
    engine::Vec2 At(const maze::FieldThing& thing) {
        const MazeBattle& show = MazeBattle::Instance();
        if (const double now = show.Battle().Seconds(); now != seen_) {
            // Whoever was carried off appears there at once.
            constexpr float kLeap = 3;
            const bool leaps = seen_ < 0 || (thing.position - to_).Length() > kLeap;
            from_ = leaps ? thing.position : to_;
            to_ = thing.position;
            seen_ = now;
        }
        return engine::Lerp(from_, to_, show.SinceTick());
    }

private:
    engine::Vec2 from_, to_;
    double seen_ = -1;
};

}  // namespace field
