/*
 * Checks the server's game tables and the rules that read them, such as drops, card draws,
 * enchantments, seven-day tasks and idle gold. Load passes a text for the tables a test needs and
 * an empty list for all others. A complete load also makes the component available as Inst,
 * whereas a faulty one throws. Some rules, like the parsing of drop texts, are static and need no
 * tables. Where chance plays a part, the inputs are chosen so that the expected result holds for
 * each draw.
 */
#include <gmock/gmock.h>

#include <map>

#include "config/rules/ItemTexts.h"
#include "config/server/GameCofigComponent.h"
#include "engine/time/Clock.h"
#include "tests/HeardLog.h"

using EModel::GameCofigComponent;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::Pair;
using testing::ThrowsMessage;
using namespace config;

namespace {

// Loads these tables; all others are empty.
void Load(GameCofigComponent& config, const std::map<std::string_view, std::string_view>& tables) {
    config.LoadAllConfig([&](std::string_view name) -> std::string_view {
        const auto table = tables.find(name);
        return table == tables.end() ? "[]" : table->second;
    });
}

// Sunday, 1 March 2026, half past midnight in China; still Saturday in February by UTC.
int64_t EarlySunday() {
    // In milliseconds: midnight in China is at 1772294400 seconds, and half an hour adds 1800.
    return 1772296200000;
}

}  // namespace

TEST(GameCofig, AFaultyTableStopsTheStartAndIsNamed) {
    GameCofigComponent config;
    const HeardLog log;
    EXPECT_THAT(
        [&] {
            // The first row is right, so the message has to point to the second. Loading stops
            // there, which is why the failure of GachaPool is the last thing in the log.
            Load(config, {{"GachaPool", R"([{"Id":1},{"Id":"x"}])"}});
        },
        ThrowsMessage<TableError>(HasSubstr("table GachaPool, row 2, column Id")));
    // Inst is set only when the whole load has succeeded, so nobody finds half-filled tables. The
    // same object can be loaded again afterwards.
    EXPECT_EQ(GameCofigComponent::Inst, nullptr);
    EXPECT_EQ(log.messages.front(), "load config GlobalSet ok");
    EXPECT_EQ(log.messages.back(), "init config=>GachaPool fail");
    Load(config, {});
    EXPECT_EQ(GameCofigComponent::Inst, &config);
}

TEST(GameCofig, FindsRowsBySeveralColumns) {
    GameCofigComponent config;
    Load(config,
         {{"HeroStar", R"([{"HeroId":1001,"Star":2,"Star1":3,"SkillUp":8},{"HeroId":1001,"Star":3,"Star1":2}])"},
          {"EXP", R"([{"Level":1,"Exp":20},{"Level":2,"Exp":30},{"Level":4,"Exp":50}])"},
          {"initial", R"([{"Id":1,"Type":1,"Ids":"12:5|11:6"},{"Id":2,"Type":2,"Ids":1001}])"}});
    EXPECT_EQ(config.GetHeroStarInfo(1001, 2, 3)->SkillUp, 8);
    // Star 2 and Star1 2 both occur, but in different rows; all three columns must match in one
    // row.
    EXPECT_EQ(config.GetHeroStarInfo(1001, 2, 2), nullptr);
    // The total is summed over the levels up to this one, 20 + 30 + 50 = 100. Level 3 has no row
    // and so no total.
    EXPECT_EQ(config.GetHeroTotalExpByLevel(4)->Exp, 100);
    EXPECT_EQ(config.GetHeroTotalExpByLevel(3), std::nullopt);
    // Two items from the first row and one hero from the second, in table order.
    ASSERT_EQ(config.GetInitItems().size(), 3u);
    EXPECT_EQ(config.GetInitItems()[2].ItemType, EModel::InitItemType::Hero);
}

TEST(GameCofig, EnergyGrowsWithTheLevelUpToItsLimit) {
    GameCofigComponent config;
    Load(config, {{"configuration", R"([{"ID":1012,"Ids":1.5,"Ids1":"50"},{"ID":1014,"Ids1":120},
                                        {"ID":1015,"Ids1":"4"},{"ID":1123,"Ids":2.5}])"}});
    // Each level above the first adds 1.5 to the 50, and the sum is cut: 51.5 becomes 51. Level 47
    // reaches 50 + 46 * 1.5 = 119, just below the limit of 120, while level 90 would reach 183 and
    // is held at 120.
    EXPECT_EQ(config.GetPlayerMaxEnergy(2), 51);
    EXPECT_FALSE(config.IsEnergyLimit(47));
    EXPECT_EQ(config.GetPlayerMaxEnergy(90), 120);
    EXPECT_TRUE(config.IsEnergyLimit(90));
    EXPECT_EQ(config.GetPlayerLvlupRecoverEnergy(), 5);
    EXPECT_EQ(config.GetEndlessResetCount(), 2);
}

TEST(GameCofig, WeightedDrops) {
    // Repeated because each call draws anew, and a single agreement could be luck.
    for (int i = 0; i < 30; ++i) {
        EXPECT_EQ(GameCofigComponent::GetDropItem("1:100:5:1|1:101:6:1")->ItemId, 101);
        EXPECT_EQ(GameCofigComponent::GetDropItem("1:100:5:1"), std::nullopt);
    }
    // Here | parts the groups and # the items of a group, with the group's weight at the end. A
    // whole group is drawn, not a single item.
    const auto group = GameCofigComponent::GetDropItem2("1:100:5#1:101:6#1|1:102:1#1");
    ASSERT_TRUE(group);
    EXPECT_EQ(group->Items[0].ItemId, 102);
    // An empty text, an entry with too few parts and a weight of 0 all throw.
    for (const char* broken : {"", "1:2:3", "1:100:5:0"}) {
        EXPECT_ANY_THROW(GameCofigComponent::GetDropItem(broken)) << broken;
    }

    // The first part starts with 2 and gives two drops of three each. The second would give five,
    // but its chance at the end is 0.
    const auto drops = GameCofigComponent::DropZodiRuvuItems("2|7:7|3|100#5|8|1|0");
    ASSERT_EQ(drops.size(), 2u);
    EXPECT_EQ(drops[1].ItemId, 7);
    EXPECT_EQ(drops[1].ItemNum, 3);
}

TEST(GameCofig, CardDrawsUseTheCertainPoolWhenDue) {
    GachaPool pool;
    pool.Num = 10;
    pool.Probability = "3:50";
    pool.Pool3 = "1:30101";
    pool.Pool6 = "2:40101";
    // The count is that of draws already made: after 8 the ordinary pool is used, and after 9 the
    // next is the tenth, which Num makes certain.
    EXPECT_EQ(GameCofigComponent::GetGachaPoolDrop(pool, 8).ItemId, 30101);
    EXPECT_EQ(GameCofigComponent::GetGachaPoolDrop(pool, 9).ItemId, 40101);
    EXPECT_EQ(GameCofigComponent::GetGachaPoolDrop(pool, 9).ResetType, 2);
    pool.Probability = "6:50";
    EXPECT_THROW(GameCofigComponent::GetGachaPoolDrop(pool, 0), TableError);
}

TEST(GameCofig, TheDayIsThatOfChina) {
    // The date in China and the date by UTC differ at this moment in both weekday and month, so a
    // rule that used UTC would fail below.
    engine::SetWallClock(EarlySunday);
    GameCofigComponent config;
    Load(config, {{"Dungeondrop", R"([{"Id":1,"Probability":999,"Reward":"1:12:10:5"}])"},
                  {"Activity", R"([{"ActivityID":1001,"Startday":3,"Time":192}])"}});
    Dungeon dungeon;
    // Saturday's reward; it would be chosen if the day were taken by UTC.
    dungeon.Reward6 = "9:1";
    // Drop 1 is named twice, for 2 and for 1, and is merged into one result of (2 + 1) * 10 = 30.
    // Drop 8 isn't in the table and adds nothing.
    dungeon.Reward7 = "1:2|8:1|1:1";
    const auto drops = config.GetCopyItems(dungeon);
    ASSERT_EQ(drops.size(), 1u);
    EXPECT_EQ(drops[0].ItemNum, 30);
    // Midnight of 3 March in China and 192 hours more.
    EXPECT_EQ(config.GetSevenTaskOutTime(), 1772294400 + 2 * 86400 + 192 * 3600);
    // The clock is shared by the whole program, so the tests that follow must get the real one
    // back.
    engine::SetWallClock(nullptr);
}

TEST(GameCofig, EnchantmentsRollDifferentStats) {
    GameCofigComponent config;
    Load(config,
         {{"EquipNewRand", R"([{"Randid":1,"Equiptype":2,"Type":5,"Qzhong":1,"Attinterval2":"7:7"},
                                       {"Randid":2,"Equiptype":2,"Type":6,"Qzhong":9,"Attinterval2":"8:8"},
                                       {"Randid":3,"Equiptype":3,"Type":7,"Qzhong":9,"Attinterval2":"9:9"}])"},
          {"EquipEnchant", R"([{"id":1,"Enchantid":4,"Enchanttype":2},{"id":2,"Enchantid":5,"Enchanttype":2}])"}});
    EquipEnchant enchant;
    enchant.Enchantid = 4;
    // Exactly two stats. Two rows fit equipment of type 2, so both must come, in either order, and
    // neither twice.
    enchant.Attnum = "2:2";
    EXPECT_THAT(config.GetEquipNewRand(enchant, 2, 2), testing::AnyOf("4:5:7:7;4:6:8:8;", "4:6:8:8;4:5:7:7;"));
    // The second argument picks the column of the range. The rows have none for 4, which reads as
    // 0:0.
    EXPECT_THAT(config.GetEquipNewRand(enchant, 4, 2), HasSubstr("4:5:0:0;"));
    // Type 3 has only one row, too few for two different stats.
    EXPECT_THROW(config.GetEquipNewRand(enchant, 2, 3), TableError);
    // The locked stats begin with 5, so the enchantment with that Enchantid is kept.
    EXPECT_EQ(config.GetEquipEnchantByLock(2, "5:1:2:3;5:2:2:2;").id, 2);
    EXPECT_THROW(config.GetEquipEnchantByLock(1, "5:1:2:3;"), TableError);
}

TEST(GameCofig, SevenDayProgress) {
    GameCofigComponent config;
    Load(config, {{"Qitask", R"([{"Id":1,"Type":8},{"Id":2,"Type":9},{"Id":3,"Type":8}])"},
                  {"Qipack", R"([{"Id":7,"Num":1}])"}});
    EXPECT_EQ(config.InitSevenTaskDetails(), "1:0:0|2:0:0|3:0:0");
    // The 8 is a task type and not an Id, so it concerns tasks 1 and 3. Task 3 has state 1 already
    // and keeps its count of 4.
    EXPECT_EQ(config.UpdateSevenTaskDetailsNum("1:0:0|2:0:0|3:4:1", 8, 2), "1:2:0|2:0:0|3:4:1");
    // A task missing from the text is added with its new state. A missing task also passes the
    // check below, whereas state 1 doesn't.
    EXPECT_EQ(config.UpdateSevenTaskDetailsState("1:0:0", 3, 1), "1:0:0|3:0:1");
    EXPECT_TRUE(config.CheckSevenTaskDetailsState("1:0:1", 3));
    EXPECT_FALSE(config.CheckSevenTaskDetailsState("1:0:1", 1));
    // Without an entry the pack isn't looked up, so even the unknown 99 passes. With an entry the
    // table decides: pack 7 is used up after one, and pack 8 throws for want of a row.
    EXPECT_TRUE(config.CheckSevenTaskGiftsState("", 99));
    EXPECT_FALSE(config.CheckSevenTaskGiftsState("7:1", 7));
    EXPECT_THROW(config.CheckSevenTaskGiftsState("8:1", 8), TableError);
}

TEST(GameCofig, IdleGoldAndArena) {
    GameCofigComponent config;
    Load(config, {{"configuration", R"([{"ID":1130,"Ids":60},{"ID":1131,"Ids":10,"Ids1":"2"},
                                        {"ID":1132,"Ids":0.5,"Ids1":"0"},{"ID":1133,"Ids1":"1|2|600"}])"},
                  {"Rankreward", R"([{"Id":1,"Rank":"1:1","Reward":"a"},{"Id":2,"Rank":"2:10","Reward":"b"}])"},
                  {"Droppool", R"([{"Id":4,"Reward":"501|501"}])"}});
    // Less than 60 earns nothing yet.
    EXPECT_EQ(config.GetHookAward(59, 11), "");
    EXPECT_EQ(config.GetHookAward(9999, 21), "260|5");
    // Both ends of a range of ranks belong to it; beyond the last range there is no reward.
    EXPECT_EQ(config.GetRankReward(10), "b");
    EXPECT_EQ(config.GetRankReward(11), "");
    // Two draws from pool 4 that succeed for certain, then five with a chance of 0. The pool holds
    // nothing but 501, so the result is fixed.
    EXPECT_THAT(config.DropEquip("2:4:1000|5:4:0"), ElementsAre(501, 501));
}

TEST(ItemTexts, AddUpCountsAndNameWhatIsWrong) {
    using namespace EModel::ConfigHelper;
    // Amounts of the same item are added, 5 + 2 = 7. DecodeItem2 reads entries of three parts and
    // ignores the first; DecodeItem refuses such an entry.
    EXPECT_THAT(DecodeItem("1001:5|1002:3|1001:2"), ElementsAre(Pair(1001, 7), Pair(1002, 3)));
    EXPECT_THAT(DecodeItem2("1:1001:5"), ElementsAre(Pair(1001, 5)));
    EXPECT_THAT(DecodeArray("5|7"), ElementsAre(5, 7));
    // A wrong shape is reported with the whole entry, but an id or amount that isn't a number only
    // with that part.
    const std::pair<const char*, const char*> cases[] = {{"1:1001:5", "解析物品配置失败 : 1:1001:5"},
                                                         {"", "解析物品配置失败 : "},
                                                         {"x:1", "解析物品ID配置失败 : x"},
                                                         {"5:y", "解析物品配置失败 : y"}};
    for (const auto& [text, message] : cases) {
        EXPECT_THAT([&] { DecodeItem(text); }, ThrowsMessage<std::runtime_error>(message));
    }
}
