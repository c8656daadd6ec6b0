/*
 * Runs CheckTables on two small tables with a text of rules and compares the faults it reports as
 * plain sentences. FaultsOf is the way in for each test: it starts from sound tables, swaps one of
 * them if asked, and returns the fault texts. Faults in the tables come back as a list, while a
 * rule that can't be understood is expected as an exception.
 */
#include <gmock/gmock.h>

#include "config/check/TableChecker.h"

using namespace config;
using testing::Contains;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::ThrowsMessage;

namespace {

std::vector<TableShape> Shapes(const std::vector<std::string>& names) {
    std::vector<TableShape> shapes;
    // The shapes come in the order of AllTables(), not of the names asked for, and a name that
    // AllTables() doesn't have is left out silently.
    for (const TableShape& shape : AllTables()) {
        if (std::ranges::find(names, shape.name) != names.end()) shapes.push_back(shape);
    }
    return shapes;
}

// Two tables that are in order, one of them perhaps replaced.
std::vector<std::string> FaultsOf(const std::string& rules, const std::string& table = "",
                                  const std::string& rows = "") {
    std::map<std::string, std::string> texts = {
        {"Item", R"([{"ID":11,"Name":"宝石","Icon":"gem"},{"ID":12,"Name":"金币","Icon":"coin","Effect":"3"}])"},
        {"Qipack", R"([{"Id":1,"Day":1,"Reward":"1:12:500|1:11:5","Money":"11:20"},
                       {"Id":2,"Day":1,"Reward":"1:11:5","Money":0}])"}};
    // A name other than the two, such as Nonsense, is added as a third table that has no shape,
    // which is itself a fault to be found.
    if (!table.empty()) texts[table] = rows;
    const auto shapes = Shapes({"Item", "Qipack"});
    // Stands in for the drawn art: just these two icons exist, so ItemIcon[sword] must be
    // reported.
    const auto result = CheckTables(
        shapes, texts, rules, [](std::string_view art) { return art == "ItemIcon[gem]" || art == "ItemIcon[coin]"; });
    std::vector<std::string> faults;
    for (const Fault& fault : result.faults) faults.push_back(fault.Text());
    return faults;
}

// The line with let names a pattern that the Reward column uses further down. By it
// "1:12:500|1:11:5" is a list parted by |, each entry being 1, the key of an Item row and a number
// from 1 up. A condition after if limits a rule to some rows: Effect must be 3 in row 12 alone, so
// row 11 may leave it out.
const char* const kRules = R"(
key Item.ID
key Qipack.Id
let reward  1:Item:1..|...
needs Item.ID 11..12
rows Qipack 2  if Day=1
steps Qipack.Id from 1 to 2 per Day
Item.Name      text
Item.Icon      ItemIcon[*]
Item.Effect    3          if ID=12 and Name=/金币/
Qipack.Reward  reward
Qipack.Money   empty or 0 or Item:1..
)";

}  // namespace

TEST(TableChecker, FindsNothingInSoundTables) {
    EXPECT_THAT(FaultsOf(kRules), IsEmpty());
}

TEST(TableChecker, FindsEachKindOfPlantedFault) {
    // Both texts are left open, without the closing bracket, so that each case can add its faulty
    // row and close the list.
    const std::string items = R"([{"ID":11,"Name":"a","Icon":"gem"},{"ID":12,"Name":"金币","Icon":"coin","Effect":3})";
    const std::string packs = R"([{"Id":1,"Day":1,"Reward":"1:12:5"},)";
    const struct {
        std::string table, rows, fault;
    } cases[] = {
        {"Item", items + R"(,{"ID":"12","Name":"b","Icon":"gem","Effect":3}])",
         "Item, row 12, column ID: 12 is given twice"},
        {"Item", items + R"(,{"ID":13,"Icon":"gem"}])", "Item, row 13, column Name: \"\" is not a text"},
        {"Item", items + R"(,{"ID":13,"Name":"b","Icon":"sword"}])", "column Icon: ItemIcon[sword] is not drawn"},
        {"Item", items + R"(,{"ID":13,"Name":"b","Icon":"gem","Colour":1}])", "Item, row #3, column Colour"},
        {"Item", R"([{"ID":11,"Name":"b","Icon":"gem"}])", "Item, row 12, column ID: the game asks for this row"},
        {"Item", R"([{"ID":"x"}])", "table Item, row 1, column ID"},
        {"Qipack", packs + R"({"Id":2,"Day":1,"Reward":"1:99:5"}])",
         "Qipack, row 2, column Reward: Item has no row 99"},
        {"Qipack", packs + R"({"Id":2,"Day":1,"Reward":"1:12"}])", "Qipack, row 2, column Reward: \"1:12\" is not"},
        {"Qipack", packs + R"({"Id":2,"Day":1,"Reward":"1:12:5","Money":"9:5"}])", "column Money: Item has no row 9"},
        {"Qipack", packs + R"({"Id":3,"Day":1,"Reward":"1:12:5"}])",
         "Qipack, row 3, column Id: 3 comes where 2 should"},
        {"Qipack", "[]", "Qipack: 0 rows with Day=1 are too few, 2 are needed"},
        {"Nonsense", "[]", "Nonsense: there is no such table in the game"},
    };
    for (const auto& [table, rows, fault] : cases) {
        // Contains and not equality, because one change can cause several faults: with item 12
        // gone, the rows of Qipack that give item 12 are wrong too.
        EXPECT_THAT(FaultsOf(kRules, table, rows), Contains(HasSubstr(fault)));
    }
}

TEST(TableChecker, PatternsOfNestedLists) {
    // The separators nest. In "int:Item:1..#...#1..|..." the cell is parted by |, each part by #,
    // and the last piece there must be a plain number: "1:11:5#1:12:6#10" has two triples and then
    // 10, whereas "1:11:5#1:12:6" ends in a triple and is refused. Without "...", the count is
    // fixed, so "11|12|12" is too long for "Item|Item". A pattern between slashes must match the
    // whole cell, which is why "ab" fails.
    const std::tuple<const char*, const char*, bool> cases[] = {
        {"(1..6|num)#...", "1|1.05#2|1.1", true},
        {"(1..6|num)#...", "1|1.05#7|1.1", false},
        {"(1..6|num)#...", "", false},
        {"int:Item:1..#...#1..|...", "1:11:5#1:12:6#10|1:12:1#30", true},
        {"int:Item:1..#...#1..|...", "1:11:5#1:12:6|1:12:1#30", false},
        {"(1..|Item:...|1..|0..100)#...", "2|11:12|1|30#1|12|1|5", true},
        {"(1..|Item:...|1..|0..100)#...", "2|11:12|1|101", false},
        {"Item|Item", "11|12|12", false},
        {"Item@1", "11", true},
        {"Item@1", "12", false},
        {"Item.Name", "金币", true},
        {"empty or 1..2:int,...", "1:5,2:6", true},
        {"empty or 1..2:int,...", "3:5", false},
        {"/a|b/", "b", true},
        {"/a|b/", "ab", false},
    };
    for (const auto& [pattern, cell, fits] : cases) {
        // The condition keeps the pattern away from row 11, which has no Ids and is there to be
        // referred to.
        const std::string rules = std::string("key Item.ID\nItem.Ids ") + pattern + " if ID=12";
        const std::string rows = std::string(R"([{"ID":11},{"ID":12,"Name":"金币","Ids":")") + cell + "\"}]";
        EXPECT_EQ(FaultsOf(rules, "Item", rows).empty(), fits) << pattern << " for " << cell;
    }
}

TEST(TableChecker, RefusesRulesThatMakeNoSense) {
    for (const char* rule : {"Item.Colour text", "Item.Name txet", "Items.Name text", "Item.Name Qipack",
                             "sums Item.ID 5", "steps Item.ID per Type", "Item.Name text if Colour=1", "Item"}) {
        // The message must quote the rule itself, so that its writer can find it among many.
        EXPECT_THAT([&] { FaultsOf(rule); }, ThrowsMessage<std::invalid_argument>(HasSubstr(rule))) << rule;
    }
}
