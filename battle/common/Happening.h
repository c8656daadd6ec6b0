// What the player sees and hears at one moment of a battle: a number over a fighter, a spark, a sound. Everything that
// lasts is a thing of the map instead, and whoever shows the battle looks at it each frame.
#pragma once

#include <string>
#include <utility>
#include <vector>

#include "battle/common/Thing.h"
#include "engine/base/Math.h"

namespace battle {

struct Happening {
    enum class Kind {
        Text,     // rises from the place, in colour and size, with an icon ("ItemIcon[kuangshi]") if there is one
        Effect,   // an effect of the art, played once
        Sound,    // a sound of the map; a hero's voice when it is `on` him, heard however far he is
        Flash,    // `on` was struck, from there: he lights up for a moment
        Tip,      // a word to the player
        Warning,  // for all to read for some seconds; the icon names its sound
        Gain,     // so much was earned; it pops up beside the counter that the icon names
        Capture   // the player has taken the place `on`
    };
    Kind kind;
    // The text, or the name of the effect or sound.
    std::string text{};
    Vec2 at{};
    engine::Color color{};
    float size = 1;
    std::string icon{};
    // Whom it happens to: texts and effects appear where he is seen.
    Ref<Thing> on{};
};

// What a battle tells whoever watches it. Nobody keeps happenings of a battle that nobody watches.
class Happenings {
public:
    bool watched = false;
    void Happen(Happening happening) {
        if (watched) happenings_.push_back(std::move(happening));
    }
    void Say(std::string text, Vec2 at, engine::Color color, float size = 1.2f, std::string icon = {}) {
        Happen({Happening::Kind::Text, std::move(text), at, color, size, std::move(icon)});
    }
    void Sound(std::string name, Vec2 at) { Happen({Happening::Kind::Sound, std::move(name), at}); }
    void Tip(std::string text) { Happen({Happening::Kind::Tip, std::move(text)}); }
    void Gain(std::string counter, int amount) {
        Happen({.kind = Happening::Kind::Gain, .text = std::to_string(amount), .icon = std::move(counter)});
    }
    std::vector<Happening> TakeHappenings() { return std::exchange(happenings_, {}); }

private:
    std::vector<Happening> happenings_;
};

namespace colors {
constexpr engine::Color red{1, 0, 0, 1}, green{0, 1, 0, 1}, grey{0.5f, 0.5f, 0.5f, 1};
constexpr engine::Color yellow{1, 0.92156863f, 0.015686275f, 1};
constexpr engine::Color magic = engine::Color::Hex(0xb18bff);
}  // namespace colors

}  // namespace battle
