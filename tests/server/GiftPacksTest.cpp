/*
 * Checks that support gifts open at a stage, follow one another and last a week, and that welcome
 * packs pay each day once. The tests set the stage and the time through the account and then ask
 * for rewards.
 */
#include "server/messages/Recharge.h"
#include "server/shop/SupportGifts.h"
#include "tests/server/ServerTest.h"

using namespace EModel;

namespace {

constexpr int64_t week = 7 * 24 * 3600;

class GiftPacksTest : public ServerTest {
protected:
    GiftPacksTest() {
        // Pack 1 is free, gives 30 gold and leads to pack 2, which gives 500 gold for 200
        // diamonds.
        Load({{"Zlpack", R"([{"Id":1,"Type":3,"Nextpack":2,"Reward":"1:12:30","Money":"0"},
                             {"Id":2,"Type":2,"Nextpack":0,"Reward":"1:12:500","Money":"11:200"}])"}});
    }
    // The default stage 13 opens the gifts; with 12 they stay closed.
    void Pass(int64_t now, int32_t stage = 13) {
        EditAccount([&](PlayerBaseInfo& account) {
            account.PveMaxLevel = stage;
            PassSupportGifts(account, now);
        });
    }
    std::string Take(int32_t id) { return Ask(C2G_GetSupportGiftAward{.Id = id}).Message; }
};

}  // namespace

TEST_F(GiftPacksTest, OneAfterTheOtherAndEachOnce) {
    Pass(1000, 12);
    EXPECT_EQ(Take(1), "活动已结束");
    Pass(1000);
    EXPECT_EQ(Take(2), "尚未解锁");
    EXPECT_EQ(Take(1), "");
    EXPECT_EQ(Take(1), "已经售罄");
    EXPECT_EQ(Owned(Currency::Gold), 30);
    EXPECT_EQ(Take(2), "钻石不足");
    Edit([](PlayerRecords& player) { AddItem(player, Currency::Diamonds, 300); });
    EXPECT_EQ(Take(2), "");
    // Pack 2 has no successor, and once taken it answers as locked.
    EXPECT_EQ(Take(2), "尚未解锁");
    EXPECT_EQ(Owned(Currency::Gold), 530);
    EXPECT_EQ(Owned(Currency::Diamonds), 100);

    Pass(1000 + 2 * week);
    EXPECT_EQ(Take(1), "活动已结束");
}

TEST_F(GiftPacksTest, WelcomePacksPayOutEachDayOnce) {
    Load({{"Pay", R"([{"Id":11,"Type":7,"Openshow":1,"Association":"1","Reward1":"1:12:10","Reward2":"1:12:200",
                       "Reward3":"0"}])"}});
    const auto take = [&](std::vector<int32_t> days) {
        return Ask(C2G_GetPayFirstReward{.PayFirstType = 1, .PayFirstDay = std::move(days)});
    };
    EXPECT_EQ(take({1}).Message, "奖励已领取");
    // A 1 marks a day whose reward is waiting.
    EditAccount([](PlayerBaseInfo& account) { account.PayFirst1 = std::vector<int64_t>{1, 1, 1, 0}; });
    // A day named twice spoils the whole request and pays nothing, so day 1 can still be taken
    // below.
    EXPECT_EQ(take({1, 1}).Message, "奖励已领取");
    EXPECT_EQ(take({1, 2}).AwardStr, "1:12:10|1:12:200");
    EXPECT_EQ(take({1, 2}).Message, "奖励已领取");
    EXPECT_EQ(Owned(Currency::Gold), 210);
}

TEST_F(GiftPacksTest, LastsAWeekAlsoWhenTheClockWasWrong) {
    Pass(100 * week);
    Pass(10 * week);
    // The clock fell back by 90 weeks, yet no more than one week remains. 60 seconds before week
    // 11 this has shrunk to 60.
    EXPECT_EQ(Account().PaySupportGift[2], week);
    Pass(11 * week - 60);
    EXPECT_EQ(Account().PaySupportGift[2], 60);
    Pass(11 * week);
    EXPECT_EQ(Take(1), "活动已结束");
}
