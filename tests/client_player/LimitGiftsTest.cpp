/*
 * Checks that a limited gift announces itself once, and that a restart doesn't make it do so
 * again.
 */
#include "client/player/LimitGifts.h"
#include "tests/client_player/PlayerTest.h"

using namespace RQFramework;
using LimitGifts::Kind;

TEST_F(PlayerTest, AnOfferComesUpByItselfOnlyOnceAlsoAfterARestart) {
    NewPlayer();
    const auto offer = [] {
        // Only 31 can be offered, although it stands last: 33 has no time left, and 34 has
        // BuyState 1.
        Player().PlayerBaseData.LimitGift = std::vector<EModel::LimitGiftData>{
            {.GiftId = 33, .GiftType = 13, .LeftTime = 0},
            {.GiftId = 34, .GiftType = 13, .BuyState = 1, .LeftTime = 60},
            {.GiftId = 31, .GiftType = 8, .LeftTime = 60},
        };
    };
    EXPECT_FALSE(LimitGifts::Check(Kind::PlayerLevel));
    offer();
    EXPECT_FALSE(LimitGifts::Check(Kind::Energy));
    EXPECT_EQ(LimitGifts::Find(33), nullptr);
    EXPECT_TRUE(LimitGifts::Check(Kind::PlayerLevel));
    EXPECT_TRUE(Heard(UINotifEnum::OPEN_LIMIT_GIFT_PANEL));
    EXPECT_FALSE(LimitGifts::Check(Kind::PlayerLevel));
    Start();
    offer();
    EXPECT_FALSE(LimitGifts::Check(Kind::PlayerLevel));
    EXPECT_EQ(LimitGifts::First()->GiftId, 31);
    // 7380 seconds are 2 * 3600 + 3 * 60.
    EXPECT_EQ(LimitGifts::TimeLeft({.LeftTime = 7380}), "2时3分");
}
