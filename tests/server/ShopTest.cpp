/*
 * Tests listing, refreshing and buying goods against a four-row shop table that the fixture loads
 * as JSON. A test prepares the player with Edit, sends requests through Ask, and compares the
 * answers with what Owned then finds. Table cells such as 12:100 hold an item and a count, here
 * 100 gold.
 */
#include "server/items/Bag.h"
#include "server/messages/Shop.h"
#include "server/shop/Shop.h"
#include "tests/server/ServerTest.h"

using namespace EModel;

namespace {

class ShopTest : public ServerTest {
protected:
    ShopTest() {
        // Row 1 can be bought three times, row 2 has no limit, row 3 is free once and then twice
        // more for adverts. Row 4 is drawn at each refresh: 5 to 9 pieces, as the 10 is excluded,
        // at 20 gold or 2 diamonds a piece.
        LoadShop(R"([
            {"Id":1,"ShopType":1,"Item":"10001","Num":"2","Money":"12:100","Limit":"1:3"},
            {"Id":2,"ShopType":1,"Item":"10001","Num":"1","Money":"12:10","Limit":"0"},
            {"Id":3,"ShopType":4,"Item":"10001","Num":"1","Money":"0","Limit":"1:2"},
            {"Id":4,"ShopType":3,"Item":"10001:20:2","Num":"5:10","Money":"0","Limit":"4:1"}])");
    }

    void LoadShop(std::string_view rows) {
        Load({{"Shop", rows},
              {"Item", R"([{"ID":10001,"Type":1,"Overlap":1}])"},
              {"configuration", R"([{"ID":4003,"Ids":8},{"ID":4005,"Ids1":"3","Ids2":"3"},
                                    {"ID":4008,"Ids1":"3","Ids2":"3"}])"}});
    }

    std::string Buy(int32_t id) { return Ask(C2G_ShopBuyItem{.ShopId = id}).Message; }
};

}  // namespace

TEST_F(ShopTest, SellsForThePriceAsOftenAsTheLimitAllows) {
    EXPECT_EQ(Buy(1), "货币不足");
    EXPECT_EQ(Buy(99), "物品配置不存在");
    Edit([](PlayerRecords& player) { AddItem(player, Currency::Gold, 1000); });
    for (int i = 0; i < 3; ++i) EXPECT_EQ(Buy(1), "");
    EXPECT_EQ(Buy(1), "次数不足");
    // 1000 gold less three times 100; the refused fourth purchase takes nothing.
    EXPECT_EQ(Owned(Currency::Gold), 700);
    EXPECT_EQ(Owned(10001), 6);
    for (int i = 0; i < 5; ++i) EXPECT_EQ(Buy(2), "");
}

TEST_F(ShopTest, FreeGoodsAreFollowedByThoseForAdverts) {
    for (int adverts : {0, 1, 2}) EXPECT_EQ(Ask(C2G_ShopBuyItem{.ShopId = 3}).TotalAdCount, adverts);
    EXPECT_EQ(Buy(3), "次数不足");
    EXPECT_EQ(Owned(10001), 3);
}

TEST_F(ShopTest, DrawnGoodsCostByThePieceAndStayUntilTheyChange) {
    // The draw is random, so it is repeated to meet both currencies and many counts.
    for (int i = 0; i < 50; ++i) {
        const PlayerShopItem entry = Ask(C2G_RefreshNormalShop()).PlayerShopList[3];
        EXPECT_GE(entry.RandomShopItemNum, 5);
        EXPECT_LE(entry.RandomShopItemNum, 9);
        const bool forGold = entry.RandomCostItemId == Currency::Gold;
        EXPECT_EQ(entry.RandomCostItemNum, entry.RandomShopItemNum * (forGold ? 20 : 2));
        // Asking for the list must not draw again.
        EXPECT_EQ(ToJson(Ask(C2G_GetShopItemList()).PlayerShopList[3]), ToJson(entry));
    }
    Edit([](PlayerRecords& player) {
        AddItem(player, Currency::Gold, 1000);
        AddItem(player, Currency::Diamonds, 1000);
    });
    EXPECT_EQ(Buy(4), "");
    EXPECT_EQ(Buy(4), "次数不足");
    // A refresh also gives back the single purchase that row 4 allows.
    Ask(C2G_RefreshNormalShop());
    EXPECT_EQ(Buy(4), "");
}

TEST_F(ShopTest, GivesWhatThePlayerSawOrNothing) {
    Edit([](PlayerRecords& player) { AddItem(player, Currency::Gold, 1000); });
    PlayerShopItem seen = Ask(C2G_GetShopItemList()).PlayerShopList[0];
    // The row costs 100, so an entry seen at 50 doesn't match the shelf and is refused before gold
    // is taken.
    seen.RandomCostItemNum = 50;
    EXPECT_EQ(Ask(C2G_ShopBuyItem{.ShopId = 1, .Seen = seen}).Message, "货架刚换过，请再看一眼");
    EXPECT_EQ(Owned(Currency::Gold), 1000);
    seen.RandomCostItemNum = 100;
    EXPECT_EQ(Ask(C2G_ShopBuyItem{.ShopId = 1, .Seen = seen}).Message, "");
}

TEST_F(ShopTest, FollowsTheTableAndRemembersWhatWasBought) {
    Edit([](PlayerRecords& player) { AddItem(player, Currency::Gold, 1000); });
    Buy(1);
    // Row 1 moves to second place and now costs 70. The purchase already made must follow its Id,
    // not its position.
    LoadShop(R"([{"Id":5,"ShopType":1,"Item":"10001","Num":"1","Money":"12:10","Limit":"0"},
                 {"Id":1,"ShopType":1,"Item":"10001","Num":"2","Money":"12:70","Limit":"1:3"}])");
    const auto goods = Ask(C2G_GetShopItemList()).PlayerShopList;
    ASSERT_EQ(goods.size(), 2u);
    EXPECT_EQ(goods[1].BuyCount, 1);
    EXPECT_EQ(goods[1].RandomCostItemNum, 70);
}
