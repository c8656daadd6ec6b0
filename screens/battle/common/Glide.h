// Where something of the rules is seen: they move it in steps, and the picture lies between the last two.
#pragma once

#include "screens/battle/common/BattleScene.h"

namespace field {

class Glide {
public:
    // It stands there by the rules.
    engine::Vec2 At(engine::Vec2 position) {
        const BattleScene& show = BattleScene::Instance();
        if (const int now = show.Ticks(); now != seen_) {
            // Whoever was carried off appears there at once.
            constexpr float kLeap = 3;
            const bool leaps = seen_ < 0 || (position - to_).Length() > kLeap;
            // At double speed a picture may come after two steps, and lies in the last.
            from_ = leaps ? position : engine::Lerp(position, to_, 1 / static_cast<float>(now - seen_));
            to_ = position;
            seen_ = now;
        }
        return engine::Lerp(from_, to_, show.SinceTick());
    }

private:
    engine::Vec2 from_, to_;
    int seen_ = -1;
};

}  // namespace field
