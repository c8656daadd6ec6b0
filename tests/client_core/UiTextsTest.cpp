/*
 * Checks the helpers that turn numbers into the texts players read and parse the short texts of
 * the game's tables. They are plain functions, so most tests are lists of input and expected
 * output, chosen at the limits where the form changes. The words for stats and equipment also
 * depend on the language table in ConfigManager, which its test fills itself.
 */
#include <gmock/gmock.h>

#include <set>

#include "client/core/ui/CommonUtil.h"
#include "client/core/ui/SplitUtil.h"
#include "client/core/ui/UITextHelp.h"
#include "client/core/ui/UIToolsHelper.h"
#include "config/client/ConfigManager.h"

using namespace RQFramework;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::Pair;

TEST(UiTexts, TimesAreShortAndHaveTwoDigitsWhereTheyCount) {
    // Time below zero counts as none. 90061 is one day of 86400 seconds and 3661 more, which are 1
    // hour, 1 minute and 1 second.
    const std::pair<int, const char*> cases[] = {
        {-5, "00:00"},     {0, "00:00"},          {59, "00:59"},          {75, "01:15"},
        {3661, "1:01:01"}, {90061, "1d 1:01:01"}, {86400, "1d 00:00:00"},
    };
    for (const auto& [seconds, text] : cases) EXPECT_EQ(UITextHelp::GetTimeShowFromSec(seconds), text);
}

TEST(UiTexts, WaitsAreToldInTheUnitsThatMatter) {
    // The coarse form has no days, so 90061 seconds stay 25 hours, while the fine one splits off
    // the day.
    const std::tuple<int, const char*, const char*> cases[] = {
        {-5, "0分", "0分0秒"},
        {75, "1分", "1分15秒"},
        {3661, "1时1分", "1时1分1秒"},
        {90061, "25时1分", "1天1时1分1秒"},
    };
    for (const auto& [seconds, coarse, fine] : cases) {
        EXPECT_EQ(UITextHelp::GetFurtureTimeOnlyHourAndMin(seconds), coarse);
        EXPECT_EQ(UITextHelp::GetTimeNoSecond(seconds), fine);
    }
    // The whole day is dropped here: 90061 - 86400 = 3661.
    EXPECT_EQ(UITextHelp::GetFurtureTime(90061), "01:01:01");
    // A letter of 2040, as 32 bits keep its date.
    EXPECT_THAT(UITextHelp::GetDateText(static_cast<int32_t>(2224000000)), testing::StartsWith("2040年"));
}

TEST(UiTexts, ChineseCharactersAreAsWideAsTwo) {
    // The question mark counts two as well: 2 + 2 + 1 + 2 = 7.
    EXPECT_EQ(UIToolsHelper::GetStrLength("阿木a?"), 7);
    EXPECT_EQ(UIToolsHelper::GetStrLength(""), 0);
    // A character that fits only in half is left out: at width 3 the second one would need 4.
    const std::pair<int, const char*> cuts[] = {{5, "阿木"}, {4, "阿木"}, {3, "阿"}, {1, ""}};
    for (const auto& [width, text] : cuts) EXPECT_EQ(UIToolsHelper::SubString("阿木", width), text);
    // An accented letter takes two bytes in UTF-8 but one column, so both characters fit into 3.
    EXPECT_EQ(UIToolsHelper::SubString("é阿", 3), "é阿");
}

TEST(UiTexts, StatsHaveTheirWords) {
    EXPECT_EQ(UITextHelp::GetPropTypeText(1), "生命");
    EXPECT_EQ(UITextHelp::GetPropTypeText(2), "攻击");
    EXPECT_EQ(UITextHelp::GetPropTypeText(28), "技巧");
    // An unknown number falls back to the word of number 1.
    EXPECT_EQ(UITextHelp::GetPropTypeText(99), "生命");
    EXPECT_EQ(UIShowHelp::GetPercentTu(21), "");
    EXPECT_EQ(UIShowHelp::GetPercentTu(8), "%");
    EXPECT_EQ(UIShowHelp::getnandutext(3), "史诗级");
    EXPECT_EQ(UIShowHelp::GetStatsChinese(29), "其它");
    // The expectations below take their words from these rows, so the table must be loaded first.
    config::LoadInto(ConfigManager::Instance().languageDataDict)
        .load(R"([{"Keyid":"ShenJi","Zhcn":"神级"},{"Keyid":"WuQi","Zhcn":"武器"},{"Keyid":"HusongFight","Zhcn":"护送"},
                  {"Keyid":"TroopsDef","Zhcn":"部队防御"}])");
    EXPECT_EQ(UIShowHelp::GetEquipTypeChinese(6, 3), "神级武器");
    EXPECT_EQ(UIShowHelp::GetEquipTypeChinese(7, 3), "武器");
    EXPECT_EQ(UIShowHelp::GetFightNameChinese(55), "护送");
    EXPECT_EQ(UIShowHelp::GetStatsChinese(24), "部队防御");
}

TEST(UiTexts, SmallHelpersOfNumbers) {
    // The helpers return a position, not the value, and the first one where several are equal.
    EXPECT_EQ(UIToolsHelper::GetMaxValueList({-1, 5, 2, 5}), 1u);
    EXPECT_EQ(UIToolsHelper::GetMaxValueList({-3, -1}), 0u);
    EXPECT_EQ(UIToolsHelper::GetMinValueList({4, 1, 1}), 1u);
    EXPECT_THROW(UIToolsHelper::GetMinValueList({}), std::out_of_range);
    // The whole number must fit into 32 bits: 2147483648 is one too many.
    for (const auto& [text, whole] :
         {std::pair("12", true), {"-2147483648", true}, {"2147483648", false}, {"1.5", false}})
        EXPECT_EQ(UIToolsHelper::IsInteger(text), whole) << text;
}

TEST(UiTexts, LargeNumbersCountInTenThousands) {
    EXPECT_EQ(UIToolsHelper::GetLargeNumberOf(9'999'999), "9999999");
    // 1234.5678 ten-thousands are cut, not rounded to 1235.
    EXPECT_EQ(UIToolsHelper::GetLargeNumberOf(12'345'678), "1234w");
}

TEST(UiTexts, StarsAndCostsAreReadFromTheirTexts) {
    // The first star is the highest of three bits: 5 is 101 and 4 is 100. 8 needs a fourth bit and
    // counts as no stars, just as a part other than 0 or 1 makes EncodeStarNum return 0.
    EXPECT_THAT(SplitUtil::DecodeStarNum(5), ElementsAre(true, false, true));
    EXPECT_THAT(SplitUtil::DecodeStarNum(4), ElementsAre(true, false, false));
    EXPECT_THAT(SplitUtil::DecodeStarNum(8), ElementsAre(false, false, false));
    EXPECT_EQ(SplitUtil::EncodeStarNum(1, 0, 1), 5);
    EXPECT_EQ(SplitUtil::EncodeStarNum(1, 2, 1), 0);
    EXPECT_EQ(SplitUtil::EncodeStarNum(1, 0, -1), 0);
    // "0" stands for an empty list. Otherwise order and repeated ids are kept, so the result can't
    // be a map.
    EXPECT_THAT(SplitUtil::Get("0"), IsEmpty());
    EXPECT_THAT(SplitUtil::Get("101:5|102:7|101:1"), ElementsAre(Pair(101, 5), Pair(102, 7), Pair(101, 1)));
    EXPECT_THAT(SplitUtil::Get2("1:101:5"), ElementsAre(Pair(101, 5)));
}

TEST(CommonUtil, DrawsEachNumberAtMostOnce) {
    // The upper limit is excluded and the numbers come sorted, so drawing all five has one
    // possible result.
    EXPECT_THAT(CommonUtil::GetRandomNums(0, 5, 5), ElementsAre(0, 1, 2, 3, 4));
    EXPECT_THAT(CommonUtil::GetRandomNums(5, 5, 1), IsEmpty());
    std::set<int> ever;
    // A given number is missed by one draw with a chance of 2 in 5, so missing it 200 times is
    // practically impossible and the test is stable.
    for (int i = 0; i < 200; ++i) {
        const auto drawn = CommonUtil::GetRandomNums(3, 8, 3);
        EXPECT_EQ(std::set(drawn.begin(), drawn.end()).size(), 3u);
        ever.insert(drawn.begin(), drawn.end());
    }
    EXPECT_THAT(ever, ElementsAre(3, 4, 5, 6, 7));
}
