/*
 * Pins down the text form in which player records are saved, by turning objects into text, text
 * into objects, and text through an object back into text. The early tests use Sample, whose
 * Fields names its members for the JSON functions, and compare exact strings through
 * ExpectSavedAs, which hands the same text on to ExpectReadsBack. The later ones start from
 * handwritten texts: members in another order, damaged input, items of an unknown kind, and
 * finally filled-in records.
 */
#include <gtest/gtest.h>

#include "server/state/Records.h"

using namespace EModel;

namespace {

// Id and C come from SavedEntity and stand before these members in the text. The order of the
// calls in Fields is the order of writing, so moving one breaks the exact strings below.
struct Sample : SavedEntity {
    int32_t number = 0;
    int64_t large = 0;
    float real = 0;
    bool flag = false;
    std::string text;
    // Null and an empty string are different values here, and both have to survive saving.
    OrNull<std::string> note;
    OrNull<std::vector<int64_t>> list;
    std::optional<HeroJobInfo> job;

    static void Fields(auto&& field) {
        field("number", &Sample::number);
        field("large", &Sample::large);
        field("real", &Sample::real);
        field("flag", &Sample::flag);
        field("text", &Sample::text);
        field("note", &Sample::note);
        field("list", &Sample::list);
        field("job", &Sample::job);
    }
};

// Compares texts, so the records need no equality operator. The text must already be exactly as
// ToJson writes it, down to spaces, member order and quoted numbers.
template <class T>
void ExpectReadsBack(const std::string& text) {
    EXPECT_EQ(ToJson(FromJson<T>(text)), text);
}

// Reading back alone would also pass if writer and reader agreed on a wrong form, so the written
// text is compared with a fixed one first.
template <class T>
void ExpectSavedAs(const T& object, const std::string& text) {
    EXPECT_EQ(ToJson(object), text);
    ExpectReadsBack<T>(text);
}

// Leaves Equip empty, which makes it a plain item until the caller fills that in.
ItemEntity Item(int64_t id, int32_t itemId, int32_t count) {
    ItemEntity item;
    item.Id = id;
    item.ItemId = itemId;
    item.ItemNum = count;
    return item;
}

}  // namespace

TEST(RecordJson, EveryKindOfValueHasItsForm) {
    Sample sample;
    // An Id of zero is left out, while other zeros and the empty list C are written. Empty
    // optionals become null, and a whole float keeps its ".0".
    ExpectSavedAs(sample,
                  R"({ "C" : [], "number" : 0, "large" : NumberLong(0), "real" : 0.0, "flag" : false, "text" : "", )"
                  R"("note" : null, "list" : null, "job" : null })");

    sample.Id = 262144;
    sample.number = -7;
    // Above 2147483647, the largest 32-bit number, so its digits are put in quotes inside
    // NumberLong, while 262144 goes without.
    sample.large = 5000000000;
    sample.real = 0.1f;
    sample.flag = true;
    sample.text = "王\"\\\n\x01";
    sample.note = "";
    // The second number is one below the smallest 32-bit value, -2147483648, so it is quoted and
    // the 5 beside it isn't.
    sample.list = {5, -2147483649};
    sample.job = HeroJobInfo{.JobId = 3, .Rank = 1};
    ExpectSavedAs(sample,
                  R"({ "_id" : NumberLong(262144), "C" : [], "number" : -7, "large" : NumberLong("5000000000"), )"
                  R"("real" : 0.10000000149011612, "flag" : true, "text" : "王\"\\\n\u0001", "note" : "", )"
                  R"("list" : [NumberLong(5), NumberLong("-2147483649")], "job" : { "JobId" : 3, "Rank" : 1 } })");
}

TEST(RecordJson, SinglePrecisionNumbersAreWidened) {
    // A float is written with the digits of the double it converts to: 648.99f is really
    // 648.989990234375. The last case shows the form with an exponent, which needs a capital E and
    // a sign.
    const std::pair<float, const char*> cases[] = {{12, "12.0"},
                                                   {-0.5f, "-0.5"},
                                                   {16777216, "16777216.0"},
                                                   {648.99f, "648.989990234375"},
                                                   {1e20f, "1.0000000200408773E+20"}};
    for (const auto& [value, text] : cases) {
        Sample sample;
        sample.real = value;
        const std::string saved = ToJson(sample);
        EXPECT_NE(saved.find(std::string("\"real\" : ") + text), std::string::npos) << saved;
        // Exact equality is right here, since each float fits a double without loss and the
        // written digits lead back to the same float.
        EXPECT_EQ(FromJson<Sample>(saved).real, value);
    }
}

TEST(RecordJson, EquipmentIsToldApartFromOtherItems) {
    PlayerItemInfo bag;
    bag.Items = {Item(5000000001, 7001, 3), Item(5000000002, 301, 1)};
    // Having Equip at all is what makes an item equipment. It puts "_t" in front and adds the
    // members from Lock to SkillId to the same object, with Level starting at 1; the plain item
    // gets none of these.
    bag.Items[1].Equip.emplace().PropInfo = "1:2:12.5";
    bag.ChangeItems = {5000000002};
    ExpectSavedAs(bag,
                  R"({ "C" : [], "PlayerId" : NumberLong(0), "Items" : [)"
                  R"({ "_id" : NumberLong("5000000001"), "C" : [], "ItemId" : 7001, "ItemNum" : 3 }, )"
                  R"({ "_t" : "EquipItem", "_id" : NumberLong("5000000002"), "C" : [], "ItemId" : 301, "ItemNum" : 1, )"
                  R"("Lock" : 0, "Level" : 1, "Exp" : 0, "AddInfo" : "", "EncInfo" : "", "EncTempInfo" : "", )"
                  R"("PropInfo" : "1:2:12.5", "SkillId" : 0 }], "ChangeItems" : [NumberLong("5000000002")] })");
}

TEST(RecordJson, OtherVersionsOfTheGameMayKnowOtherMembersInAnotherOrder) {
    // The brace inside the string "}" must not end the unknown member "gone" early. The escapes
    // stand for a slash, one Chinese character and, as a surrogate pair, one emoji. Plain 6 and 9
    // are accepted for 64-bit members without NumberLong, and "_id" may come last.
    const auto sample = FromJson<Sample>(
        R"({"text":"a\/\u738b\ud83d\ude00", "gone" : { "x" : [1, "}"], "y" : NumberLong("5") }, "number" : 4,
            "older" : NumberLong(5), "large" : 6, "_id" : 9})");
    EXPECT_EQ(sample.text, "a/王😀");
    EXPECT_EQ(sample.number, 4);
    EXPECT_EQ(sample.large, 6);
    EXPECT_EQ(sample.Id, 9);
}

TEST(RecordJson, DamagedTextsAreRefused) {
    Sample sample;
    // Chosen so that the cuts below also fall between the two backslashes of an escape and inside
    // a quoted NumberLong.
    sample.text = "a\\b";
    sample.list = {1, 5000000000};
    const std::string whole = ToJson(sample);
    // Starts with the empty text and stops one character short of the whole, so each piece lacks
    // at least the closing brace. A reader that took what it had got so far would silently drop
    // the rest of a record.
    for (size_t length = 0; length < whole.size(); ++length)
        EXPECT_THROW(FromJson<Sample>(whole.substr(0, length)), DamagedText) << length;
    // In turn: a number too large for 32 bits, a string for a number, a missing comma, a second
    // object after the first, a number for a flag, a list cut off in an unknown member, and an
    // escape with too few digits. The sixth shows that skipped members are checked as well.
    for (const char* text :
         {R"({ "number" : 5000000000 })", R"({ "number" : "5" })", R"({ "list" : [1 2] })", R"({ "number" : 5 } { })",
          R"({ "flag" : 1 })", R"({ "gone" : [1)", R"({ "text" : "\u12" })"})
        EXPECT_THROW(FromJson<Sample>(text), DamagedText) << text;
}

TEST(RecordJson, AnItemOfAnUnknownKindCostsNoOther) {
    // The unknown "Sword" is read as a plain item that keeps its ItemId and loses Edge. The
    // "EquipItem" after it counts as equipment although it brings none of the equipment members.
    const auto bag = FromJson<PlayerItemInfo>(
        R"({ "Items" : [{ "_t" : "Sword", "ItemId" : 1, "Edge" : 2 }, { "_t" : "EquipItem", "ItemId" : 3 }] })");
    ASSERT_EQ(bag.Items.size(), 2u);
    EXPECT_EQ(bag.Items[0].ItemId, 1);
    EXPECT_FALSE(bag.Items[0].Equip);
    EXPECT_TRUE(bag.Items[1].Equip);
}

// A saved game of every record with all that it can hold. Whoever renames a field, or changes its kind, loses what
// players have saved: a member that is no longer known is missing in the text that comes back.
TEST(RecordJson, SavedGamesStayReadable) {
    // The values count up through the text, so two members that swapped places or names would
    // show. Their form matters too: if Money grew to 64 bits, its 6 would come back as
    // NumberLong(6) and the comparison would fail.
    ExpectReadsBack<PlayerBaseInfo>(
        R"({ "_id" : NumberLong(9), "C" : [], "PlayerId" : NumberLong(1), "NickName" : "2", )"
        R"("PlayerLevel" : 3, "PlayerExp" : 4, "Portrait" : 5, "Money" : 6, "Crystal" : 7, "Energy" : 8, )"
        R"("SuiChong" : 9, "pveMaxLevel" : 10, "BattleMoneyMaxLevel" : 11, "BattleSkillMaxLevel" : 12, )"
        R"("BattleExpMaxLevel" : 13, "BattleEquipMaxLevel" : 14, "WujinShouhuMaxLevel" : 15, )"
        R"("WujinPataMaxLevel" : 16, "TotalRenMinBi" : 17.5, "CallSmallNums" : [19], "CallBigNums" : [21], )"
        R"("CallTotalNums" : [23], "EnergyTime" : NumberLong(24), "PlayerTech" : 25, "CopyDiff" : [27], )"
        R"("CopyTimes" : [29], "Towers" : [31], "HighTowers" : [33], "ExchangeCode" : [35], )"
        R"("GuideStep" : 36, "PayFunds1" : [38], "PayFunds2" : [40], "PayFunds3" : [42], )"
        R"("PayMonthCard1" : [44], "PayMonthCard2" : [46], "PayFirst1" : [NumberLong(48)], )"
        R"("PayFirst2" : [NumberLong(50)], "PayFirst3" : [NumberLong(52)], "PayCrystal" : [54], )"
        R"("LoginDays" : 55, "SevenTaskPoints" : 56, "SevenTaskDetails" : "57", "SevenTaskGifts" : "58", )"
        R"("SevenTaskOutTime" : NumberLong(59), "EndlessTowerBuff" : [61], "EndlessTowerCount" : 62, )"
        R"("EndlessTowerLevel" : 63, "EndlessTowerGetAwardLevel" : 64, "HookTime" : 65, )"
        R"("LastHookTime" : NumberLong(66), "HookAwardStr" : "67", "ArenaCount" : 68, "ArenaBuyCount" : 69, )"
        R"("BossCount" : 70, "BossGetAwardLevel" : 71, "PaySupportGift" : [NumberLong(73)], )"
        R"("OrderDetails" : [75], "OrderTaskDetails" : "76", "OrderGiftDetails" : [78], )"
        R"("OrderOutTime" : NumberLong(79), "OrderDetailsMonth" : [81], )"
        R"("OrderOutTimeMonth" : NumberLong(82), "PveAward" : 83, "ResetOrder" : 84, )"
        R"("PayLimitGift" : [NumberLong(86)], "LimitGift" : [{ "GiftId" : 89, "GiftType" : 90, )"
        R"("BuyState" : 91, "LeftTime" : 92, "SyncTime" : NumberLong(93), "CdTime" : 94, "BigType" : 95, )"
        R"("ShowAgain" : 96 }], "CallToday" : 97, "ZodiRuvuData" : { "BoxLevel" : 99, "BoxExp" : 100, )"
        R"("KingDatas" : [{ "KingType" : 103, "KingLevel" : 104, "KingExp" : 105, "CardGroup" : [107] }], )"
        R"("CurKingType" : 108, "DungeonAward" : [110], "BoxCallCount1" : 111, "BoxCallCount2" : 112, )"
        R"("BoxCallAdFree1" : 113, "BoxCallAdMaxFree1" : 114, "BoxCallAdFree2" : 115, )"
        R"("BoxCallAdMaxFree2" : 116, "PowerState" : 117, "ShopRefreshTime" : NumberLong(118), )"
        R"("TechLvs" : [120], "TechGetAwardLvl" : 121, "LeftHookTime1" : 122, "LeftHookTime2" : 123, )"
        R"("HookAwards" : [{ "ItemType" : 126, "ItemId" : 127, "ItemNum" : 128, "ItemQuality" : 129, )"
        R"("CardId" : 130 }], "TotalAdCount" : 131, "TotalSweepCount" : 132, "SweepFree" : 133, )"
        R"("SweepMaxFree" : 134, "SweepAdFree" : 135, "SweepAdMaxFree" : 136 } })");
    // Lists other than C hold an element here, because an empty one would come back unchanged even
    // after the members of its elements had been renamed.
    ExpectReadsBack<PlayerHeroInfo>(
        R"({ "_id" : NumberLong(9), "C" : [], "PlayerId" : NumberLong(1), "HeroList" : [{ "HeroLv" : 4, )"
        R"("HeroId" : 5, "HeroExp" : 6, "Atkup" : 7, "Defup" : 8, "Apup" : 9, "Mpup" : 10, "UpNum" : 11, )"
        R"("EquipList" : [NumberLong(13)], "Skills" : [15], "StarLevel" : 16, "StarChildLevel" : 17, )"
        R"("Solders" : [19], "CurrentJob" : { "JobId" : 21, "Rank" : 22 }, "HasJobs" : [{ "JobId" : 25, )"
        R"("Rank" : 26 }] }] })");
    // The key is spelled "Tittle" in saved texts, so that spelling has to stay.
    ExpectReadsBack<PlayerMailInfo>(
        R"({ "_id" : NumberLong(9), "C" : [], "PlayerId" : NumberLong(1), "MailList" : [{ "Tittle" : "4", )"
        R"("Content" : "5", "Award" : "6", "Createtime" : 7, "State" : 8 }] })");
    ExpectReadsBack<PlayerOneEventInfo>(
        R"({ "_id" : NumberLong(9), "C" : [], "PlayerId" : NumberLong(1), "OneList" : [{ "EventStr" : "4", )"
        R"("OneEventId" : 5, "Extend" : 6 }] })");
    // The inner "PlayerPVPInfo" is not the record of that name: it starts with UserId and puts
    // PortraitId before CityId, where the record has PlayerId and the opposite order. It occurs
    // under the suzerain, the captives and the neighbours, and a neighbour has a suzerain of its
    // own, which makes this the deepest nesting of these texts.
    ExpectReadsBack<PlayerPVPInfo>(
        R"({ "_id" : NumberLong(9), "C" : [], "PlayerId" : NumberLong(1), "NickName" : "2", "CityId" : 3, )"
        R"("PortraitId" : 4, "Power" : 5, "Rank" : 6, "RankLevel" : 7, )"
        R"("SuzerainInfo" : { "PlayerPVPInfo" : { "UserId" : NumberLong(10), "NickName" : "11", )"
        R"("PortraitId" : 12, "CityId" : 13, "Power" : 14, "Rank" : 15, "RankLevel" : 16 }, "AddGold" : 17, )"
        R"("AddExp" : 18, "PosId" : 19 }, "CaptiveList" : [{ "PlayerPVPInfo" : { "UserId" : NumberLong(23), )"
        R"("NickName" : "24", "PortraitId" : 25, "CityId" : 26, "Power" : 27, "Rank" : 28, )"
        R"("RankLevel" : 29 }, "AddGold" : 30, "AddExp" : 31, "PosId" : 32 }], )"
        R"("NeighborList" : [{ "PlayerPVPInfo" : { "UserId" : NumberLong(36), "NickName" : "37", )"
        R"("PortraitId" : 38, "CityId" : 39, "Power" : 40, "Rank" : 41, "RankLevel" : 42 }, )"
        R"("Suzerain" : { "PlayerPVPInfo" : { "UserId" : NumberLong(45), "NickName" : "46", )"
        R"("PortraitId" : 47, "CityId" : 48, "Power" : 49, "Rank" : 50, "RankLevel" : 51 }, "AddGold" : 52, )"
        R"("AddExp" : 53, "PosId" : 54 }, "SaveFormation" : 55 }], "SaveFormation" : 56 })");
    ExpectReadsBack<PlayerShopInfo>(
        R"({ "_id" : NumberLong(9), "C" : [], "PlayerId" : NumberLong(1), "ShopList" : [{ "ShopId" : 4, )"
        R"("ShopType" : 5, "ResetType" : 6, "BuyCount" : 7, "BuyMaxCount" : 8, "AdBuyCount" : 9, )"
        R"("AdBuyMaxCount" : 10, "RandomShopItemId" : 11, "RandomShopItemNum" : 12, "RandomCostItemId" : 13, )"
        R"("RandomCostItemNum" : 14 }] })");
    // The elements look like those of PlayerTechInfo below, but the list has another name, so a
    // text of one record doesn't serve for the other.
    ExpectReadsBack<PlayerSoldierTechInfo>(R"({ "_id" : NumberLong(9), "C" : [], "PlayerId" : NumberLong(1), )"
                                           R"("PlayerSoldierTechList" : [{ "TechId" : 4, "TechLv" : 5 }] })");
    ExpectReadsBack<PlayerTechInfo>(
        R"({ "_id" : NumberLong(9), "C" : [], "PlayerId" : NumberLong(1), "TechList" : [{ "TechId" : 4, )"
        R"("TechLv" : 5 }] })");
    ExpectReadsBack<PlayerFormationInfo>(R"({ "_id" : NumberLong(9), "C" : [], "PlayerId" : NumberLong(1), )"
                                         R"("FormationList" : [{ "FormationId" : 4, "FormationStr" : "5" }] })");
    // This record and the next have no PlayerId, so none may appear when they are written back.
    ExpectReadsBack<PlayerAwardInfo>(R"({ "_id" : NumberLong(9), "C" : [], "Taken" : ["1"], "TakenToday" : ["2"], )"
                                     R"("Deeds" : [3], "EventBegun" : 4 })");
    ExpectReadsBack<ExchangeCode>(
        R"({ "_id" : NumberLong(9), "C" : [], "ExchangeId" : 1, "ExchangeKey" : "2", "Award" : "3", )"
        R"("UsedNum" : 4 })");
}
