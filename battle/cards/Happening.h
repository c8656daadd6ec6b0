// What is seen and heard at one moment of a run. What lasts (units, arrows, coins) is state that whoever shows the run
// reads after each step; here stands what would be gone by then.
#pragma once

#include <string>

#include "engine/base/Math.h"
#include "engine/scene/Ref.h"

namespace cards {

// Somebody by his number: whoever falls is gone before it is shown.
struct Whom {
    Whom(const engine::Object* whom = nullptr) : number(whom ? whom->InstanceId() : 0) {}
    Whom(const engine::Object& whom) : Whom(&whom) {}
    int number;
};

struct Happening {
    enum class Kind {
        Text,       // "攻击+2" rises from the place
        Tip,        // a word to the player
        Sound,      // by its name in the art
        Effect,     // an effect of the art, played once at the place or on `on`
        Lightning,  // for `amount` seconds from the place and `on` to `to` and `onto`; "heal" is a spire's beam
        Struck,     // `on` lost `amount`; with the text "poison" in the colour of poison
        Healed,
        Died,      // `on` fell
        Levelled,  // `on`, a unit or building, or what stands at the place
        Coins,     // `amount` came, or went when it is below 0
        Heart,     // an enemy reached the castle
        Year       // a new one begins
    };
    Kind kind;
    std::string text{};
    engine::Vec2 at{}, to{};
    float amount = 0;
    Whom on{}, onto{};
};

}  // namespace cards
