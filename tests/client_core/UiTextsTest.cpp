#include <gmock/gmock.h>

#include <set>

#include "client/core/ui/CommonUtil.h"
#include "client/core/ui/SplitUtil.h"
#include "client/core/ui/UITextHelp.h"
#include "client/core/ui/UIToolsHelper.h"

using namespace RQFramework;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::Pair;

TEST(UiTexts, TimesAreShortAndHaveTwoDigitsWhereTheyCount) {
    const std::pair<int, const char*> cases[] = {
        {-5, "00:00"},     {0, "00:00"},          {59, "00:59"},          {75, "01:15"},
        {3661, "1:01:01"}, {90061, "1d 1:01:01"}, {86400, "1d 00:00:00"},
    };
    for (const auto& [seconds, text] : cases) EXPECT_EQ(UITextHelp::GetTimeShowFromSec(seconds), text);
}

TEST(UiTexts, LargeNumbersCountInTenThousands) {
    EXPECT_EQ(UIToolsHelper::GetLargeNumberOf(9'999'999), "9999999");
    EXPECT_EQ(UIToolsHelper::GetLargeNumberOf(12'345'678), "1234w");
}

TEST(UiTexts, StarsAndCostsAreReadFromTheirTexts) {
    EXPECT_THAT(SplitUtil::DecodeStarNum(5), ElementsAre(true, false, true));
    EXPECT_THAT(SplitUtil::DecodeStarNum(4), ElementsAre(true, false, false));
    EXPECT_THAT(SplitUtil::DecodeStarNum(8), ElementsAre(false, false, false));
    EXPECT_THAT(SplitUtil::Get("0"), IsEmpty());
    EXPECT_THAT(SplitUtil::Get("101:5|102:7|101:1"), ElementsAre(Pair(101, 5), Pair(102, 7), Pair(101, 1)));
    EXPECT_THAT(SplitUtil::Get2("1:101:5"), ElementsAre(Pair(101, 5)));
}

TEST(CommonUtil, DrawsEachNumberAtMostOnce) {
    EXPECT_THAT(CommonUtil::GetRandomNums(0, 5, 5), ElementsAre(0, 1, 2, 3, 4));
    EXPECT_THAT(CommonUtil::GetRandomNums(5, 5, 1), IsEmpty());
    std::set<int> ever;
    for (int i = 0; i < 200; ++i) {
        const auto drawn = CommonUtil::GetRandomNums(3, 8, 3);
        EXPECT_EQ(std::set(drawn.begin(), drawn.end()).size(), 3u);
        ever.insert(drawn.begin(), drawn.end());
    }
    EXPECT_THAT(ever, ElementsAre(3, 4, 5, 6, 7));
}
