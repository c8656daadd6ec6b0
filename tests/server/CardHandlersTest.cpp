/*
 * Sends requests about kings, decks and cards to the server and checks both the answers and what
 * is saved. The fixture sets up small tables and one player, and each request works on the records
 * that the one before it left.
 */
#include "server/cards/CardData.h"
#include "server/items/Bag.h"
#include "server/messages/King.h"
#include "tests/server/ServerTest.h"

using namespace EModel;

namespace {

constexpr int32_t card = 10101;

class CardHandlersTest : public ServerTest {
protected:
    CardHandlersTest() {
        Load({
            {"King", R"([{"Id":1,"Type":1,"Card1":"1|2|3|4|5|6|7|8|9"},{"Id":2,"Type":2,"Unlock":15,"Card1":"1|2"}])"},
            {"CardLevel", R"([{"Id":1,"CardId":10101,"Level":1,"NextLevel":2,"Common":"12:40"},
                              {"Id":2,"CardId":10101,"Level":2,"NextLevel":0,"Common":"0"}])"},
            {"configuration",
             R"([{"ID":4003,"Ids":2},{"ID":4005,"Ids1":"0","Ids2":"0"},{"ID":4008,"Ids1":"0","Ids2":"0"}])"},
        });
        Edit([](PlayerRecords& player) {
            auto& account = player.Change<PlayerBaseInfo>();
            // Stage 15 is still too low for king 2 with Unlock 15; the first test gets him with
            // 16.
            account.PveMaxLevel = 15;
            account.Money = 50;
            CardData(account);
            // A card counts as owned through its entry in HeroList, which is why card + 1 is
            // refused.
            player.Change<PlayerHeroInfo>().HeroList = {{.HeroLv = 1, .HeroId = card}};
        });
    }
};

}  // namespace

TEST_F(CardHandlersTest, KingsWaitForTheirStage) {
    EXPECT_NE(Ask(C2G_ChangeKingType{.KingType = 2}).Message, "");
    EXPECT_NE(Ask(C2G_ChangeKingType{.KingType = 3}).Message, "");
    EXPECT_EQ(Account().ZodiRuvuData->CurKingType, 1);
    EditAccount([](PlayerBaseInfo& account) { account.PveMaxLevel = 16; });
    EXPECT_EQ(Ask(C2G_ChangeKingType{.KingType = 2}).KingType, 2);
    EXPECT_EQ(Account().ZodiRuvuData->CurKingType, 2);
}

TEST_F(CardHandlersTest, DecksTakeOwnedCardsInNineSlots) {
    const auto put = [&](int32_t king, int32_t id, int32_t place) {
        return Ask(C2G_ChangeCardGroup{.KingType = king, .CardId = id, .Index = place});
    };
    // Places count from 0, so 8 is the last of the nine and loses its former card.
    EXPECT_EQ(put(1, card, 8).Data->CardGroup, (std::vector<int32_t>{1, 2, 3, 4, 5, 6, 7, 8, card}));
    EXPECT_EQ(put(1, card, 9).Message, "数据错误");
    EXPECT_EQ(put(1, card, -1).Message, "数据错误");
    EXPECT_EQ(put(1, card + 1, 0).Message, "数据错误");
    // King 2 is not yet unlocked at stage 15, and king 3 has no row.
    EXPECT_EQ(put(2, card, 0).Message, "数据错误");
    EXPECT_EQ(put(3, card, 0).Message, "数据错误");
}

TEST_F(CardHandlersTest, CardsRiseUpToTheirLastLevel) {
    EXPECT_EQ(Ask(C2G_LvlupCard{.CardId = card}).Lvl, 2);
    EXPECT_EQ(Ask(C2G_LvlupCard{.CardId = card}).Message, "数据错误");
    // Only the rise that succeeded was paid: 50 less 40.
    EXPECT_EQ(Account().Money, 10);
}
