/*
 * Queues numbers and words for each speaker and lets them rise one after the other. Say puts a
 * text into the speaker's queue or adds it to one that waits there; LateUpdate takes the first of
 * each queue when its pause is over, and Show lays it out into shown_. From then on a text changes
 * by its age alone, from which Draw derives height, size and fading. MannerOf gives the lifetime
 * to LateUpdate and the look to Show and Draw, so both follow the same tone.
 */
#include "screens/cards/board/RisingTexts.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>

#include "engine/render/Painter.h"
#include "engine/scene/World.h"
#include "screens/battle/common/Scale.h"

using namespace engine;

namespace {

// The first is the pause between two texts of one speaker, the second how long a silent speaker is
// still kept after his pause.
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

// The reference holds until the next new speaker, since emplace_back may move them all; use it at
// once. `who` is compared as an address and never read.
RisingTexts::Speaker& RisingTexts::Of(const void* who) {
    const auto found = std::ranges::find(speakers_, who, &Speaker::who);
    return found != speakers_.end() ? *found : speakers_.emplace_back(Speaker{who, {}});
}

void RisingTexts::Say(const void* who, Vec2 at, float number, Tone tone) {
    auto& waiting = Of(who).waiting;
    // Losses of 3 and 4 that wait together become one 7 at the newer place. Another tone stays
    // apart, and what is already shown no longer grows.
    for (Text& text : waiting) {
        if (text.tone != tone) continue;
        text.number += number;
        text.at = at;
        return;
    }
    waiting.push_back({.at = at, .number = number, .tone = tone});
}

void RisingTexts::Say(const void* who, Vec2 at, std::string words) {
    Text said{.at = at, .words = std::move(words)};
    // "攻击+2%" is split into "攻击+", 2 and "%". The number and the unit have to be taken before
    // resize cuts them off; without anything after the digits the unit is empty.
    if (const size_t plus = said.words.find('+'); plus != std::string::npos) {
        const size_t end = std::min(said.words.find_first_not_of("0123456789", plus + 1), said.words.size());
        said.number = static_cast<float>(std::atoi(said.words.c_str() + plus + 1));
        said.unit = said.words.substr(end);
        said.words.resize(plus + 1);
    }
    auto& waiting = Of(who).waiting;
    // Two waiting "攻击+2%" become "攻击+4%". Words without a number add 0 to each other and so are
    // simply said once.
    const auto same = std::ranges::find_if(
        waiting, [&](const Text& text) { return text.words == said.words && text.unit == said.unit; });
    if (same == waiting.end()) return waiting.push_back(std::move(said));
    same->number += said.number;
}

bool RisingTexts::Speaking() const {
    constexpr float readAfter = 0.7f;
    return std::ranges::any_of(speakers_,
                               [](const Speaker& speaker) {
                                   return std::ranges::count(speaker.waiting, Tone::Word, &Text::tone) > 0;
                               }) ||
           std::ranges::any_of(shown_,
                               [](const Shown& text) { return text.tone == Tone::Word && text.age < readAfter; });
}

void RisingTexts::Clear() {
    speakers_.clear();
    shown_.clear();
}

void RisingTexts::Show(const Text& text, int place) {
    // Numbers are rounded up and are at least 1, so a loss of 0.2 is still told as 1. Words
    // without a number get none.
    const std::string number = text.words.empty() || text.number > 0
                                   ? std::to_string(std::max(1, static_cast<int>(std::ceil(text.number))))
                                   : "";
    const std::string words = text.words + number + text.unit;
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

// They rise at their own pace, however fast the battle runs. Behind the menu they wait: nobody reads them there.
void RisingTexts::LateUpdate() {
    if (World::Current().clock.TimeScale() == 0) return;
    const float seconds = World::Current().clock.UnscaledDeltaTime();
    for (Speaker& speaker : speakers_) {
        // This goes on falling below zero while he is silent, which measures how long he has said
        // nothing.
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
    // About 1.3 seconds after his last text a speaker is dropped, and his count of texts with him;
    // if he speaks again he starts anew.
    std::erase_if(speakers_,
                  [](const Speaker& speaker) { return speaker.waiting.empty() && speaker.untilNext < -forgets; });
    for (Shown& text : shown_) text.age += seconds;
    std::erase_if(shown_, [](const Shown& text) { return text.age >= MannerOf(text.tone).lasts; });
}

void RisingTexts::Draw(Painter& painter, const Affine2& place, float alpha) {
    for (const Shown& text : shown_) {
        const Manner manner = MannerOf(text.tone);
        // The rise is quick at first and slows down: at half its time a text has made 1 - 0.5 *
        // 0.5 = 0.75 of its way.
        const float share = text.age / manner.lasts, way = 1 - (1 - share) * (1 - share);
        const Vec2 at = text.at + Vec2{0, way * manner.rises / field::kArt};
        // It appears at one and a half times its size and shrinks to normal within a tenth of a
        // second.
        const float size = (text.age < 0.1f ? Lerp(1.5f, 1.0f, text.age / 0.1f) : 1) / field::kArt;
        // Full strength lasts for the first half of its life; at three quarters (1 - 0.75) * 2 =
        // 0.5 is left.
        DrawText(painter, place * Affine2{{size, 0}, {0, size}, at}, text.layout, text.style,
                 {manner.color.WithAlpha(alpha * std::min((1 - share) * 2, 1.0f))});
    }
}
