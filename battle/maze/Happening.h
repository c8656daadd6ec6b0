// What the player sees and hears at one moment of a battle: a number over a fighter, a spark, a sound. Everything that
// lasts is an object of the field instead, and whoever shows the battle looks at it each frame.
#pragma once

#include <string>

#include "battle/maze/FieldThing.h"
#include "engine/base/Math.h"

namespace maze {

struct Happening {
    enum class Kind {
        Text,    // rises from the place, in colour and size, with an icon ("ItemIcon[kuangshi]") if there is one
        Effect,  // an effect of the art, played once
        Sound,   // a sound of the field; a hero's voice when it is `on` him, heard however far he is
        Flash,   // `on` was struck, from there: he lights up for a moment
        Tip,     // a word to the player
        Mineral, // he has gained so much ore, or gold; it pops up beside the counter
        Gold,
        Capture  // the player has taken the area `on`
    };
    Kind kind;
    // The text, or the name of the effect or sound.
    std::string text{};
    engine::Vec2 at{};
    engine::Color color{};
    float size = 1;
    std::string icon{};
    engine::Ref<FieldThing> on{};
};

namespace colors {
constexpr engine::Color red{1, 0, 0, 1}, green{0, 1, 0, 1}, grey{0.5f, 0.5f, 0.5f, 1};
constexpr engine::Color yellow{1, 0.92156863f, 0.015686275f, 1};
constexpr engine::Color magic = engine::Color::Hex(0xb18bff);
}  // namespace colors

}  // namespace maze
