/*
 * Checks the small helpers for text, bytes, compression, rounding and random draws, each on its
 * own, mostly at the edges of what they accept.
 */
#include <gtest/gtest.h>

#include "engine/base/Bytes.h"
#include "engine/base/Numbers.h"
#include "engine/base/Random.h"
#include "engine/base/Text.h"
#include "engine/base/Zip.h"

using namespace engine;

TEST(Text, ShortNumbersReadBackWithoutTrailingDigits) {
    EXPECT_EQ(ShortNumber(12.5f), "12.5");
    EXPECT_EQ(ShortNumber(7.0f), "7");
    // The shortest digits that give the same float back; widened to double first, 0.1f would show
    // as 0.10000000149. Small numbers are written without an exponent.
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
    // Blanks, trailing letters and numbers too great for 64 bits are refused rather than read in
    // part.
    for (const char* text : {"", "12a", " 1", "99999999999999999999"})
        EXPECT_THROW(ParseInt(text), std::invalid_argument);
}

TEST(Text, CharactersSurviveBrokenBytes) {
    EXPECT_EQ(CharacterCount("王a"), 2u);
    // These are the first two bytes of a three-byte character, and each counts as one. In the
    // UTF-16 length the emoji takes two units, so 1, 1 and 2 make 4.
    EXPECT_EQ(CharacterCount("\xE7\x8E"), 2u);
    EXPECT_EQ(DecodeCharacter("王"), U'王');
    EXPECT_EQ(Utf16Length("王a😀"), 4u);
}

TEST(Bytes, AreHexDigitsAndNumbers) {
    std::string bytes(6, '\0');
    WriteTo(bytes, 0, uint16_t{0xF001});
    WriteTo(bytes, 2, -2);
    // Low bytes come first: 0xF001 is 01 F0, and -2 in four bytes is FE FF FF FF.
    EXPECT_EQ(ToHex(bytes), "01F0FEFFFFFF");
    EXPECT_EQ(HexToBytes("01f0FEFFFFFF"), bytes);
    EXPECT_EQ(ReadFrom<uint16_t>(bytes, 0), 0xF001);
    EXPECT_EQ(ReadFrom<int32_t>(bytes, 2), -2);
    // Four bytes from place 3 would end at 7, past the 6 there are.
    EXPECT_THROW(WriteTo(bytes, 3, 1), std::out_of_range);
    EXPECT_THROW(ReadFrom<int64_t>(bytes, 0), std::out_of_range);
    for (const char* text : {"ABC", "0x", "1 "}) EXPECT_THROW(HexToBytes(text), std::invalid_argument);
}

TEST(Zip, GivesBackWhatItMadeSmall) {
    std::string text;
    for (int i = 0; i < 20000; ++i) text += std::to_string(i);
    const auto packed = Compress(text);
    EXPECT_LT(packed.size(), text.size() / 2);
    EXPECT_EQ(Decompress(packed), text);
    EXPECT_EQ(Decompress(Compress("")), "");
    // Nothing at all, a cut end, a byte too many behind and one in front.
    for (const auto& broken : {std::string(), packed.substr(0, 1000), packed + "x", "x" + packed})
        EXPECT_THROW(Decompress(broken), std::invalid_argument);
}

TEST(Numbers, HalvesGoToTheEvenNeighbour) {
    EXPECT_EQ(RoundHalfEven(2.5), 2);
    EXPECT_EQ(RoundHalfEven(3.5), 4);
    EXPECT_EQ(RoundHalfEven(-2.5), -2);
}

TEST(RandomDraws, WeightsDecideAndNothingIsDrawnFromNothing) {
    std::vector<int> drawn(3);
    for (int i = 0; i < 10000; ++i) ++drawn[static_cast<size_t>(Random::PickWeighted({1, 0, 3}))];
    EXPECT_EQ(drawn[1], 0);
    // Weight 3 of 4 gives 7500 of 10000 on average, with a standard deviation of about 43, so 200
    // leaves ample room for chance. Without a positive weight the answer is -1.
    EXPECT_NEAR(drawn[2], 7500, 200);
    EXPECT_EQ(Random::PickWeighted({0, -1}), -1);
    EXPECT_EQ(Random::Int(5, 5), 5);
}
