/*
 * Checks the client's game tables: how they are loaded, and what the lookups and random draws make
 * of their rows. The loading tests go through Init, which requests each table by name and reports
 * once when all have arrived. The others fill just the tables they need from short JSON texts, so
 * everything else stays empty and each result follows from the rows beside it. Draws are tested
 * with tables that leave one possible outcome, or with checks that hold for whichever row comes
 * up.
 */
#include <gmock/gmock.h>

#include "config/client/ConfigManager.h"
#include "config/rules/Troops.h"

using RQFramework::ConfigManager;
using testing::Each;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::Not;
using namespace config;

namespace {

// Loads one table directly, without Init. Filling the same field again replaces its rows.
template <class Field>
void Fill(Field& field, const char* rows) {
    LoadInto(field).load(rows);
}

// Keeps the order of the rows, so a comparison with ElementsAre checks the sorting as well as the
// selection.
template <class Row, class Value>
std::vector<Value> Values(const Rows<Row>& rows, Value Row::*column) {
    std::vector<Value> values;
    for (const Row* row : rows) values.push_back(row->*column);
    return values;
}

}  // namespace

TEST(ConfigManager, IsReadyWhenTheLastTableArrivesInWhateverOrder) {
    ConfigManager config;
    // The callbacks are kept instead of called, so the test decides when and in which order the
    // tables arrive.
    std::vector<std::pair<std::string, ConfigManager::TextArrived>> requests;
    std::vector<std::string> answers;
    config.Init([&](const std::string& table, auto arrived) { requests.emplace_back(table, arrived); },
                [&](const std::string& faults) { answers.push_back(faults); });
    EXPECT_EQ(requests.size(), 82u);

    while (!requests.empty()) {
        EXPECT_FALSE(config.IsReady());
        // Taken by copy, since pop_back destroys the entry before its callback is used. Working
        // from the back answers the requests in reverse.
        const auto [table, arrived] = requests.back();
        requests.pop_back();
        arrived(table == "King" ? R"([{"Type":2}])" : "[{}]");
    }
    // One single report, and an empty text in it means that no fault was found.
    EXPECT_THAT(answers, ElementsAre(""));
    EXPECT_TRUE(config.IsReady());
    EXPECT_NE(config.GetKingData(2), nullptr);
}

TEST(ConfigManager, NamesEveryTableThatIsMissingOrWrong) {
    ConfigManager config;
    std::string answer;
    config.Init(
        [](const std::string& table, auto arrived) {
            // No text at all stands for a table that is missing. Here each callback is called
            // while Init is still running, which has to work too.
            if (table == "Shop") return arrived(std::nullopt);
            arrived(table == "Card" ? R"([{"Id":1},{"Id":1}])" : "[{}]");
        },
        [&](const std::string& faults) { answer = faults; });
    EXPECT_FALSE(config.IsReady());
    // One fault doesn't hide the next: both tables are named in the same report. Rows are counted
    // from 1, so the repeated Id is in row 2.
    EXPECT_THAT(answer, AllOf(HasSubstr("table Shop"), HasSubstr("table Card, row 2"), Not(HasSubstr("King"))));
}

TEST(ConfigManager, SkillLevelsOutsideTheListAreTheLowestOrHighest) {
    ConfigManager config;
    // One load fills both containers, the rows by ID and the lists of levels by skillid; the two
    // lookups below need both.
    LoadInto(config.SkillDict, config.SkillListDict)
        .load(R"([{"ID":70,"skillid":7,"Level":1},{"ID":71,"skillid":7,"Level":2},{"ID":72,"skillid":7,"Level":3}])");
    // GetSkillsLvid starts from the ID of any level and goes through its group: 71 belongs to
    // skill 7, whose levels are 1 to 3, so -1 and 0 give 1, and 9 gives 3.
    for (const auto& [asked, got] : {std::pair(-1, 1), {0, 1}, {2, 2}, {9, 3}}) {
        EXPECT_EQ(config.GetSkillsLvid(71, asked)->Level, got);
        EXPECT_EQ(config.GetSkillsByGroupIdAndLv(7, asked)->Level, got);
    }
    // An unknown group is an ordinary empty result, whereas an unknown ID is treated as a fault of
    // the tables.
    EXPECT_EQ(config.GetSkillsByGroupIdAndLv(8, 1), nullptr);
    EXPECT_THROW(config.GetSkillsLvid(5, 1), TableError);
}

TEST(ConfigManager, PacksAppearWhenTheirConditionsAreMet) {
    ConfigManager config;
    // Pack 2 needs both of its conditions, and a value equal to the limit is enough: 10 and 21
    // show it, 9 or 20 hides it. "0" asks for nothing, pack 3 is switched off by Openshow, and the
    // condition of kind 9 in pack 4 holds nothing back.
    Fill(config.PayDict, R"([{"Id":1,"Type":8,"Openshow":1,"Condition":"0"},
        {"Id":2,"Type":8,"Openshow":1,"Condition":"1:10;2:21"}, {"Id":3,"Type":8,"Openshow":0,"Condition":"0"},
        {"Id":4,"Type":8,"Openshow":1,"Condition":"9:99"}])");
    EXPECT_THAT(Values(config.GetPayDataByType2(8, 10, 21), &Pay::Id), ElementsAre(1, 2, 4));
    EXPECT_THAT(Values(config.GetPayDataByType2(8, 9, 21), &Pay::Id), ElementsAre(1, 4));
    EXPECT_THAT(Values(config.GetPayDataByType2(8, 10, 20), &Pay::Id), ElementsAre(1, 4));
}

TEST(ConfigManager, SupportPacksShowAtLeastTheLastSix) {
    ConfigManager config;
    Fill(config.ZlpackDict, R"([{"Id":1},{"Id":2},{"Id":3},{"Id":4},{"Id":5},{"Id":6},{"Id":7},{"Id":8}])");
    // From 2 onwards there are seven packs, more than six, so all of them come. From 99 there
    // would be none, and the last six are shown instead. A table shorter than six gives what it
    // has.
    EXPECT_THAT(Values(config.GetZlpacks(2), &Zlpack::Id), ElementsAre(2, 3, 4, 5, 6, 7, 8));
    EXPECT_THAT(Values(config.GetZlpacks(99), &Zlpack::Id), ElementsAre(3, 4, 5, 6, 7, 8));
    Fill(config.ZlpackDict, R"([{"Id":1}])");
    EXPECT_EQ(config.GetZlpacks(9).size(), 1u);
}

TEST(ConfigManager, TasksOfAChapterComeLowestFirst) {
    ConfigManager config;
    Fill(config.MissionDict, R"([{"MissionID":9,"Type":1,"Level":1},{"MissionID":4,"Type":1,"Level":1},
        {"MissionID":5,"Type":1,"Level":2},{"MissionID":1,"Type":3,"Level":1}])");
    // Mission 9 stands before 4 in the table, so the order comes from the lookup. Mission 1 has
    // another type and is left out.
    EXPECT_THAT(Values(config.GetFindNowTaskDataDict(1, 1), &Mission::MissionID), ElementsAre(4, 9));
    EXPECT_EQ(config.FindLevelFirstTaskData(1, 2)->MissionID, 5);
    // A level without missions gives null, but a type without any mission at all throws.
    EXPECT_EQ(config.FindLevelFirstTaskData(1, 3), nullptr);
    EXPECT_THROW(config.FindLevelFirstTaskData(2, 1), TableError);
}

TEST(ConfigManager, DerivedValues) {
    ConfigManager config;
    Fill(config.ZhanlinDict,
         R"([{"Id":1,"Zlid":5},{"Id":2,"Zlid":5,"Zxreward":1},{"Id":3,"Zlid":6},{"Id":4,"Zlid":5},
             {"Id":5,"Zlid":5,"Zxreward":1}])");
    // Rows 1, 2, 4 and 5 belong to 5, and the second and fourth of them are marked by Zxreward.
    // Their places as shares of the whole are 2 / 4 and 4 / 4.
    EXPECT_THAT(config.GetZhanlinItemValues(5), ElementsAre(0.5f, 1.0f));

    Fill(config.CareerDict, R"([{"ID":1,"CareerId":10,"UpGrade":"30|31"},{"ID":2,"CareerId":20,"UpGrade":"30"}])");
    // Both careers lead to 30, but only 20 is among those given. Only 10 leads to 31, so the
    // answer is 0.
    EXPECT_EQ(config.IsExistPreJob(30, {20}), 20);
    EXPECT_EQ(config.IsExistPreJob(31, {20}), 0);

    Fill(config.allBaseCreatureDataDict, R"([{"ID":1,"Talent":"101|102","HP":5,"Atk":9,"Def":3,"Skill":"0"}])");
    EXPECT_EQ(config.GetTalentIdByQuality(1, 2), 102);
    // A quality beyond the end of the list falls back to the first talent; an unknown creature
    // gives 0.
    EXPECT_EQ(config.GetTalentIdByQuality(1, 3), 101);
    EXPECT_EQ(config.GetTalentIdByQuality(7, 1), 0);
    EXPECT_EQ(config.GetBianShenDetail(568, 1, 1), "(命5)(攻9)(防3)");
    // Shares are cut to whole numbers: half of 9 is 4 and half of 3 is 1.
    EXPECT_EQ(config.GetBianShenDetail(301, 1, 0.5f), "(攻+4)(防+1)");
    EXPECT_EQ(config.GetBianShenDetail(5, 1, 1), "");

    FightUp building;
    building.Effice = "{5:100}";
    EXPECT_EQ(config.GetFightUpEffectByFightUpDb(&building).val2, 100);
    EXPECT_EQ(config.GetFightUpEffectByFightUpDb(nullptr).val1, 0);
    building.Type1 = 6;
    EXPECT_EQ(config.GetBuildPrefabNameByFightUp(building), "");

    Fill(config.XunLianChangDict, R"([{"PveId":12,"EquipLevel":3},{"PveId":40,"EquipLevel":8}])");
    EXPECT_EQ(config.GetEquipLevelByPveLevel(true, 12, 2, 40), 17);
    EXPECT_EQ(config.GetEquipLevelByPveLevel(false, 201, 0, 40), 8);

    EXPECT_EQ(GetTrueTroopidByBaseID(500, 3), 500);
    EXPECT_EQ(GetTrueTroopidByBaseID(500, 6), 600);
    EXPECT_EQ(GetTrueTroopidByBaseID(500, 7), 700);
    EXPECT_EQ(GetTroopsUpNum(3, 11), 60);
    EXPECT_EQ(GetTroopsUpGold(1, 40), 1);
    EXPECT_THROW(GetTroopsUpGold(5, 12), std::out_of_range);
}

TEST(ConfigManager, NamesAreMadeOfFilledPartsAndBlockedWordsFound) {
    ConfigManager config;
    EXPECT_EQ(config.GetRandomName(), "");
    Fill(config.randomNames, R"([{"Boyname1":"云","Boyname2":"","Girname1":"云","Girname2":""},
                                 {"Boyname1":"","Boyname2":"飞","Girname1":"","Girname2":"飞"}])");
    // Empty parts are passed over, which leaves one first and one second part for boys and girls
    // alike. Any draw must therefore give the same name.
    for (int i = 0; i < 20; ++i) EXPECT_EQ(config.GetRandomName(), "云飞");

    // IsPingbizi answers true when the name may be used. Case is ignored, for wide letters too,
    // and a word is found anywhere inside the name. The row with an empty word must be skipped,
    // because an empty text is contained in every name.
    Fill(config.PingbiziDataList, R"([{"des":""},{"des":"bad"},{"des":"ｂａｄ"},{"des":"坏"}])");
    for (const char* name : {"aBaDc", "很坏", "ＢＡｄ"}) EXPECT_FALSE(config.IsPingbizi(name)) << name;
    for (const char* name : {"", "ba d", "好"}) EXPECT_TRUE(config.IsPingbizi(name)) << name;
}

TEST(ConfigManager, ProgressOfTasksAndPacks) {
    using C = ConfigManager;
    EXPECT_EQ(C::UpdateSevenTaskDetailsNum("", 5, 2), "5:2:0");
    // The amount is added, 2 + 3 = 5, and the other entries stay as they were.
    EXPECT_EQ(C::UpdateSevenTaskDetailsNum("5:2:0|6:-1:1", 5, 3), "5:5:0|6:-1:1");
    // Setting a state changes only an entry that exists; it doesn't add one for task 6. Likewise,
    // the check below is true only for an entry that is there with state 0.
    EXPECT_EQ(C::UpdateOrderTaskDetailsState("5:5:0", 6, 1), "5:5:0");
    EXPECT_EQ(C::UpdateOrderTaskDetailsState("5:5:0", 5, 1), "5:5:1");
    EXPECT_TRUE(C::CheckSevenTaskDetailsState("5:5:0", 5));
    EXPECT_FALSE(C::CheckSevenTaskDetailsState("5:5:1", 5));
    EXPECT_FALSE(C::CheckSevenTaskDetailsState("5:5:0", 6));
    EXPECT_EQ(C::UpdateSevenTaskGiftsNum("7:1", 8, 1), "7:1|8:1");
    // Too few parts, too many, a part that isn't a number, an empty entry at the end and an id
    // given twice are each refused.
    for (const char* broken : {"1:2", "1:2:3:4", "1:2:x", "1:2:3|", "1:2:3|1:0:0"}) {
        EXPECT_THROW(DecodeTasks(broken), std::invalid_argument) << broken;
    }

    C config;
    Fill(config.QipackDict, R"([{"Id":7,"Num":2}])");
    // The pack may be taken twice: no entry and a count of 1 leave room, a count of 2 doesn't.
    EXPECT_TRUE(config.CheckSevenTaskGiftsState("", 7));
    EXPECT_TRUE(config.CheckSevenTaskGiftsState("7:1", 7));
    EXPECT_FALSE(config.CheckSevenTaskGiftsState("7:2", 7));
}

TEST(Draws, AMapHasNoBlockTwice) {
    ConfigManager config;
    Fill(config.FightMapStoreDict, R"([{"Id":1,"MapID":3,"Type":2},{"Id":2,"MapID":3,"Type":2},{"Id":3,"MapID":3}])");
    engine::Dice dice(1);
    const auto* first = config.GetRandomMapStoreByMainIdAndType(3, 2, {}, dice);
    const auto* second = config.GetRandomMapStoreByMainIdAndType(3, 2, {first}, dice);
    // The two blocks that fit have Ids 1 and 2, which add up to 3, so this holds whichever was
    // drawn first.
    EXPECT_EQ(second->Id, 3 - first->Id);
    EXPECT_EQ(config.GetRandomMapStoreByMainIdAndType(3, 2, {first, second}, dice), nullptr);
}

TEST(Draws, SkillBooksAreNewThenRaisableThenNone) {
    ConfigManager config;
    LoadInto(config.SkillDict, config.SkillListDict)
        .load(R"([{"ID":1,"skillid":1,"Level":1,"Quality":2,"PoolKind":1},{"ID":2,"skillid":1,"Level":2,"Quality":2},
                  {"ID":5,"skillid":5,"Level":1,"Quality":4,"PoolKind":1},{"ID":9,"skillid":9,"Level":1,"Quality":1}])");
    // Skill 1 is owned, so the new skill 5 goes first. With both owned, skill 1 comes back because
    // it has a second level to rise to, while skill 5 has none. With skill 1 at level 2 nothing is
    // left, and the row returned has ID 0.
    EXPECT_EQ(config.GetSkillCardsDataByQuality(1, true, {{1, 1}}).ID, 5);
    EXPECT_EQ(config.GetSkillCardsDataByQuality(1, true, {{1, 1}, {5, 1}}).ID, 1);
    EXPECT_EQ(config.GetSkillCardsDataByQuality(1, true, {{1, 2}, {5, 1}}).ID, 0);
    EXPECT_EQ(config.GetSkillCardsDataQualityProbability(1, 4).ID, 5);
    EXPECT_THROW(config.GetSkillCardsDataByQuality(2, false, {}), TableError);
}

TEST(Draws, EquipmentOutOfABox) {
    BoxReward box;
    box.EquipPercent = "0|0|1";
    EXPECT_EQ(ConfigManager::getRandomqality(box), 3);
    box.EquipPercent = "1|1";
    EXPECT_EQ(ConfigManager::getRandomqality(box), 1);

    ConfigManager config;
    // Weights of 0 rule out the first quality and the first star, and one item and one stat row
    // fit, so the piece is fixed although it is drawn.
    Fill(config.BoxDict, R"([{"BoxId":1,"EquipPercent":"0|2","StarPercent":"0|2"}])");
    Fill(config.ItemDict, R"([{"ID":50,"Type":4,"Quality":2,"PowerLimit":"8"}])");
    Fill(config.EquipRandDict, R"([{"RandId":12,"Type":8,"Lv10":30,"Lv20":900,"XiShu":3,"NumValue":2}])");
    // Both stats are row 12 with 30 / 3 = 10 each: 20 together, 30 at this level, 33 with the star
    // and 66 with the weight.
    const auto piece = config.CreateOneEquipByBox(1, 4, 6);
    EXPECT_EQ(piece.Itemid, 50);
    // Twice 30 / 3, grown by half at level 6 and a tenth for the star, with weight 2.
    EXPECT_EQ(piece.AddInfo, "12+12|66");
    EXPECT_THROW(config.CreateOneEquipByBox(1, 5, 6), TableError);

    EXPECT_FLOAT_EQ(config.getEquipRandData(12, 1, 9), 15);
    EXPECT_FLOAT_EQ(config.getEquipRandData(12, 55, 1), 0.1f);
    EXPECT_FLOAT_EQ(config.getEquipRandData(12, 12, 1), 363);
}
