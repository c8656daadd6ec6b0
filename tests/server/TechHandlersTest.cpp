/*
 * Tests three kinds of techs: those bought with tech points, those of soldiers bought with gold,
 * and those of cards with their milestones. The fixture loads tables small enough to follow each
 * price and condition by hand. Most tests set the account directly, raise techs by request and
 * then check the points or gold that remain. Levels are bounded by the tables and prices taken
 * from them, whatever the client sends.
 */
#include "server/cards/CardData.h"
#include "server/items/Bag.h"
#include "server/messages/Tech.h"
#include "server/techs/TechHandlers.h"
#include "tests/server/ServerTest.h"

using namespace EModel;

namespace {

class TechHandlersTest : public ServerTest {
protected:
    TechHandlersTest() {
        // Tech 1 costs 1 and then 3 points, tech 2 costs 5 and needs tech 1. Rewards of 999 stand
        // at milestones that must not be paid, so a wrong one shows up at once.
        Load({
            {"Science", R"([{"Id":1,"Unlock":"0","Lvupconsume":"1:3"},{"Id":2,"Unlock":"1","Lvupconsume":"5"}])"},
            {"SoldierBase", R"([{"ID":1,"AddID":10001,"Unlock":"0"},{"ID":2,"AddID":10002,"Unlock":"10001:2"}])"},
            {"SoldierAdd", R"([{"ID":1,"ID1":1,"Type1":10001,"Lv":0,"Cost":"12:10","Unlock":"0"},
                               {"ID":2,"ID1":1,"Type1":10001,"Lv":1,"Cost":"12:10","Unlock":"0"},
                               {"ID":3,"ID1":1,"Type1":10001,"Lv":2,"Cost":""},
                               {"ID":4,"ID1":4,"Type1":10001,"Lv":0,"Cost":"12:1","Unlock":"1:1:1|2:10001:1"},
                               {"ID":5,"ID1":5,"Type1":10002,"Lv":0,"Cost":"12:1"}])"},
            {"Nktechnology", R"([{"Id":1,"type":1,"level":3,"common":"12:5","unlock":6},{"Id":2,"type":1,"level":4},
                                 {"Id":3,"type":2,"level":2}])"},
            {"Nktechnologyreward", R"([{"Id":1,"Level":2,"Reward":"1:12:999"},{"Id":2,"Level":3,"Reward":"1:12:10"},
                                       {"Id":3,"Level":4,"Reward":"0"},{"Id":4,"Level":5,"Reward":"1:11:7"},
                                       {"Id":5,"Level":6,"Reward":"1:12:999"}])"},
            {"configuration",
             R"([{"ID":4003,"Ids":2},{"ID":4005,"Ids1":"0","Ids2":"0"},{"ID":4008,"Ids1":"0","Ids2":"0"}])"},
        });
    }
};

}  // namespace

TEST_F(TechHandlersTest, TechPointsAreCountedByTheServer) {
    EditAccount([](PlayerBaseInfo& account) { account.PlayerTech = 8; });
    const auto raise = [&](int32_t tech) {
        // The level and the points in the request are made up and must be ignored.
        return Ask(C2G_PlayerTechUpLv{.TechId = tech, .TechLv = 99, .TechPoints = 1000});
    };
    EXPECT_EQ(raise(1).TechPoints, 7);
    // Tech 1 stands at level 1 of 2, which isn't enough; tech 2 wants it at its last level.
    EXPECT_EQ(raise(2).Message, "前置条件未满足");
    EXPECT_EQ(raise(1).TechLv, 2);
    EXPECT_EQ(raise(1).Message, "已满级");
    // 8 less 1 and 3 leaves 4 points, and tech 2 costs 5. The condition itself is met by now.
    EXPECT_EQ(raise(2).Message, "科技点不足");
    EXPECT_EQ(Ask(C2G_GetPlayerTechData()).PlayerTechList.size(), 1u);

    // One that the tables don't know any more keeps none of the others.
    Edit([](PlayerRecords& player) { player.Change<PlayerTechInfo>().TechList.push_back({.TechId = 9, .TechLv = 1}); });
    // The 4 points left and the 4 spent make 8 again. The unknown tech 9 gives nothing back, and a
    // second reset adds nothing.
    EXPECT_EQ(Ask(C2G_PlayerTechReset{.TechPoints = 1000}).TechPoints, 8);
    EXPECT_EQ(Ask(C2G_PlayerTechReset()).TechPoints, 8);
    EXPECT_EQ(Account().PlayerTech, 8);
    EXPECT_TRUE(Ask(C2G_GetPlayerTechData()).PlayerTechList.empty());
}

TEST_F(TechHandlersTest, LevelsThatThereWereInAnEarlierVersionArePaidBack) {
    Edit([](PlayerRecords& player) {
        player.Change<PlayerBaseInfo>().PlayerTech = 1;
        // Tech 2 has one level in the table but three in this save.
        player.Change<PlayerTechInfo>().TechList = {{.TechId = 1, .TechLv = 1}, {.TechId = 2, .TechLv = 3}};
        MendTechs(player);
    });
    // Levels 2 and 3 of tech 2 are gone. Beyond the last price, 5, each level counts one more, so
    // 6 and 7 come back on top of the 1 point he had.
    EXPECT_EQ(Account().PlayerTech, 1 + 6 + 7);
    const auto techs = Ask(C2G_GetPlayerTechData()).PlayerTechList;
    EXPECT_EQ(techs.at(0).TechLv, 1);
    EXPECT_EQ(techs.at(1).TechLv, 1);
}

TEST_F(TechHandlersTest, SoldierTechsOpenOneAfterAnother) {
    EditAccount([](PlayerBaseInfo& account) { account.Money = 25; });
    const auto raise = [&](int32_t tech) { return Ask(C2G_PlayerSoldierTechUpLv{.SoldierTechId = tech}).Message; };
    // Tech 4 first needs a level of tech 1.
    EXPECT_EQ(raise(4), "条件不足");
    EXPECT_EQ(raise(1), "");
    // Tech 5 belongs to soldier 10002, who opens at two levels among the techs of soldier 10001.
    // Tech 1 has given one, and tech 4 gives the second.
    EXPECT_EQ(raise(5), "条件不足");
    EXPECT_EQ(raise(4), "");
    EXPECT_EQ(raise(5), "");
    EXPECT_EQ(raise(1), "");
    EXPECT_EQ(raise(1), "等级已满");
    // An Id without a row gets the same answer as a tech at its last level.
    EXPECT_EQ(raise(9), "等级已满");
    // 25 less 10, 1, 1 and 10.
    EXPECT_EQ(Account().Money, 3);
    EXPECT_EQ(Ask(C2G_GetPlayerSoldierTechData()).PlayerSoldierTechList.at(0).TechLv, 2);
}

TEST_F(TechHandlersTest, CardTechsNeedTheOthersToKeepUp) {
    const auto learn = [&](std::vector<int32_t> levels) {
        EditAccount([&](PlayerBaseInfo& account) {
            account.Money = 5;
            CardData(account).TechLvs = levels;
        });
    };
    // The levels add up to 5, while the next step of type 1 asks for 6 in all. With 3, 2 and 1
    // below, it is allowed.
    learn({3, 2, 0});
    EXPECT_EQ(Ask(C2G_TechLvlup{.Type = 1}).Message, "等级不足");
    // The row for type 2 at level 2 names no price, which marks the last level.
    EXPECT_EQ(Ask(C2G_TechLvlup{.Type = 2}).Message, "等级已满");
    EXPECT_EQ(Ask(C2G_TechLvlup{.Type = 4}).Message, "数据错误");
    EXPECT_EQ(Ask(C2G_TechLvlup{.Type = 0}).Message, "数据错误");
    learn({3, 2, 1});
    EXPECT_EQ(Ask(C2G_TechLvlup{.Type = 1}).TechLvs, (std::vector<int32_t>{4, 2, 1}));
    EXPECT_EQ(Account().Money, 0);
}

TEST_F(TechHandlersTest, ASaveWithoutCardTechsIsCompleted) {
    // An empty list must be filled up before it is read, and then counts as level 0 with nothing
    // to claim.
    EditAccount([](PlayerBaseInfo& account) { CardData(account).TechLvs.clear(); });
    const auto answer = Ask(C2G_TechGetAward());
    EXPECT_EQ(answer.Message, "");
    EXPECT_EQ(answer.TechGetAwardLvl, 0);
}

TEST_F(TechHandlersTest, MilestonesAreClaimedOnce) {
    EditAccount([](PlayerBaseInfo& account) {
        // The levels add up to 5, and milestones up to 2 were claimed before. So 3, 4 and 5 are
        // due, where 4 has the reward "0" and adds nothing to the text.
        CardData(account).TechLvs = {3, 2, 0};
        CardData(account).TechGetAwardLvl = 2;
    });
    const auto first = Ask(C2G_TechGetAward());
    EXPECT_EQ(first.TechGetAwardLvl, 5);
    EXPECT_EQ(first.AwardStr, "1:12:10|1:11:7");
    const auto second = Ask(C2G_TechGetAward());
    EXPECT_EQ(second.TechGetAwardLvl, 5);
    EXPECT_EQ(second.AwardStr, "");
    EXPECT_EQ(Account().Money, 10);
}
