#include "screens/battle/common/FloatingTexts.h"

#include <algorithm>
#include <cmath>

#include "engine/assets/Assets.h"
#include "engine/base/Text.h"
#include "engine/render/Painter.h"
#include "engine/scene/World.h"
#include "screens/battle/common/Scale.h"

using namespace engine;

namespace {

constexpr float lasts = 0.8f, rises = 1.6f, grows = 0.12f;
constexpr size_t most = 90;
// Blows so soon after each other and so close make one number.
constexpr float sameMoment = 0.3f, samePlace = 1.2f;
constexpr float letters = 40;        // of an ordinary number, in units of art
constexpr float lineHeight = 0.75f;  // of its digits, on the map
constexpr float iconHeight = 1.3f;   // for each of a letter's
constexpr float gap = 0.4f;          // between two side by side, or they would read as one
const Rect line{-200, -20, 400, 40};

// "暴击21" is a word and a number.
std::pair<std::string_view, int> WordAndNumber(std::string_view text) {
    size_t end = text.size();
    while (end > 0 && text[end - 1] >= '0' && text[end - 1] <= '9') --end;
    return {text.substr(0, end), end < text.size() ? static_cast<int>(ParseInt(text.substr(end))) : 0};
}

}  // namespace

float FloatingTexts::Text::Height() const {
    return at.y + above + rises * age / lasts;
}

void FloatingTexts::LayOut(Text& text) {
    text.style.fontSize = letters * text.size;
    text.style.bold = true;
    text.style.align = TextAlign::Center;
    text.style.outlineWidth = 3;
    text.style.outlineColor = field::night;
    text.layout = LayOutText(text.word + (text.number > 0 ? std::to_string(text.number) : ""), text.style, line);
}

void FloatingTexts::Say(std::string_view said, Vec2 at, Color color, float size, const std::string& icon) {
    const auto [word, number] = WordAndNumber(said);
    const SpritePtr picture = icon.empty() ? nullptr : Assets::Current().Sprite(icon);
    if (number > 0) {
        for (Text& text : texts_) {
            if (text.number == 0 || text.word != word || text.age > sameMoment || text.color != color) continue;
            if (text.icon != picture || (text.at - at).Length() > samePlace) continue;
            text.number += number;
            LayOut(text);
            return;
        }
    }
    if (texts_.size() >= most) return;
    Text text;
    text.word = word;
    text.number = number;
    text.at = at;
    text.color = color;
    text.size = size;
    text.icon = picture;
    LayOut(text);
    MakeRoom(text);
    // In a crowd they would pile up into a tower. What is larger tells more.
    const float highest = text.size > 1 ? 6 : 3;
    if (text.above > highest) return;
    texts_.push_back(std::move(text));
}

// Over what is written there already. All rise alike, so what begins apart stays apart.
void FloatingTexts::MakeRoom(Text& text) const {
    const auto heightOf = [](const Text& one) { return lineHeight * one.size * (one.icon ? iconHeight : 1); };
    const auto inTheWay = [&](const Text& other) {
        const float width = (text.layout.size.x + other.layout.size.x) / 2 / field::kArt + gap;
        const float height = (heightOf(text) + heightOf(other)) / 2;
        return std::abs(other.at.x - text.at.x) < width && std::abs(other.Height() - text.Height()) < height;
    };
    constexpr float step = 0.1f;
    while (std::ranges::any_of(texts_, inTheWay)) text.above += step;
}

void FloatingTexts::Update() {
    const float seconds = World::Current().clock.DeltaTime();
    for (Text& text : texts_) text.age += seconds;
    std::erase_if(texts_, [](const Text& text) { return text.age > lasts; });
}

void FloatingTexts::Draw(Painter& painter, const Affine2& place, float alpha) {
    for (const Text& text : texts_) {
        const float share = text.age / lasts;
        const float size = (text.age < grows ? Lerp(1.3f, 1.0f, text.age / grows) : 1) / field::kArt;
        const Vec2 at{text.at.x, text.Height() + 1};
        const Affine2 here = place * Affine2{{size, 0}, {0, size}, at};
        const float fade = alpha * std::min((1 - share) * 3, 1.0f);
        if (text.icon) {
            const float side = text.style.fontSize * iconHeight;
            const Rect area{-text.layout.size.x / 2 - side - 4, -side / 2, side, side};
            painter.Draw(here, area, *text.icon, {{1, 1, 1, fade}});
        }
        DrawText(painter, here, text.layout, text.style, {text.color.WithAlpha(fade)});
    }
}
