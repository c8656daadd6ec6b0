#include <gtest/gtest.h>

#include "engine/base/Numbers.h"
#include "engine/base/Random.h"
#include "engine/base/Text.h"

using namespace engine;

TEST(Text, ShortNumbersReadBackWithoutTrailingDigits) {
    EXPECT_EQ(ShortNumber(12.5f), "12.5");
    EXPECT_EQ(ShortNumber(7.0f), "7");
    EXPECT_EQ(ShortNumber(0.1f), "0.1");
    EXPECT_EQ(ShortNumber(0.00001), "0.00001");
}

TEST(Text, SplitKeepsEmptyParts) {
    EXPECT_EQ(Split("1:2", ':'), (std::vector<std::string_view>{"1", "2"}));
    EXPECT_EQ(Split("", '|'), (std::vector<std::string_view>{""}));
    EXPECT_EQ(Split("a|", '|'), (std::vector<std::string_view>{"a", ""}));
}

TEST(Text, NumbersWithAnythingElseAreRefused) {
    EXPECT_EQ(ParseInt("-12"), -12);
    for (const char* text : {"", "12a", " 1", "99999999999999999999"})
        EXPECT_THROW(ParseInt(text), std::invalid_argument);
}

TEST(Text, CharactersSurviveBrokenBytes) {
    EXPECT_EQ(CharacterCount("王a"), 2u);
    EXPECT_EQ(CharacterCount("\xE7\x8E"), 2u);
    EXPECT_EQ(DecodeCharacter("王"), U'王');
    EXPECT_EQ(Utf16Length("王a😀"), 4u);
}

TEST(Numbers, HalvesGoToTheEvenNeighbour) {
    EXPECT_EQ(RoundHalfEven(2.5), 2);
    EXPECT_EQ(RoundHalfEven(3.5), 4);
    EXPECT_EQ(RoundHalfEven(-2.5), -2);
}

TEST(RandomDraws, WeightsDecideAndNothingIsDrawnFromNothing) {
    Random::Seed(1);
    std::vector<int> drawn(3);
    for (int i = 0; i < 10000; ++i) ++drawn[static_cast<size_t>(Random::PickWeighted({1, 0, 3}))];
    EXPECT_EQ(drawn[1], 0);
    EXPECT_NEAR(drawn[2], 7500, 200);
    EXPECT_EQ(Random::PickWeighted({0, -1}), -1);
    EXPECT_EQ(Random::Int(5, 5), 5);
}
