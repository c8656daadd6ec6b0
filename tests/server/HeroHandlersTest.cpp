/*
 * Sends requests that raise, equip and teach a hero, and checks answers, prices and the saved
 * state. The fixture loads small tables with round numbers and a list of two heroes and one card.
 * Tests prepare the player with Own and Change, which save at once, then ask, and read the result
 * back with Saved and Owned. A refused request should cost nothing, so many tests compare what is
 * owned after a refusal as well.
 */
#include "server/items/Bag.h"
#include "server/messages/Hero.h"
#include "tests/server/ServerTest.h"

using namespace EModel;

namespace {

constexpr int32_t hero = 1001;
constexpr int32_t fragment = 101001;
// Ordered by the experience they give: 10, 50, 200 and 1000.
constexpr int32_t books[] = {20001, 20002, 20003, 20004};

class HeroHandlersTest : public ServerTest {
protected:
    HeroHandlersTest() {
        Load({
            {"Item",
             R"([{"ID":20001,"Type":1,"Overlap":1,"Effect":"10"},{"ID":20002,"Type":1,"Overlap":1,"Effect":"50"},
                         {"ID":20003,"Type":1,"Overlap":1,"Effect":"200"},{"ID":20004,"Type":1,"Overlap":1,"Effect":"1000"},
                         {"ID":101001,"Type":1,"Type2":3,"Overlap":1,"Effect":"10002:5|12:1"},{"ID":10002,"Type":1,"Overlap":1},
                         {"ID":60001,"Type":2,"Type2":3,"Type3":1},{"ID":60002,"Type":2,"Type2":2,"Type3":2}])"},
            {"configuration", R"([{"ID":1002,"Ids":0.8},{"ID":1003,"Ids1":"12:20"},{"ID":1004,"Ids1":"12:30"},
                                  {"ID":1005,"Ids1":"12:5"},{"ID":1006,"Ids1":"20001|20002|20003|20004"},
                                  {"ID":1007,"Ids":200},{"ID":2005,"Ids1":"1:1,2:1,3:20"}])"},
            {"EXP", R"([{"Level":1,"Exp":10},{"Level":2,"Exp":15},{"Level":3,"Exp":100},{"Level":4,"Exp":35},
                        {"Level":5,"Exp":300},{"Level":6,"Exp":400}])"},
            {"HeroStar",
             R"([{"ID":1,"HeroId":1001,"Star":1,"Cost":"101001:20"},{"ID":2,"HeroId":1001,"Star":2,"Cost":"0"}])"},
            {"Creature", R"([{"ID":1001,"Type":1,"InitCareer":"11"}])"},
            {"Career",
             R"([{"ID":1,"CareerId":11,"Grade":1,"Type":1,"UpGrade":"12|14","InitSkill":"81|82","InitTroop":"101"},
                           {"ID":2,"CareerId":12,"Grade":2,"Lv":3,"UpGrade":"13","UnlockSkill":"83","UnlockTroop":"102|103|104"},
                           {"ID":3,"CareerId":13,"Grade":3,"UpGrade":"0"},{"ID":4,"CareerId":14,"Grade":2,"Lv":50}])"},
            {"CareerLv", R"([{"ID":1,"CareerId":11,"Type1":0,"UnlockLv":3,"CostProp":"12:7"},
                             {"ID":2,"CareerId":11,"Type1":1,"CostProp":"0","UnlockSkill":84}])"},
        });
        Edit([](PlayerRecords& player) {
            // The player's level is the ceiling for his heroes, here 5.
            player.Change<PlayerBaseInfo>().PlayerLevel = 5;
            // The last entry is a card that lies in the same list; a request to raise it is
            // answered as if there were no such hero.
            player.Change<PlayerHeroInfo>().HeroList = {Hero(hero), Hero(hero + 1), {.HeroLv = 1, .HeroId = 10101}};
        });
    }

    // Makes a hero of level 3 with his first job. Zeros stand for empty places: four for equipment
    // and three each for skills and soldiers.
    static PlayerHeroData Hero(int32_t id) {
        return {.HeroLv = 3,
                .HeroId = id,
                .EquipList = {0, 0, 0, 0},
                .Skills = {0, 0, 0},
                .StarLevel = 1,
                .Solders = {0, 0, 0},
                .CurrentJob = HeroJobInfo{.JobId = 11},
                .HasJobs = {{.JobId = 11}}};
    }

    void Own(const ItemCounts& items) {
        Edit([&](PlayerRecords& player) { Grant(player, items); });
    }
    // Reads the records afresh and gives a copy of the first hero, so it shows what the last
    // request saved and does not follow later changes.
    PlayerHeroData Saved() { return Records().Get<PlayerHeroInfo>().HeroList[0]; }
    void Change(auto change) {
        Edit([&](PlayerRecords& player) { change(player.Change<PlayerHeroInfo>().HeroList[0]); });
    }
};

}  // namespace

TEST_F(HeroHandlersTest, BooksAreReadFromTheSmallestUntilTheNextLevel) {
    Own({{books[0], 5}, {books[2], 1}});
    Change([](PlayerHeroData& data) { data.HeroExp = 20; });
    // The small books bring him to 70 of the 100 needed, so the book of 200 is opened as well, and
    // what is left of it carries on into the next levels.
    const auto answer = Ask(C2G_HeroUpLevel{.HeroId = hero, .Type = HeroUpLevelType::UpLevel});
    // 20 + 50 + 200 are 100 for level 3, 35 for level 4 and the rest for level 5.
    EXPECT_EQ(answer.UpHeroLv, 5);
    EXPECT_EQ(answer.UpHeroExp, 135);
    EXPECT_EQ(Owned(books[0]) + Owned(books[2]), 0);
    EXPECT_EQ(Saved().HeroLv, 5);
}

TEST_F(HeroHandlersTest, NoHeroOutgrowsThePlayer) {
    Own({{books[1], 100}});
    const auto all = Ask(C2G_HeroUpLevel{.HeroId = hero, .Type = HeroUpLevelType::UpAll});
    EXPECT_EQ(all.UpHeroLv, 5);
    // From level 3 to 5 he needs 100 and 35. Three books of 50 cover the 135, and the other 97
    // stay.
    EXPECT_EQ(Owned(books[1]), 97);
    EXPECT_FALSE(Ask(C2G_HeroUpLevel{.HeroId = hero, .Type = HeroUpLevelType::UpAll}).Message.empty());
    // At the ceiling the request is refused before a book is used up.
    EXPECT_EQ(Owned(books[1]), 97);
    EXPECT_EQ(Ask(C2G_HeroUpLevel{.HeroId = 10101, .Type = HeroUpLevelType::UpAll}).Message, "英雄不存在");
}

TEST_F(HeroHandlersTest, AResetGivesPartOfTheExperienceBack) {
    const C2G_HeroUpLevel reset{.HeroId = hero, .Type = HeroUpLevelType::Reset};
    Change([](PlayerHeroData& data) { data.HeroLv = 4, data.HeroExp = 30; });
    EXPECT_EQ(Ask(reset).Message, "钻石不足");
    Own({{Currency::Diamonds, 500}});
    // Levels 1 to 3 took 10, 15 and 100, and 30 more are in hand. Of the 15 books this makes, the
    // share of 0.8 from the tables gives 12 back.
    EXPECT_EQ(Ask(reset).UpHeroLv, 1);
    EXPECT_EQ(Owned(books[0]), 12);  // 155 experience are 15 books
    EXPECT_EQ(Owned(Currency::Diamonds), 300);
    // A hero of level 1 has nothing to reset, so the 200 diamonds are not taken again.
    EXPECT_FALSE(Ask(reset).Message.empty());
    EXPECT_EQ(Owned(Currency::Diamonds), 300);
}

TEST_F(HeroHandlersTest, StarsAndRanksEndAtTheLastRow) {
    EXPECT_EQ(Ask(C2G_HeroUpStatLevel{.HeroId = hero}).Message, "物品不足");
    Own({{fragment, 50}, {Currency::Gold, 10}});
    EXPECT_EQ(Ask(C2G_HeroUpStatLevel{.HeroId = hero}).StarLevel, 2);
    // The row for star 2 has the cost 0, which ends the rise, and the remaining 30 fragments are
    // kept.
    EXPECT_EQ(Ask(C2G_HeroUpStatLevel{.HeroId = hero}).Message, "已经满级");
    EXPECT_EQ(Owned(fragment), 30);

    // The hero's level 3 is just enough for the UnlockLv of this row, and the 7 gold leave 3 of
    // 10.
    EXPECT_EQ(Ask(C2G_HeroUpRank{.HeroId = hero}).Rank, 1);
    EXPECT_EQ(Saved().HasJobs[0].Rank, 1);
    EXPECT_EQ(Ask(C2G_HeroUpRank{.HeroId = hero}).Message, "已经满级");
    EXPECT_EQ(Owned(Currency::Gold), 3);
}

TEST_F(HeroHandlersTest, JobsAreLearntInOrderAtThePricesOfTheTables) {
    Own({{Currency::Gold, 100}});
    const auto change = [&](int32_t job) {
        // The request names a price of nothing, which the server must ignore in favour of the
        // tables.
        return Ask(C2G_HeroTransfer{.HeroId = hero, .CareerId = job, .Cost = "12:0"});
    };
    // Job 13 follows only on 12, 14 needs level 50, and 99 has no row.
    EXPECT_FALSE(change(13).Message.empty());
    EXPECT_EQ(change(14).Message, "等级不足");
    EXPECT_EQ(change(99).Message, "找不到职业配置");
    EXPECT_EQ(change(12).CurrentJob->JobId, 12);
    EXPECT_EQ(change(13).HasJobs.size(), 3u);
    // Going back to a job already learnt costs 5, after the 20 and 30 for the two new ones.
    EXPECT_EQ(change(11).CurrentJob->JobId, 11);
    EXPECT_EQ(Owned(Currency::Gold), 100 - 20 - 30 - 5);
    EXPECT_FALSE(change(11).Message.empty());
}

TEST_F(HeroHandlersTest, FragmentsAreSalvagedOnce) {
    Own({{fragment, 3}});
    const int64_t stack = Records().Get<PlayerItemInfo>().Items[0].Id;
    // One unknown Id makes the whole request fail, so the valid stack next to it is kept too.
    EXPECT_EQ(Ask(C2G_HeroDebrisSalvage{.UIdList = {stack, 1}}).Message, "物品不足");
    EXPECT_EQ(Owned(fragment), 3);
    // The stack is named twice but counted once: 3 fragments give 3 times 5 things and 3 times 1
    // gold.
    EXPECT_EQ(Ask(C2G_HeroDebrisSalvage{.UIdList = {stack, stack}}).Message, "");
    EXPECT_EQ(Owned(10002), 15);
    EXPECT_EQ(Owned(Currency::Gold), 3);
    EXPECT_EQ(Owned(fragment), 0);
}

TEST_F(HeroHandlersTest, SkillsNeedToBeUnlockedAndFitOnce) {
    const auto put = [&](int32_t skill, int32_t place) {
        return Ask(C2G_HeroChangeSkill{.HeroId = hero, .SkillId = skill, .Pos = place}).Message;
    };
    EXPECT_EQ(put(82, 2), "");
    EXPECT_EQ(put(82, 1), "已经配置");
    EXPECT_EQ(put(81, 3), "参数卡槽错误");
    EXPECT_EQ(put(81, -1), "参数卡槽错误");
    // Skill 83 belongs to job 12, and 84 to the first rank of job 11; he has neither yet.
    EXPECT_EQ(put(83, 0), "技能尚未解锁");
    EXPECT_EQ(put(84, 0), "技能尚未解锁");
    Change([](PlayerHeroData& data) { data.HasJobs = {{.JobId = 11, .Rank = 1}, {.JobId = 12}}; });
    EXPECT_EQ(put(83, 0), "");
    EXPECT_EQ(put(84, 1), "");
    // Skill 0 empties a place.
    EXPECT_EQ(put(0, 2), "");
    EXPECT_EQ(Saved().Skills, (std::vector<int32_t>{83, 84, 0}));
}

TEST_F(HeroHandlersTest, YoungHeroesLeadFewerSoldiers) {
    Change([](PlayerHeroData& data) { data.HasJobs.push_back({.JobId = 12}); });
    const auto lead = [&](int32_t soldier, int32_t place) {
        return Ask(C2G_HeroChangeSoldier{.HeroId = hero, .SoldierId = soldier, .Pos = place}).Message;
    };
    EXPECT_EQ(lead(101, 0), "");
    EXPECT_EQ(lead(102, 1), "");
    // The table asks level 20 for a third soldier and the hero has 3. Replacing the one in place 0
    // keeps the number at two and is allowed.
    EXPECT_EQ(lead(103, 2), "已超过可出战士兵的最大数量");
    EXPECT_EQ(lead(103, 0), "");
    EXPECT_EQ(Saved().Solders, (std::vector<int32_t>{103, 102, 0}));
}

TEST_F(HeroHandlersTest, EquipmentFitsOneHeroInItsOwnSlot) {
    int64_t sword = 0, necklace = 0;
    Edit([&](PlayerRecords& player) {
        auto& items = player.Change<PlayerItemInfo>().Items;
        // The Id is copied at once, since the next insertion may move the list and leave a
        // reference to this piece invalid.
        sword = items.emplace_back(ItemEntity{{.Id = 71}, 60001, 1, EquipItem()}).Id;
        necklace = items.emplace_back(ItemEntity{{.Id = 72}, 60002, 1, EquipItem()}).Id;
        items.push_back({{.Id = 73}, fragment, 1, {}});
    });
    const auto wear = [&](int32_t who, int64_t piece, int32_t place) {
        return Ask(C2G_HeroChangeEquip{.HeroId = who, .EquipId = piece, .Pos = place}).Message;
    };
    // The four places count from 0, so 4 lies just beyond the last.
    EXPECT_EQ(wear(hero, sword, 4), "装备槽不存在");
    EXPECT_EQ(wear(hero, 99, 0), "装备不存在");
    EXPECT_EQ(wear(hero, 73, 0), "该物品不是装备");
    EXPECT_EQ(wear(hero, necklace, 3), "装备类型不符，无法穿戴");
    EXPECT_NE(wear(hero, sword, 1), "");
    EXPECT_EQ(wear(hero, sword, 0), "");
    // A piece that one hero wears is refused to another until EquipId 0 has taken it off.
    EXPECT_NE(wear(hero + 1, sword, 0), "");
    EXPECT_EQ(wear(hero, 0, 0), "");
    EXPECT_EQ(wear(hero + 1, sword, 0), "");
    EXPECT_EQ(Saved().EquipList[0], 0);
}
