/*
 * Checks text layout by what its result tells: the caret before each character, the glyphs and the
 * size. LinesOf turns carets back into lines of text, so the tests of line breaks compare plain
 * strings, while the others look at places and glyphs directly. The widths given for Chinese text
 * rest on a character being as wide as the font size, and y grows upwards, so the first line has
 * the largest y.
 */
#include <fmt/format.h>
#include <gmock/gmock.h>

#include "engine/base/Text.h"
#include "engine/text/TextLayout.h"

using namespace engine;
using testing::ElementsAre;

namespace {

// What stands on each line, read back from where the cursor would be.
std::vector<std::string> LinesOf(std::string_view text, const TextStyle& style, float width) {
    const TextLayout layout = LayOutText(text, style, {0, 0, width, 500});
    const auto characters = Characters(text);
    EXPECT_EQ(layout.carets.size(), characters.size() + 1);
    std::vector<std::string> lines;
    // Higher than the carets, so the first character opens a line. After that a caret lower than
    // the one before it does. A newline counts to the line it ends, and an empty text gives no
    // line.
    float y = 1e9f;
    for (size_t i = 0; i < characters.size(); ++i) {
        if (layout.carets[i].y < y) lines.emplace_back();
        y = layout.carets[i].y;
        lines.back() += characters[i];
    }
    return lines;
}

TEST(TextTest, BreaksLinesWhereAReaderExpectsIt) {
    TextStyle style;
    style.fontSize = 20;  // a Chinese character is as wide as the font is large
    // At size 20 a width of 60 holds three Chinese characters. In the second case the comma would
    // begin line two, so 三 goes down with it and the first line keeps only two.
    const struct {
        const char* text;
        float width;
        std::vector<std::string> lines;
    } cases[] = {
        {"一二三四五六七", 60, {"一二三", "四五六", "七"}},
        // No mark begins a line, no opening bracket ends one.
        {"一二三，四五六", 60, {"一二", "三，四", "五六"}},
        {"一二《三四》五", 60, {"一二", "《三", "四》五"}},
        {"一二三……四", 80, {"一二", "三……四"}},
        // Words and numbers stay whole; blanks hang over the end.
        {"get more gold now", 90, {"get more ", "gold now"}},
        {"金币1,000枚", 80, {"金币", "1,000枚"}},
        // Unless they are longer than a line.
        {"aaaaaaaaaaaa", 60, {"aaaaa", "aaaaa", "aa"}},
        {"一\n\n二", 60, {"一\n", "\n", "二"}},
        {"一", 1, {"一"}},
        {"", 60, {}},
    };
    for (const auto& c : cases) EXPECT_EQ(LinesOf(c.text, style, c.width), c.lines) << c.text;
}

// Eight characters fit into 160. Nine would leave one alone, so the centred text breaks after six;
// fifteen break into eight and seven, which needs no change.
TEST(TextTest, NoTextEndsWithASingleCharacter) {
    TextStyle style;
    style.fontSize = 20;
    style.align = TextAlign::Center;
    EXPECT_THAT(LinesOf("一二三四五六七八九", style, 160), ElementsAre("一二三四五六", "七八九"));
    EXPECT_THAT(LinesOf("一二三四五六七八九十一二三四五六", style, 160),
                ElementsAre("一二三四五六七八", "九十一二三四五六"));
    // Any other text only not with a single one.
    style.align = TextAlign::Left;
    // The full stop doesn't count as company: 九。 would still be a single character, so 八 joins it.
    EXPECT_THAT(LinesOf("一二三四五六七八九。", style, 160), ElementsAre("一二三四五六七", "八九。"));
    EXPECT_THAT(LinesOf("一二三四五六七八九十一", style, 160), ElementsAre("一二三四五六七八", "九十一"));
    style.align = TextAlign::Center;
    // Nothing is torn apart for it, and lines that were asked for stay.
    EXPECT_THAT(LinesOf("1000000000枚", style, 125), ElementsAre("1000000000", "枚"));
    EXPECT_THAT(LinesOf("一二三四五六\n七", style, 160), ElementsAre("一二三四五六\n", "七"));
    EXPECT_THAT(LinesOf("一二三四五六七八九十一二\n七", style, 160),
                ElementsAre("一二三四五六七八", "九十一二\n", "七"));
    // Nor does it try for ever where a line can't be shorter.
    style.fontSize = 28;
    // At size 28, 币 and its full stop need 56 of the 40 there are, but the mark can't begin a
    // line. The pair hangs over, and the layout must still come to an end.
    EXPECT_THAT(LinesOf("/币。a", style, 40), ElementsAre("/", "币。", "a"));
}

TEST(TextTest, TagsColourAndSizeWhatTheyEnclose) {
    // Describes each glyph by what differs from the style. In the text below, a closed colour
    // gives way to the one around it, and the last two of eight digits are the alpha: 33 is 51 of
    // 255, thus 0.2.
    const auto looks = [](std::string_view text) {
        TextStyle style;
        std::vector<std::string> result;
        for (const TextLayout::Glyph& glyph : LayOutText(text, style, {0, 0, 900, 100}).glyphs) {
            std::string look = glyph.tinted ? fmt::format("{:.0f},{:.0f},{:.0f},{:.1f}", glyph.color.r * 255,
                                                          glyph.color.g * 255, glyph.color.b * 255, glyph.color.a)
                                            : "plain";
            if (glyph.bold) look += " bold";
            if (glyph.size != style.fontSize) look += fmt::format(" {}", glyph.size);
            result.push_back(look);
        }
        return result;
    };
    EXPECT_THAT(looks("一<color=#FF7A2F>二<b>三<color=#00ff0033>四</color></b>五</color>六<size=40>七</size>"),
                ElementsAre("plain", "255,122,47,1.0", "255,122,47,1.0 bold", "0,255,0,0.2 bold", "255,122,47,1.0",
                            "plain", "plain 40"));
    // What is no tag, or closes none, is part of the text.
    for (const std::string text :
         {"3<5", "<b", "</b>", "<color=#12>", "<size=-1>", "<size=big>", "<>", "a>b", "</i>一</b>"}) {
        // A tag that was taken for one would yield no glyphs, so the count would fall short of the
        // characters.
        EXPECT_EQ(looks(text).size(), CharacterCount(text)) << text;
    }
}

// Three characters are 60 wide in an area that runs from x 100 to 400: they start at 100, at 100 +
// 240 / 2 = 220 or at 340.
TEST(TextTest, StandsWhereItIsAligned) {
    TextStyle style;
    style.fontSize = 20;
    const Rect area{100, 200, 300, 100};
    const auto first = [&](TextAlign align, TextAnchor anchor) {
        style.align = align;
        style.anchor = anchor;
        return LayOutText("一二三", style, area).carets[0];
    };
    const Rect topLeft = first(TextAlign::Left, TextAnchor::Top);
    EXPECT_FLOAT_EQ(topLeft.x, 100);
    EXPECT_NEAR(topLeft.Top(), 300, 0.001f);
    const Rect middle = first(TextAlign::Center, TextAnchor::Middle);
    EXPECT_FLOAT_EQ(middle.x, 220);
    EXPECT_NEAR(middle.Center().y, 250, 0.001f);
    const Rect bottomRight = first(TextAlign::Right, TextAnchor::Bottom);
    EXPECT_FLOAT_EQ(bottomRight.x, 340);
    EXPECT_NEAR(bottomRight.y, 200, 0.001f);
}

TEST(TextTest, ShrinksOnlyAsFarAsNeeded) {
    TextStyle style;
    style.fontSize = 40;
    style.smallestSize = 10;
    style.shrink = true;
    style.wrap = false;
    // Four characters need four times the font size: 160 fits at 40, 100 asks for 25, and 4 would
    // ask for 1, which stops at the smallest size.
    const auto size = [&](float width) { return LayOutText("一二三四", style, {0, 0, width, 60}).glyphs[0].size; };
    EXPECT_FLOAT_EQ(size(160), 40);
    EXPECT_FLOAT_EQ(size(100), 25);
    EXPECT_FLOAT_EQ(size(4), 10);
}

// The preferred size, given back as the area, must be just enough: a width rounded down would
// break the last word off and change the size.
TEST(TextTest, FitsTheSizeItAsksFor) {
    TextStyle style;
    for (const char* text : {"获得 1,234 金币", "The quick brown fox", "一\n二三\n"}) {
        const Vec2 size = PreferredTextSize(text, style);
        const TextLayout layout = LayOutText(text, style, {0, 0, size.x, size.y});
        EXPECT_EQ(layout.size, size) << text;
    }
    EXPECT_GT(PreferredTextSize("", style).y, 20);
}

// Carets count characters, the newline too: 3 stands before it, 4 begins the second line, 6 is the
// end. So a tap right of the first line gives 3, and one below the text goes to the last line.
TEST(TextTest, ATapPutsTheCursorBetweenCharacters) {
    TextStyle style;
    style.fontSize = 20;
    style.anchor = TextAnchor::Top;
    const TextLayout layout = LayOutText("一二三\n四五", style, {0, 0, 200, 100});
    EXPECT_EQ(CaretAt(layout, {-50, 95}), 0);
    EXPECT_EQ(CaretAt(layout, {22, 95}), 1);
    EXPECT_EQ(CaretAt(layout, {500, 95}), 3);
    EXPECT_EQ(CaretAt(layout, {22, 70}), 5);
    EXPECT_EQ(CaretAt(layout, {500, -50}), 6);
    EXPECT_EQ(CaretAt(LayOutText("", style, {0, 0, 200, 100}), {50, 50}), 0);
}

}  // namespace
