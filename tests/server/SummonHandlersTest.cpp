/*
 * Tests drawing cards from three pools: what a draw brings, when the rare card is due, how the
 * chests' level changes that, and what is paid. The fixture's small tables put a single card into
 * each pool cell, so results are certain although drawing is random. Own adds tickets and
 * diamonds, Summon sends the request, and the tests then read the answer, the bag and the counters
 * kept in the account's card data.
 */
#include "config/rules/RareDraws.h"
#include "config/server/GameCofigComponent.h"
#include "server/cards/CardData.h"
#include "server/items/Bag.h"
#include "server/messages/Hero.h"
#include "tests/server/ServerTest.h"

using namespace EModel;

namespace {

constexpr int32_t ticket = 22;

class SummonHandlersTest : public ServerTest {
protected:
    SummonHandlersTest() {
        // In pool 1 the common card is 10101 and the rare one 10201, due at the fourth draw on
        // level 1 but at the sixtieth on level 2. Pool 2 names card 999, which CardShow lacks, so
        // that drawing from it fails.
        Load({
            {"Item", R"([{"ID":22,"Type":1,"Overlap":1},{"ID":10002,"Type":1,"Overlap":1}])"},
            {"configuration",
             R"([{"ID":4001,"Ids":3,"Ids1":"20","Ids2":"22"},{"ID":4002,"Ids":5,"Ids1":"50","Ids2":"22"},
                                  {"ID":4003,"Ids":2},{"ID":4005,"Ids1":"1","Ids2":"0"},{"ID":4008,"Ids1":"0","Ids2":"0"}])"},
            {"GachaPool",
             R"([{"Id":1,"Type":1,"Level":1,"Exp":1000,"Num":4,"Probability":"1:100","Pool1":"1:10101","Pool6":"2:10201"},
                              {"Id":2,"Type":2,"Level":1,"Exp":1000,"Num":4,"Probability":"1:100","Pool1":"1:999","Pool6":"1:999"},
                              {"Id":3,"Type":3,"Level":1,"Exp":1000,"Num":9,"Probability":"1:100","Pool1":"1:10101"},
                              {"Id":11,"Type":1,"Level":2,"Exp":1000,"Num":60,"Probability":"1:100","Pool1":"1:10101","Pool6":"2:10201"},
                              {"Id":12,"Type":2,"Level":2,"Exp":1000,"Num":30}])"},
            {"CardShow", R"([{"BuildId":10101,"Synthesis":"10002:20"},{"BuildId":10201,"Synthesis":"12:7"}])"},
        });
    }

    void Own(int32_t tickets, int32_t diamonds) {
        Edit([&](PlayerRecords& player) { Grant(player, {{ticket, tickets}, {Currency::Diamonds, diamonds}}); });
    }
    G2C_CallHero Summon(int32_t box, int32_t count, int32_t free = 0) {
        return Ask(C2G_CallHero{.TypeId = box, .CallNum = count, .IsFree = free});
    }
};

}  // namespace

TEST_F(SummonHandlersTest, EveryFourthDrawIsRareAndKnownCardsBecomeItems) {
    Own(10, 0);
    const auto answer = Summon(1, 5);
    ASSERT_EQ(answer.Items.size(), 5u);
    EXPECT_EQ(answer.Items[0].ItemType, 1);
    EXPECT_EQ(answer.Items[1].ItemType, 2);
    EXPECT_EQ(answer.Items[1].ItemId, 10002);
    EXPECT_EQ(answer.Items[1].ItemNum, 20);
    EXPECT_EQ(answer.Items[3].CardId, 10201);
    // The fourth draw set the counter back to 0 and the fifth made it 1.
    EXPECT_EQ(answer.Data->BoxCallCount1, 1);
    EXPECT_EQ(answer.Data->BoxExp, 15);
    EXPECT_EQ(Records().Get<PlayerHeroInfo>().HeroList.size(), 2u);
    // Draws 2, 3 and 5 repeat card 10101, and each turns into 20 of item 10002, as its Synthesis
    // cell says.
    EXPECT_EQ(Owned(10002), 60);
    EXPECT_EQ(Owned(ticket), 5);
    EXPECT_EQ(Account().CallTotalNums, (std::vector<int32_t>{5}));
}

TEST_F(SummonHandlersTest, AnOverdueRareCardComesWithTheNextDraw) {
    Own(1, 0);
    // 50 draws without a rare card are far beyond the 4 of the table. The next one must be rare
    // and clear the counter, not just lower it.
    EditAccount([](PlayerBaseInfo& account) { CardData(account).BoxCallCount1 = 50; });
    const auto answer = Summon(1, 1);
    EXPECT_EQ(answer.Items.at(0).CardId, 10201);
    EXPECT_EQ(answer.Data->BoxCallCount1, 0);
}

TEST_F(SummonHandlersTest, ThePromisedRareCardComesAlsoWhenTheChestsRiseMeanwhile) {
    Own(3, 0);
    EditAccount([](PlayerBaseInfo& account) {
        auto& data = CardData(account);
        // One draw short of level 2, which needs 1000.
        data.BoxExp = 999;
        data.BoxCallCount1 = 1;
        data.BoxCallCount2 = 20;  // most of them from the limited pool
    });
    // Reads the level anew at each call, so after the rise it measures against the rows of level
    // 2.
    const auto left = [&](int32_t box, int32_t drawsSinceRare) {
        const int32_t level = Account().ZodiRuvuData->BoxLevel;
        return config::DrawsUntilRare(*GameCofigComponent::Inst->GetGachaPoolData(box, level), drawsSinceRare);
    };
    EXPECT_EQ(left(1, 1), 3);
    EXPECT_EQ(left(2, 20), 1);
    const auto risen = Summon(1, 1).Data;
    ASSERT_EQ(risen->BoxLevel, 2);
    // Before the draw 3 were left, so 2 must be left after it, although level 2 asks for 60. The
    // counter therefore has to be moved when the level rises, and that of the other pool with it.
    EXPECT_EQ(left(1, risen->BoxCallCount1), 2);
    EXPECT_EQ(left(2, risen->BoxCallCount2), 1);
    EXPECT_EQ(Summon(1, 2).Items.at(1).CardId, 10201);
}

TEST_F(SummonHandlersTest, WhoDrawsThePromisedCardAsTheChestsRiseWaitsAsLongAsTheyAskNow) {
    Own(1, 0);
    EditAccount([](PlayerBaseInfo& account) {
        CardData(account).BoxExp = 999;
        // This draw is the fourth and so the rare one. As nothing is promised any more, the
        // counter starts at 0 and the 60 draws of level 2 apply in full.
        CardData(account).BoxCallCount1 = 3;
    });
    const G2C_CallHero answer = Summon(1, 1);
    EXPECT_EQ(answer.Items.at(0).CardId, 10201);
    EXPECT_EQ(answer.Data->BoxLevel, 2);
    EXPECT_EQ(answer.Data->BoxCallCount1, 0);
}

TEST_F(SummonHandlersTest, TicketsGoFirstAndDiamondsForThoseThatAreMissing) {
    // Seven tickets pay for seven of ten draws; the other three cost 20 diamonds each, so 59 are
    // one too few. The refusal must leave the tickets too.
    Own(7, 59);
    EXPECT_EQ(Summon(1, 10).Message, "钻石不足");
    EXPECT_EQ(Owned(ticket), 7);
    Own(0, 1);
    EXPECT_EQ(Summon(1, 10).Message, "");
    EXPECT_EQ(Owned(ticket), 0);
    EXPECT_EQ(Owned(Currency::Diamonds), 0);

    Own(1, 40);
    EXPECT_EQ(Summon(3, 2).Message, "") << "the limited pool takes no tickets";
    EXPECT_EQ(Owned(ticket), 1);
    EXPECT_EQ(Owned(Currency::Diamonds), 0);
    EXPECT_EQ(Summon(1, 1).Message, "");
    EXPECT_EQ(Owned(ticket), 0);
}

TEST_F(SummonHandlersTest, AdvertsGiveOneDrawForNothing) {
    // The player owns nothing here. Of the ten draws asked for one is given, and the advert's use
    // counts for all pools together.
    const auto answer = Summon(1, 10, 1);
    EXPECT_EQ(answer.CallNum, 1);
    EXPECT_EQ(answer.Items.size(), 1u);
    EXPECT_EQ(answer.Data->TotalAdCount, 1);
    for (int32_t box : {1, 2, 3}) EXPECT_EQ(Summon(box, 1, 1).Message, "次数不足") << box;
}

TEST_F(SummonHandlersTest, NothingIsPaidForDrawsThatFail) {
    Own(20, 100);
    // 1 to 10 draws are allowed at once.
    for (int32_t count : {0, -5, 11}) EXPECT_EQ(Summon(1, count).Message, "数量错误") << count;
    EXPECT_EQ(Summon(9, 1).Message, "配置不存在");
    // Pool 2 fails only when its card is looked up, and even then no ticket or diamond may be
    // gone.
    EXPECT_NE(Summon(2, 1).Error, 0);  // a card that there is not
    EXPECT_EQ(Owned(ticket), 20);
    EXPECT_EQ(Owned(Currency::Diamonds), 100);
}
