/*
 * Sends requests that open packs, sell things and improve equipment, and checks the awards, the
 * prices and what is left. The fixture gives a player of level 2 five packs of each sort and two
 * swords. Requests name a stack or piece by its own Id, which UniqueId looks up by kind, and the
 * helpers Use and Sell wrap the two longest requests. Several tests send values that the server
 * must refuse or ignore, such as negative counts or a wished level.
 */
#include "server/items/Bag.h"
#include "server/messages/Item.h"
#include "tests/server/ServerTest.h"

using namespace EModel;

namespace {

constexpr int32_t pack = 11001, choice = 11002, lottery = 11003, boxes = 11005, wood = 10001, sword = 60001;
constexpr int32_t essence = 10201;

class ItemHandlersTest : public ServerTest {
protected:
    ItemHandlersTest() {
        Load({
            {"Item",
             R"([{"ID":10001,"Type":1,"Overlap":1,"Quality":3,"Effect":"4"},{"ID":10201,"Type":1,"Overlap":1,"Effect":"0"},
                 {"ID":60001,"Type":2,"Quality":2,"Usedlv":1,"Type2":3},
                 {"ID":11001,"Type":1,"Overlap":1,"Used":1,"Ids":"10001:2|12:100"},
                 {"ID":11002,"Type":1,"Overlap":1,"Used":3,"Usedlv":2,"Ids":"1:10001:5|1:12:70"},
                 {"ID":11003,"Type":1,"Overlap":1,"Used":2,"Ids":"1:10001:4:10"},
                 {"ID":11005,"Type":1,"Overlap":1,"Used":4,"Ids":"1:12:5#1:10001:6#10"}])"},
            {"configuration", R"([{"ID":2001,"Ids1":"1:1|2:1|3:1|4:1"}])"},
            {"EquipEnchant",
             R"([{"id":1,"Enchantid":5,"Enchanttype":1,"Attnum":"1:1","Consume":"12:10","Econsume":"10001:1"}])"},
            {"EquipNewRand", R"([{"Randid":1,"Equiptype":3,"Type":31,"Qzhong":1,"Attinterval1":"7:7"}])"},
            {"EquipAdd", R"([{"ID":1,"Quality":2,"Type":3,"TypeHero":0,"Coldcast":20}])"},
            {"EquipLv", R"([{"ID":1,"Lv":1,"LvMax":3,"Quality":2,"Exp":10,"StarCast":"10001:2"},
                            {"ID":2,"Lv":2,"LvMax":3,"Quality":2,"Exp":20,"StarCast":"10001:2"},
                            {"ID":3,"Lv":3,"LvMax":3,"Quality":2,"Exp":30,"StarCast":"10001:2"}])"},
        });
        Edit([](PlayerRecords& player) {
            player.Change<PlayerBaseInfo>().PlayerLevel = 2;
            Grant(player, {{pack, 5}, {choice, 5}, {lottery, 5}, {boxes, 5}, {sword, 2}});
        });
    }

    int64_t UniqueId(int32_t item) {
        // The records need a name here, because the pointer that is found leads into them and must
        // not outlive them.
        auto player = Records();
        return FindItemOfKind(player, item)->Id;
    }
    G2C_UseItem Use(int32_t item, int32_t count, std::vector<NormalItem> picks = {}) {
        return Ask(C2G_UseItem{.ItemId = UniqueId(item), .ItemNum = count, .SelectItems = std::move(picks)});
    }
    std::string Sell(std::vector<NormalItem> items) {
        return Ask(C2G_DecomposeItem{.Items = std::move(items)}).Message;
    }
};

}  // namespace

TEST_F(ItemHandlersTest, PacksGiveWhatTheyHold) {
    // Three packs of 2 wood and 100 gold each are added up into one award.
    EXPECT_EQ(Use(pack, 3).AwardStr, "1:10001:6|1:12:300");
    EXPECT_EQ(Owned(pack), 2);
    EXPECT_EQ(Owned(wood), 6);
    EXPECT_EQ(Owned(Currency::Gold), 300);
    EXPECT_EQ(Use(lottery, 2).AwardStr, "1:10001:8");
    EXPECT_EQ(Use(boxes, 2).AwardStr, "1:12:10|1:10001:12");
    // Only two packs are left, and the request for three opens none of them.
    EXPECT_EQ(Use(pack, 3).Message, "物品不存在");
    Edit([](PlayerRecords& player) { AddItem(player, pack, 20000); });
    // A large number opened at once still gives one entry for each good: 20000 times 2 and 20000
    // times 100.
    EXPECT_EQ(Use(pack, 20000).AwardStr, "1:10001:40000|1:12:2000000");
    EXPECT_EQ(Use(pack, -1).Message, "数量错误");
    EXPECT_EQ(Use(wood, 1).Message, "物品配置不存在");
    EXPECT_EQ(Owned(pack), 2);
}

TEST_F(ItemHandlersTest, AChoiceIsMadeAmongThePacksOwnGoods) {
    // The same good may be picked twice. The picks 1, 1 and 1 match the three packs: 2 times 5
    // wood and once 70 gold.
    EXPECT_EQ(Use(choice, 3, {{wood, 1}, {Currency::Gold, 1}, {wood, 1}}).AwardStr, "1:10001:10|1:12:70");
    // For two packs: no pick, too few, too many, a good the pack does not hold, and a negative
    // pick that brings the sum to 2 all the same.
    const std::vector<NormalItem> wrong[] = {
        {}, {{wood, 1}}, {{wood, 3}}, {{Currency::Diamonds, 2}}, {{wood, 3}, {Currency::Gold, -1}}};
    for (const auto& picks : wrong) EXPECT_NE(Use(choice, 2, picks).Message, "");
    EXPECT_EQ(Owned(choice), 2);

    // The pack asks for level 2, so one level less is refused.
    EditAccount([](PlayerBaseInfo& account) { account.PlayerLevel = 1; });
    EXPECT_EQ(Use(choice, 1, {{wood, 1}}).Message, "等级不足");
}

TEST_F(ItemHandlersTest, ThingsAreSoldOnceAndNotFromAHerosHands) {
    // Provides the 2 wood to sell, and also the 100 gold from which the sums below start.
    Use(pack, 1);
    const int64_t stack = UniqueId(wood), piece = UniqueId(sword);
    // Counts for the same stack are added up: 2 and 1 are more than the 2 there are, though each
    // alone would pass.
    EXPECT_NE(Sell({{stack, 2}, {stack, 1}}), "");
    EXPECT_NE(Sell({{stack, -1}}), "");
    EXPECT_EQ(Owned(Currency::Gold), 100);
    EXPECT_EQ(Sell({{stack, 1}, {stack, 1}}), "");
    EXPECT_EQ(Owned(Currency::Gold), 400);

    Ask(C2G_EquipLock{.EquipId = piece});
    EXPECT_EQ(Sell({{piece, 1}}), "装备已锁定，无法分解");
    // The same request locks and unlocks, so the second one opens the piece again and the next
    // refusal comes from the hero alone.
    Ask(C2G_EquipLock{.EquipId = piece});
    Edit([&](PlayerRecords& player) { player.Change<PlayerHeroInfo>().HeroList = {{.EquipList = {0, piece}}}; });
    EXPECT_EQ(Sell({{piece, 1}}), "已穿戴，无法分解");
    Edit([&](PlayerRecords& player) { player.Change<PlayerHeroInfo>().HeroList.clear(); });
    EXPECT_EQ(Sell({{piece, 1}}), "");
    EXPECT_EQ(Owned(Currency::Gold), 500);
    EXPECT_EQ(Owned(essence), 2);
}

TEST_F(ItemHandlersTest, ASecondEnchantmentWaitsForTheChoice) {
    const int64_t piece = UniqueId(sword);
    const auto choose = [&](int32_t option) { return Ask(C2G_EquipEncOpt{.EquipId = piece, .EncOptType = option}); };
    // The player has neither gold nor wood before he opens a pack.
    EXPECT_EQ(Ask(C2G_EquipEnc{.EquipId = piece, .EncType = 1}).Message, "物品不足");
    Use(pack, 1);
    // One row and the interval 7:7 leave the draw a single outcome, so the whole text can be
    // compared.
    const std::string enchantment = "5:31:7:7;";
    const auto first = Ask(C2G_EquipEnc{.EquipId = piece, .EncType = 1});
    EXPECT_EQ(first.EncInfo, enchantment);
    EXPECT_EQ(first.EncTempInfo, "");
    EXPECT_EQ(choose(1).EncInfo, enchantment);

    // A weaker enchantment is put in by hand, since otherwise the old and the new one would look
    // the same.
    Edit([&](PlayerRecords& player) { FindItem(player, piece)->Equip->EncInfo = "5:31:1:7;"; });
    // The piece already has one, so the new one waits in EncTempInfo until the choice.
    EXPECT_EQ(Ask(C2G_EquipEnc{.EquipId = piece, .EncType = 1, .LockType = 1}).EncTempInfo, enchantment);
    // Two enchantments at 10 gold leave 80 of 100, and the wood was taken once.
    EXPECT_EQ(Owned(Currency::Gold), 80);
    EXPECT_EQ(Owned(wood), 1);
    EXPECT_EQ(choose(1).EncInfo, enchantment);
    // Nothing is waiting any more, and asking again leaves the enchantment as it is.
    EXPECT_EQ(choose(1).EncInfo, enchantment);
}

TEST_F(ItemHandlersTest, EquipmentRisesByTheTablesNotByTheRequest) {
    Edit([](PlayerRecords& player) { Grant(player, {{wood, 9}, {essence, 9}}); });
    const int64_t piece = UniqueId(sword);
    const auto rise = [&](int32_t material, int32_t count) {
        // The wished level 99 must have no influence on the result.
        return Ask(C2G_EquipLvlup{.EquipId = piece, .CostItemId = material, .CostItemNum = count, .ResultLvl = 99});
    };
    // Essence has the Effect 0 and gives no experience, so it is no material.
    EXPECT_NE(rise(essence, 1).Message, "");
    EXPECT_EQ(rise(wood, -1).Message, "数量错误");
    EXPECT_EQ(rise(wood, 3).Message, "金币不足");
    Edit([](PlayerRecords& player) { AddItem(player, Currency::Gold, 100); });
    // Three wood give 12 experience: 10 lift the piece to level 2 and 2 remain. Each wood costs 20
    // gold, so 60 of 100 are spent.
    const auto risen = rise(wood, 3);
    EXPECT_EQ(risen.ResultLvl, 2);
    EXPECT_EQ(risen.ResultExp, 2);
    EXPECT_EQ(Owned(Currency::Gold), 40);
    // The price is the 2 wood of the table, whatever the request says.
    EXPECT_EQ(Ask(C2G_EquipStarUp{.EquipId = piece, .CostStr = "12:0"}).ResultLvl, 3);
    EXPECT_EQ(Ask(C2G_EquipStarUp{.EquipId = piece}).Message, "已经满级");
    EXPECT_EQ(rise(wood, 1).Message, "已经满级");
    // 9 less 3 for the rise and 2 for the star; the refused requests took nothing.
    EXPECT_EQ(Owned(wood), 4);
}
