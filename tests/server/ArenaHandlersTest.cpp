/*
 * An attempt costs 50 diamonds by the configuration: of 99 the first leaves 49, and the second is
 * refused without taking any of them.
 */
#include "server/messages/Arena.h"
#include "tests/server/ServerTest.h"

using namespace EModel;

TEST_F(ServerTest, ArenaAttemptsCostDiamonds) {
    Load({{"configuration", R"([{"ID":1126,"Ids1":"50"}])"}});
    EditAccount([](PlayerBaseInfo& account) { account.Crystal = 99; });
    EXPECT_EQ(Ask(C2G_BuyArenaCount()).ArenaCount, 1);
    EXPECT_EQ(Ask(C2G_BuyArenaCount()).Message, "钻石不足");
    EXPECT_EQ(Account().Crystal, 49);
    EXPECT_EQ(session.TakeNews().baseData->ArenaBuyCount, 1);
}
