// Numbers and words that rise over the board. Each place says one thing after the other, so that a burst of blows can
// be read; what it lost meanwhile is added up.
#pragma once

#include <deque>
#include <string>
#include <vector>

#include "battle/cards/Happening.h"
#include "engine/render/Drawable.h"
#include "engine/text/TextLayout.h"

class RisingTexts : public engine::Drawable {
public:
    enum class Tone { Loss, Poison, Gain, Word };
    // `who` keeps what is said about one apart from the others, and may be anything that lasts as long as he does.
    void Say(const void* who, engine::Vec2 at, float number, Tone tone);
    // Equal words that wait together are said once, with their numbers added up.
    void Say(const void* who, engine::Vec2 at, std::string words);
    // Words wait, or the last ones can't have been read yet.
    bool Speaking() const;
    // The fight is over: nothing waits any more.
    void Clear();

    void LateUpdate() override;
    void Draw(engine::Painter& painter, const engine::Affine2& place, float alpha) override;

private:
    struct Text {
        engine::Vec2 at;
        // "攻击+2%": before the number, and after it.
        std::string words, unit;
        float number = 0;
        Tone tone = Tone::Word;
    };
    struct Speaker {
        const void* who;
        std::deque<Text> waiting;
        float untilNext = 0;
        int said = 0;
    };
    struct Shown {
        engine::Vec2 at;
        Tone tone;
        float age = 0;
        engine::TextStyle style;
        engine::TextLayout layout;
    };
    Speaker& Of(const void* who);
    void Show(const Text& text, int place);

    std::vector<Speaker> speakers_;
    std::vector<Shown> shown_;
};
