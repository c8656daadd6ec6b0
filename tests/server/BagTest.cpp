/*
 * Checks the bag by calling its functions directly on one copy of a player's records, with small
 * tables whose results can be worked out by hand. Adding, paying and levelling change that copy,
 * and Save passes the changes on as news. Refused calls throw, and the tests go on with the same
 * records after them.
 */
#include "server/items/Bag.h"
#include "tests/server/ServerTest.h"

using namespace EModel;

namespace {

constexpr int32_t wood = 10001;
constexpr int32_t sword = 60001;

class BagTest : public ServerTest {
protected:
    BagTest() {
        Load({
            {"Item", R"([{"ID":10001,"Type":1,"Overlap":1},
                         {"ID":60001,"Type":2,"Type2":3,"Quality":2,"Usedlv":10}])"},
            {"configuration", R"([{"ID":1011,"Ids":1,"Ids1":"300"},{"ID":1012,"Ids":0,"Ids1":"60"},
                                  {"ID":1014,"Ids1":"60"},{"ID":1015,"Ids1":"20"},
                                  {"ID":2001,"Ids1":"1:1|2:3|3:4|4:5"}])"},
            {"Equipatt", R"([{"Id":7,"Equiplv":10,"Type":2,"Attributes1":"1:1","Attributes2":"125:125"}])"},
            {"Equipskill", R"([{"Id":1,"Equiplv":10,"Type":3,"Probability2":1000,"Skill2":"81001"}])"},
            {"PlayerEXP", R"([{"Level":1,"Exp":100},{"Level":2,"Exp":120},{"Level":3,"Exp":150}])"},
        });
    }

    // Initialised before the constructor's body runs, so the records are taken before the tables
    // are loaded.
    PlayerRecords player = Records();
};

}  // namespace

TEST_F(BagTest, ItemsStackAndEquipmentDoesNot) {
    AddItem(player, wood, 3);
    AddItem(player, wood, 2);
    EXPECT_EQ(CountOf(player, wood), 5);

    const ItemEntity* last = AddItem(player, sword, 2);
    // One stack of wood and two single swords.
    EXPECT_EQ(player.Get<PlayerItemInfo>().Items.size(), 3u);
    EXPECT_NE(last->Id, FindItemOfKind(player, sword)->Id);
    // He owns two swords, but equipment can't be paid by its kind.
    EXPECT_FALSE(CanPay(player, {{sword, 2}}));

    player.Save();
    EXPECT_EQ(news.items.value().size(), 3u);
}

TEST_F(BagTest, APieceThatExistsKeepsItsProperties) {
    ItemEntity piece{{.Id = 77}, sword, 1, EquipItem{.Level = 9, .SkillId = 5}};
    EXPECT_EQ(AddItem(player, piece)->Equip->Level, 9);
    EXPECT_EQ(FindItem(player, 77)->Equip->SkillId, 5);

    // The first piece of wood keeps its own Id. The next one joins that stack, so 79 is dropped
    // and 3 + 4 lie under 78.
    EXPECT_EQ(AddItem(player, ItemEntity{{.Id = 78}, wood, 3, {}})->Id, 78);
    EXPECT_EQ(AddItem(player, ItemEntity{{.Id = 79}, wood, 4, {}})->Id, 78);
    EXPECT_EQ(CountOf(player, wood), 7);
    // Gold goes to the account instead of the bag, so there is no item to return.
    EXPECT_EQ(AddItem(player, ItemEntity{{.Id = 80}, Currency::Gold, 5, {}}), nullptr);
    EXPECT_EQ(player.Get<PlayerBaseInfo>().Money, 5);
    EXPECT_ANY_THROW(AddItem(player, ItemEntity{{.Id = 81}, 404, 1, {}}));
}

TEST_F(BagTest, EquipmentIsRolledByItsQualityAndLevel) {
    const auto& piece = *AddItem(player, sword, 1)->Equip;
    EXPECT_EQ(piece.Level, 10);
    // Quality 2 gives three properties and takes the second columns. The range 125 to 125 leaves
    // no chance, and counted in tenths it is 12.5.
    EXPECT_EQ(piece.PropInfo, "7:2:12.5|7:2:12.5|7:2:12.5");
    EXPECT_EQ(piece.SkillId, 81001);
}

TEST_F(BagTest, PaysOnlyWhatIsThere) {
    Grant(player, DecodeItem("12:500|10001:3"));
    Pay(player, DecodeItem("12:200|10001:2"), "物品不足");
    EXPECT_EQ(player.Get<PlayerBaseInfo>().Money, 300);
    EXPECT_EQ(CountOf(player, wood), 1);

    const int64_t stack = FindItemOfKind(player, wood)->Id;
    // Takes the last piece of the stack, so the next payment from it must fail.
    PayFrom(player, stack, 1, "物品不足");

    EXPECT_THROW(PayFrom(player, stack, 1, "物品不足"), Refusal);
    // An unknown Id is refused even when nothing is to be taken.
    EXPECT_THROW(PayFrom(player, stack + 1000, 0, "物品不足"), Refusal);
    // Each 200 fits into the 300 that are left, but together they don't; the entries have to be
    // added up first.
    EXPECT_THROW(Pay(player, {{Currency::Gold, 200}, {Currency::Gold, 200}}, "金币不足"), Refusal);
    EXPECT_THROW(Pay(player, {{Currency::Gold, -1}}, "金币不足"), Refusal);
    EXPECT_THROW(Pay(player, {{Currency::Experience, 1}}, "经验不足"), Refusal);
    EXPECT_THROW(AddItem(player, wood, -1), Refusal);
    // The product, 2500000000, is more than 32 bits with a sign can hold.
    EXPECT_THROW(Times({{wood, 50000}}, 50000), Refusal);
    EXPECT_THROW(CheckCount(0), Refusal);
    EXPECT_THROW(CheckCount(11, 10), Refusal);
}

TEST_F(BagTest, AFullPurseStaysFull) {
    AddItem(player, Currency::Gold, 2000000000);
    AddItem(player, Currency::Gold, 2000000000);
    // The sum of 4000000000 stops at the largest 32-bit value instead of turning negative.
    EXPECT_EQ(player.Get<PlayerBaseInfo>().Money, 2147483647);
}

TEST_F(BagTest, ExperienceRaisesLevelsUpToTheLast) {
    auto& account = player.Change<PlayerBaseInfo>();
    account.PlayerLevel = 1;
    account.Energy = 10;
    // Level 1 takes 100 and level 2 takes 120, which leaves 30 at level 3. The two levels also
    // bring 20 energy each.
    AddItem(player, Currency::Experience, 250);
    EXPECT_EQ(account.PlayerLevel, 3);
    EXPECT_EQ(account.PlayerExp, 30);
    EXPECT_EQ(account.Energy, 50);
    // Level 3 is the last row, so experience goes on adding up past its 150 without another level.
    AddItem(player, Currency::Experience, 1000);
    EXPECT_EQ(account.PlayerLevel, 3);
    EXPECT_EQ(account.PlayerExp, 1030);
}
