#include "screens/cards/board/RisingTexts.h"

#include <algorithm>
#include <cmath>

#include "engine/render/Painter.h"
#include "engine/scene/World.h"
#include "screens/battle/common/Scale.h"

using namespace engine;

namespace {

constexpr float apart = 0.3f, forgets = 1;  // seconds
constexpr size_t most = 16;
const Rect line{-200, -20, 400, 40};

// A number rises a little and soon fades, words rise high.
struct Manner {
    float rises, lasts, letters;
    Color color, outline;
};
Manner MannerOf(RisingTexts::Tone tone) {
    const Color red = Color::Hex(0xe73f3f), light = Color::Hex(0xfff6e0);
    switch (tone) {
        case RisingTexts::Tone::Loss:
            return {20, 0.8f, 22, red, light};
        case RisingTexts::Tone::Poison:
            return {20, 0.8f, 22, {0.5f, 0, 0.5f, 1}, light};
        case RisingTexts::Tone::Gain:
            return {20, 0.8f, 22, Color::Hex(0x8dff7a), field::night};
        default:
            return {150, 1.5f, 27, red, light};
    }
}

}  // namespace

RisingTexts::Speaker& RisingTexts::Of(const void* who) {
    const auto found = std::ranges::find(speakers_, who, &Speaker::who);
    return found != speakers_.end() ? *found : speakers_.emplace_back(Speaker{who, {}});
}

void RisingTexts::Say(const void* who, Vec2 at, float number, Tone tone) {
    auto& waiting = Of(who).waiting;
    for (Text& text : waiting) {
        if (text.tone != tone) continue;
        text.number += number;
        text.at = at;
        return;
    }
    waiting.push_back({at, {}, number, tone});
}

void RisingTexts::Say(const void* who, Vec2 at, std::string words) {
    Of(who).waiting.push_back({at, std::move(words)});
}

void RisingTexts::Clear() {
    speakers_.clear();
    shown_.clear();
}

void RisingTexts::Show(const Text& text, int place) {
    const std::string words =
        text.words.empty() ? std::to_string(std::max(1, static_cast<int>(std::ceil(text.number)))) : text.words;
    const Manner manner = MannerOf(text.tone);
    Shown& shown = shown_.emplace_back();
    // Every second one begins a little higher.
    shown.at = text.at + Vec2{0, 2 * static_cast<float>(place % 2) / field::kArt};
    shown.tone = text.tone;
    shown.style.fontSize = manner.letters;
    shown.style.bold = true;
    shown.style.align = TextAlign::Center;
    shown.style.outlineWidth = 3;
    shown.style.outlineColor = manner.outline;
    shown.layout = LayOutText(words, shown.style, line);
}

// They rise at their own pace, however fast the battle runs.
void RisingTexts::Update() {
    const float seconds = World::Current().clock.UnscaledDeltaTime();
    for (Speaker& speaker : speakers_) {
        speaker.untilNext -= seconds;
        if (speaker.untilNext > 0 || speaker.waiting.empty()) continue;
        // In a great battle not every blow is told: the fight is to be seen behind the numbers.
        if (shown_.size() >= most && speaker.waiting.front().words.empty()) {
            speaker.waiting.pop_front();
            continue;
        }
        Show(speaker.waiting.front(), speaker.said++);
        speaker.waiting.pop_front();
        speaker.untilNext = apart;
    }
    std::erase_if(speakers_,
                  [](const Speaker& speaker) { return speaker.waiting.empty() && speaker.untilNext < -forgets; });
    for (Shown& text : shown_) text.age += seconds;
    std::erase_if(shown_, [](const Shown& text) { return text.age >= MannerOf(text.tone).lasts; });
}

void RisingTexts::Draw(Painter& painter, const Affine2& place, float alpha) {
    for (const Shown& text : shown_) {
        const Manner manner = MannerOf(text.tone);
        const float share = text.age / manner.lasts, way = 1 - (1 - share) * (1 - share);
        const Vec2 at = text.at + Vec2{0, way * manner.rises / field::kArt};
        const float size = (text.age < 0.1f ? Lerp(1.5f, 1.0f, text.age / 0.1f) : 1) / field::kArt;
        DrawText(painter, place * Affine2{{size, 0}, {0, size}, at}, text.layout, text.style,
                 {manner.color.WithAlpha(alpha * std::min((1 - share) * 2, 1.0f))});
    }
}
