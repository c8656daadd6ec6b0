/*
 * Feeds short JSON texts to ReadRows and checks the typed rows that come out, then hands such rows
 * to Table and Groups to check order, lookup by key and refusal. Faults are expected as
 * TableError, and their messages are compared by fragments, so the wording around a fragment may
 * change freely.
 */
#include <gmock/gmock.h>

#include "config/rows/Heroes.h"
#include "config/rows/Kings.h"
#include "config/rows/Texts.h"
#include "config/store/ReadRows.h"
#include "config/store/Table.h"

using namespace config;
using testing::HasSubstr;
using testing::ThrowsMessage;

// The type of the field decides, not the type of the JSON value: the text "1012" becomes the
// number 1012, and the number 0.2 becomes the text "0.2". Null leaves a text empty, and the column
// Unknown is passed over.
TEST(ReadRows, TakesNumbersAsTextsAndTextsAsNumbers) {
    const auto rows = ReadRows<configuration>(
        R"([{"ID":"1012","Ids":"1.5","Ids1":0.2,"notes":7,"Unknown":true},{"Ids2":"a|b","ID":5,"Ids":-3,"Ids1":null}])");
    ASSERT_EQ(rows.size(), 2u);
    EXPECT_EQ(rows[0].ID, 1012);
    EXPECT_EQ(rows[0].Ids, 1.5f);
    EXPECT_EQ(rows[0].Ids1, "0.2");
    EXPECT_EQ(rows[0].notes, "7");
    EXPECT_EQ(rows[1].Ids2, "a|b");
    EXPECT_EQ(rows[1].Ids, -3);
    EXPECT_EQ(rows[1].Ids1, "");
}

TEST(ReadRows, NamesTableRowAndColumnOfAFault) {
    // Rows are counted from 1 in the messages. 3000000000 is above 2147483647, the greatest signed
    // 32-bit number.
    const std::pair<const char*, std::vector<const char*>> cases[] = {
        {R"([{"Lv":1},{"Lv":"one"}])", {"table KingLv, row 2, column Lv", "one"}},
        {R"([{"Lv":1.5}])", {"row 1, column Lv", "1.5"}},
        {R"([{"Exp":3000000000}])", {"row 1, column Exp", "whole number"}},
        {R"([{"Exp":true}])", {"row 1, column Exp", "true"}},
        {R"([{"Exp":[1]}])", {"row 1, column Exp", "list"}},
        {R"([{"Lv":1},{"Lv":2)", {"table KingLv, row 2"}},
        {R"({"Lv":1})", {"table KingLv", "rows"}},
        {R"([4])", {"table KingLv", "rows"}},
        {"", {"table KingLv"}},
    };
    for (const auto& [text, parts] : cases) {
        for (const char* part : parts) {
            EXPECT_THAT([&] { ReadRows<KingLv>(text); }, ThrowsMessage<TableError>(HasSubstr(part))) << text;
        }
    }
}

TEST(Table, KeepsTheOrderOfTheFileAndRefusesAKeyGivenTwice) {
    Table<&King::Type> kings;
    kings.Assign(ReadRows<King>(R"([{"Type":3,"Id":1},{"Type":1,"Id":2}])"));
    EXPECT_EQ(kings.begin()->Type, 3);
    EXPECT_EQ(kings.At(1).Id, 2);
    EXPECT_EQ(kings.Find(2), nullptr);
    EXPECT_THAT([&] { kings.At(2); }, ThrowsMessage<TableError>("table King has no row 2"));

    // The second row is the one blamed, since key 5 is taken by then.
    EXPECT_THAT([&] { kings.Assign(ReadRows<King>(R"([{"Type":5},{"Type":5}])")); },
                ThrowsMessage<TableError>(AllOf(HasSubstr("table King, row 2"), HasSubstr("key 5"))));
    EXPECT_EQ(kings.size(), 2u);
}

TEST(Groups, ComeInTheOrderInWhichTheyAreFirstNamed) {
    Groups<&Skills::skillid> skills;
    skills.Assign(ReadRows<Skills>(R"([{"skillid":7,"ID":1},{"skillid":2,"ID":2},{"skillid":7,"ID":3}])"));
    // Key 7 leads although 2 is smaller, and its rows 1 and 3 are gathered in file order.
    EXPECT_EQ(skills.begin()->first, 7);
    ASSERT_EQ(skills.Find(7)->size(), 2u);
    EXPECT_EQ((*skills.Find(7))[1].ID, 3);
    EXPECT_EQ(skills.Find(1), nullptr);
}
