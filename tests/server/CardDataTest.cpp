/*
 * Gives a king and the card box the same experience and checks that both rise and stop at the same
 * values.
 */
#include "server/cards/CardData.h"
#include "tests/server/ServerTest.h"

using namespace EModel;

TEST_F(ServerTest, KingsAndTheCardBoxGainALevelAtATimeAndStayFullAtTheLast) {
    Load({{"KingLv", R"([{"Lv":0,"Exp":100},{"Lv":1,"Exp":200}])"},
          {"GachaPool", R"([{"Id":1,"Type":1,"Level":1,"Exp":100},{"Id":2,"Type":1,"Level":2,"Exp":200}])"}});
    PlayerBaseInfo account;
    account.ZodiRuvuData = ZodiRuvuData{.BoxLevel = 1, .KingDatas = {{.KingType = 3}}, .CurKingType = 3};
    const auto expect = [&](int32_t levels, int32_t exp) {
        EXPECT_EQ(FindKingData(account, 3)->KingLevel, levels);
        EXPECT_EQ(FindKingData(account, 3)->KingExp, exp);
        EXPECT_EQ(account.ZodiRuvuData->BoxLevel, 1 + levels);
        EXPECT_EQ(account.ZodiRuvuData->BoxExp, exp);
    };
    // 350 would cover both the 100 and the 200, yet one call gains one level and keeps the
    // remaining 250.
    for (auto add : {AddKingExp, AddBoxExp}) add(account, 350);
    expect(1, 250);
    // 250 and 10 would be 260, but the last level holds no more than its 200.
    for (auto add : {AddKingExp, AddBoxExp}) add(account, 10);
    expect(1, 200);
}
