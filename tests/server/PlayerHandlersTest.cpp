/*
 * Sends gold, diamond and energy requests through the session and checks the account in each
 * answer against the stored one and against the news for the client.
 */
#include "server/messages/Player.h"
#include "tests/server/ServerTest.h"

using namespace EModel;

TEST_F(ServerTest, EarnedGoldAndDiamondsAreLimitedAndShownAtOnce) {
    const auto answer = Ask(C2G_AddGoldOrGem{.GoldNum = 5000, .GemNum = 100});
    EXPECT_EQ(answer.PlayerBase->Money, 1500);
    EXPECT_EQ(answer.PlayerBase->Crystal, 20);
    // The refused amount leaves Money alone, so one more coin brings 1500 to 1501.
    EXPECT_NE(Ask(C2G_AddGoldOrGem{.GoldNum = -5}).Error, 0);
    EXPECT_EQ(Ask(C2G_AddGoldOrGem{.GoldNum = 1}).PlayerBase->Money, 1501);

    const auto told = session.TakeNews();
    ASSERT_TRUE(told.baseData);
    EXPECT_EQ(told.baseData->Crystal, 20);
    // Taking the news empties it.
    EXPECT_FALSE(session.TakeNews().baseData);
}

TEST_F(ServerTest, EnergyIsSpentOnlyWhenThereIsEnough) {
    EditAccount([](PlayerBaseInfo& account) { account.Energy = 10; });
    EXPECT_EQ(Ask(C2G_ChangeOtherHuoBi{.Energy = 4}).PlayerBase->Energy, 6);
    EXPECT_EQ(Ask(C2G_ChangeOtherHuoBi{.Energy = 7}).Message, "体力不足");
    EXPECT_NE(Ask(C2G_ChangeOtherHuoBi{.Energy = -7}).Error, 0);
    EXPECT_EQ(Account().Energy, 6);
}
