/*
 * Checks the client's picture of the player: how updates are merged into it, and what the sorted
 * lists, opening hours, tasks and purchases make of it. Most tests hand records straight to the
 * manager, as if a server had sent them. Those that call NewPlayer also send real requests, and
 * edit the save first where the player needs more than he starts with. They share the one manager
 * behind Player(), and ids have to exist in the configuration tables unless a test wants them to
 * be rejected.
 */
#include "client/player/Bag.h"
#include "client/player/Dialogs.h"
#include "client/player/Energy.h"
#include "client/player/NetworkPlayerManager.h"
#include "client/player/Roster.h"
#include "client/player/Tasks.h"
#include "client/player/requests/heroes/PlayerHeroHelper.h"
#include "client/player/requests/tasks/MissionHelper.h"
#include "server/items/Bag.h"
#include "server/player/OneEvents.h"
#include "tests/client_player/PlayerTest.h"

using namespace RQFramework;
using EModel::PlayerHeroData;
using EModel::PlayerItemData;
using testing::ElementsAre;
using enum UINotifEnum;

namespace {

// Collects one member of every record in list order, so that a whole list can be compared at once.
// An empty list is fine, since front() stands only in decltype and is never run.
template <class Record, class Member>
auto Each(const List<Record>& list, Member member) {
    std::vector<std::decay_t<decltype(list.front()->*member)>> values;
    for (const Record* record : list) values.push_back(record->*member);
    return values;
}

class NetworkPlayerManagerTest : public PlayerTest {
protected:
    NetworkPlayerManager& player = Player();

    // `equipment` holds the Id of each worn piece, not its Itemid; 0 is an empty slot.
    static PlayerHeroData Hero(int id, int level, std::vector<int64_t> equipment = {}) {
        return {.HeroLv = level, .HeroId = id, .EquipList = std::move(equipment), .CurrentJob = EModel::HeroJobInfo{}};
    }
    void Remember(int id, const std::string& text, int number = 0) {
        player.SetSingOneEventDataDict({.EventStr = text, .OneEventId = id, .Extend = number});
    }
};

TEST_F(NetworkPlayerManagerTest, APointerStaysGoodWhileHeHasTheThing) {
    player.UpdatePlayerAllHeroData({Hero(3001, 1), Hero(1001, 1)});
    const PlayerHeroData* hero = player.PlayerHeroDic.Find(1001);
    player.UpdatePlayerHeroData(Hero(1001, 2));
    // A full list updates the heroes it names in place and removes the others. The pointer taken
    // before therefore reads level 3, and 3001 is gone.
    player.UpdatePlayerAllHeroData({Hero(1001, 3), Hero(2001, 1)});
    EXPECT_EQ(hero->HeroLv, 3);
    EXPECT_EQ(GetFirstHero(), hero);
    EXPECT_EQ(player.PlayerHeroDic.Find(3001), nullptr);

    Tips();
    // An update for a single hero changes only one he has; it doesn't bring back 3001. Looking him
    // up by ID then gives a record with HeroId 0.
    player.UpdatePlayerHeroData(Hero(3001, 5));
    EXPECT_EQ(player.PlayerHeroDic.size(), 2u);
    EXPECT_FALSE(Heard(UPDATE_PLAYER_HERO_DATA));
    EXPECT_EQ(player.GetPlayerHeroDataByID(3001).HeroId, 0);
}

TEST_F(NetworkPlayerManagerTest, WhatADamagedSaveNamesWronglyIsLeftOut) {
    player.UpdatePlayerAllHeroData({Hero(1001, 1), Hero(77777, 1), Hero(3001, 1)});
    EXPECT_EQ(player.PlayerHeroDic.size(), 2u);
    // Of the four entries, "q001" is no number and 9 is no hero he owns. The others keep their
    // order, and the last bar adds no entry.
    player.UpdateAllFormationData({{.FormationId = 1, .FormationStr = "1001|q001|9|3001|"}});
    EXPECT_THAT(GetPlayerFormationDataByType(EModel::FormationType(1)), ElementsAre(1001, 3001));

    player.UpdatePlayerAllItemData(
        {{.Id = 1, .Itemid = 77777, .ItemNum = 1}, {.Id = 2, .Itemid = 10001, .ItemNum = 1}});
    EXPECT_THAT(Each(SortBagItemList(BagItemType::All), &PlayerItemData::Id), ElementsAre(2));
    EXPECT_TRUE(SortEquipListByType(EquipType::Default).empty());
}

TEST_F(NetworkPlayerManagerTest, OfAnItemThatIsUsedUpNothingStays) {
    player.UpdatePlayerItemData(PlayerItemData{.Id = 1, .Itemid = 10001, .ItemNum = 5});
    // Records are kept by Id: a second one with the same Itemid but no amount is not added, and
    // leaves the five of Id 1 alone.
    player.UpdatePlayerItemData(PlayerItemData{.Id = 2, .Itemid = 10001, .ItemNum = 0});
    EXPECT_EQ(player.PlayerItemDic.size(), 1u);
    // The record for Id 1 names no Itemid, so what is to be removed has to be found by its Id.
    player.UpdatePlayerItemData({PlayerItemData{.Id = 1}, PlayerItemData{.Id = 3, .Itemid = 10002, .ItemNum = 1}});
    EXPECT_EQ(player.GetPlayerItemDataById(10001), nullptr);
    EXPECT_NE(player.GetPlayerItemDataById(10002), nullptr);
}

TEST_F(NetworkPlayerManagerTest, TheLineUpComesFirstThenTheBest) {
    const auto& creatures = ConfigManager::Instance().allBaseCreatureDataDict;
    // `plain` becomes the first hero of the table, and `rare` the last one of a higher quality
    // than his.
    int plain = 0, rare = 0;
    for (const auto* hero : ConfigManager::Instance().GetHeroDataList()) {
        if (plain == 0) plain = hero->ID;
        if (hero->Quality > creatures.At(plain).Quality) rare = hero->ID;
    }
    ASSERT_NE(rare, 0);
    player.UpdatePlayerAllHeroData({Hero(plain, 50), Hero(rare, 1), Hero(2008, 1)});
    player.UpdatePlayerFormationData(EModel::FormationType::Pve, {2008, 7});
    // The text keeps 7 although he has no such hero; the sorted list below leaves it out.
    EXPECT_EQ(player.playerFormationDic[EModel::FormationType::Pve], "2008|7|");
    // 2008 leads because he is in the line-up. After him quality counts before level, so `rare` at
    // level 1 comes before `plain` at level 50.
    EXPECT_THAT(Each(GetSortHeroList(EModel::FormationType::Pve), &PlayerHeroData::HeroId),
                ElementsAre(2008, rare, plain));
    EXPECT_EQ(GetHeroLvNum(50), 1);
}

TEST_F(NetworkPlayerManagerTest, WornEquipmentIsNotOfferedAgain) {
    const config::Item* sword = config::FirstRow(ConfigManager::Instance().ItemDict,
                                                 config::Is(&config::Item::Type, 2, &config::Item::Type2, 3));
    player.UpdatePlayerAllItemData({{.Id = 1, .Itemid = sword->ID, .Level = 1, .ItemNum = 1},
                                    {.Id = 2, .Itemid = sword->ID, .Level = 9, .ItemNum = 1},
                                    {.Id = 3, .Itemid = 10001, .ItemNum = 1}});
    // The hero wears piece 2. It still leads the weapons, with level 9 before level 1, but is
    // missing where worn pieces are left out. The bag shows neither sword, only item 3.
    player.UpdatePlayerAllHeroData({Hero(1001, 1, {0, 2})});
    EXPECT_THAT(Each(SortEquipListByType(EquipType::WEAPON), &PlayerItemData::Id), ElementsAre(2, 1));
    EXPECT_THAT(Each(SortEquipListByTypeExceptHeroEquip(EquipType::Default), &PlayerItemData::Id), ElementsAre(1));
    EXPECT_THAT(Each(SortBagItemList(BagItemType::All), &PlayerItemData::Id), ElementsAre(3));
    EXPECT_EQ(GetEquipOwner(2), 1001);
}

TEST_F(NetworkPlayerManagerTest, OpeningHoursAreTimesOfDay) {
    struct Case {
        // Weekday, opening and closing time, with bars between several periods; "0" is open at any
        // time.
        const char* hours;
        // Seconds added to Tuesday noon: 31 * 60 is 12:31, just after closing at 12:30, and 12 *
        // 3600 + 5 is five seconds into Wednesday.
        int64_t afterNoon;
        bool open;
    };
    // Tuesday noon, and later.
    const Case cases[] = {
        {"0", 0, true},
        {"2,10:0:0,12:30:0", 15 * 60 + 7, true},
        {"2,10:0:0,12:30:0", 31 * 60, false},
        {"1,0:0:0,23:59:59", 0, false},
        {"1,0:0:0,23:59:59|2,9:30:0,13:15:0", 0, true},
        {"3,0:0:0,0:0:9", 12 * 3600 + 5, true},
    };
    for (const auto& [hours, afterNoon, open] : cases) {
        player.SetServerTime(now + afterNoon);
        EXPECT_EQ(player.CheckServerTime(hours), open) << hours << " + " << afterNoon;
    }
}

TEST_F(NetworkPlayerManagerTest, ListsGrowWithTheStages) {
    const int stages = ConfigManager::Instance().GetMigongTotalCount();
    player.PlayerBaseData.PveMaxLevel = 13;
    player.SetOneEventDataIoacl({{.EventStr = "3|1", .OneEventId = EModel::OneEvent::StageStars}});
    const auto& text = player.GetFindOneEventData(EModel::OneEvent::StageStars)->EventStr;
    // The saved text covers two stages and is filled up to all of them; n entries have n - 1 bars.
    // The added ones bring no stars, so the sum stays 3 + 1.
    EXPECT_EQ(std::ranges::count(text, '|'), stages - 1);
    EXPECT_EQ(GetDungeonsStarNum(), 4);
}

TEST_F(NetworkPlayerManagerTest, WhatATaskHasCountedOnceIsNotLost) {
    using enum TaskWanCheng;
    NewPlayer();
    // Puts one of each item in this range into the save, so that there are enough pieces to wear.
    // The login that follows brings them to the client.
    EditSave([](EModel::PlayerRecords& records) {
        for (const auto& item : ConfigManager::Instance().ItemDict) {
            if (item.ID > 60000 && item.ID < 70000) EModel::AddItem(records, item.ID, 1);
        }
    });
    ASSERT_TRUE(Wait(EModel::LoginHelper::OnLoginAsync()));
    const auto* task = config::FirstRow(ConfigManager::Instance().MissionDict,
                                        config::Is(&config::Mission::Type, 2, &config::Mission::SubType, 9));
    const auto state = [&] {
        const auto tasks = MissionListStr(TaskKind::AchievementType);
        return std::ranges::find(tasks, task, &MissionProgress::mission)->state;
    };
    // Pairs of hero and kind that are already filled. A second piece of the same kind would only
    // replace the first, and the task would not advance.
    std::vector<std::pair<int, int>> worn;
    const auto wear = [&](int hero, int64_t piece, int kind) {
        return Wait(EModel::PlayerHeroHelper::HeroChangeEquipAsync(hero, piece, kind));
    };
    heard.clear();
    for (const auto& hero : player.PlayerHeroDic) {
        for (const auto& item : player.PlayerItemDic) {
            // Leaves only the inner loop; for the remaining heroes it stops again at their first
            // item.
            if (static_cast<int>(worn.size()) == task->UseNum) break;
            const int id = hero.HeroId, kind = ConfigManager::Instance().ItemDict.At(item.Itemid).Type2;
            if (item.SkillId == 0 && item.Level == 0) continue;
            if (std::ranges::count(worn, std::pair(id, kind)) == 0 && wear(id, item.Id, kind))
                worn.emplace_back(id, kind);
        }
    }
    ASSERT_EQ(static_cast<int>(worn.size()), task->UseNum);
    EXPECT_TRUE(Heard(UINotifEnum::UPDATE_MISSON_PANEL)) << "the hall's next goal may have been just that";
    EXPECT_EQ(state(), CompletedTask);

    // Piece 0 takes the equipment off. Now one piece fewer is worn than the task asks for, yet it
    // must stay completed and claimable.
    ASSERT_TRUE(wear(worn[0].first, 0, worn[0].second));
    EXPECT_EQ(state(), CompletedTask);
    EXPECT_TRUE(Wait(EModel::MissionHelper::ClaimMissionAsync(*task))) << Tips();
    EXPECT_EQ(state(), DrawTask);

    Start();
    ASSERT_TRUE(Wait(EModel::LoginHelper::OnLoginAsync()));
    // After the restart the state can only come from the save, so this shows that the claim was
    // stored.
    EXPECT_EQ(state(), DrawTask);
}

TEST_F(NetworkPlayerManagerTest, DamagedTasksAreLeftOut) {
    using namespace config;
    // An entry is id, count and state joined by plus signs. "x", "5+1" and the empty entry lack
    // parts and are dropped, while state 2 is read as DrawTask.
    EXPECT_THAT(ReadMissions("101+3+0|x|5+1||102+5+2"),
                ElementsAre(SavedMission{101, 3}, SavedMission{102, 5, TaskWanCheng::DrawTask}));
    // "0" stands for an empty list, in reading and in writing.
    EXPECT_TRUE(ReadMissions("0").empty());
    EXPECT_EQ(WriteMissions({}), "0");
    EXPECT_EQ(WriteMissions(ReadMissions("101+3+0|102+5+2")), "101+3+0|102+5+2");
}

TEST_F(NetworkPlayerManagerTest, EnergyCostsABiscuitOrMoreAndMoreDiamonds) {
    NewPlayer();
    EditSave([](EModel::PlayerRecords& records) { records.Change<EModel::PlayerBaseInfo>().Crystal = 1000; });
    int refilled = 0;
    const auto buy = [&] {
        // Emptied first, so that the last notification is the panel this call opens. Its yes() is
        // the player's consent, and the frames let the answer arrive.
        heard.clear();
        if (!CheckBuyEnergy([&] { ++refilled; })) return false;
        heard.back().Get<OPEN_COMMON_PANEL>().yes();
        Frames(3);
        return true;
    };
    // A biscuit would be offered before diamonds, so any he starts with are removed by an amount
    // of 0.
    if (const auto* biscuit = player.GetPlayerItemDataById(11004)) {
        auto none = *biscuit;
        none.ItemNum = 0;
        player.UpdatePlayerItemData(none);
    }
    const int before = player.PlayerBaseData.Energy;
    for (int i = 0; i < GetPlayerBuyEnergyCountMax(); ++i) EXPECT_TRUE(buy());
    EXPECT_EQ(refilled, GetPlayerBuyEnergyCountMax());
    // Every purchase must add the same energy and call back once; one more than the daily maximum
    // is refused with a tip.
    EXPECT_EQ(player.PlayerBaseData.Energy, before + refilled * GetPlayerBuyEnergyAdd());
    EXPECT_FALSE(buy());
    EXPECT_EQ(Tips(), "今天的体力已经买完了");

    player.UpdatePlayerItemData(PlayerItemData{.Id = 9, .Itemid = 11004, .ItemNum = 1});
    EXPECT_TRUE(CheckBuyEnergy({}));
    EXPECT_EQ(heard.back().Get<OPEN_COMMON_PANEL>().centent, "是否使用小圆饼干获得50点体力?");
}

TEST_F(NetworkPlayerManagerTest, AMonthlyCardEndsToTheSecond) {
    player.SetServerTime(1000);
    // Each card is a flag and an end time. At time 1000 an end of 1001 still counts, and 1000 no
    // longer does. The second card goes by its flag alone: "1+100" is valid although 100 has long
    // passed.
    Remember(EModel::OneEvent::MonthCards, "1+1001|0+0");
    EXPECT_TRUE(IsbuyYueka());
    EXPECT_FALSE(IsbuyGaojiYueka());
    Remember(EModel::OneEvent::MonthCards, "1+1000|1+100");
    EXPECT_FALSE(IsbuyYueka());
    EXPECT_TRUE(IsbuyGaojiYueka());
}

TEST_F(NetworkPlayerManagerTest, HeIsCongratulatedOnceForALevel) {
    // The panel reports the rise from the level last told, 3, to the present 5. Showing it brings
    // the told level up to date, so the second call stays silent.
    Player().ToldPlayerLevel = 3;
    Player().PlayerBaseData.PlayerLevel = 5;
    Player().ShowPlayerLevelUPByAward();
    ASSERT_TRUE(Heard(OPEN_LEVELUP_PANEL));
    EXPECT_EQ(heard.back().Get<OPEN_LEVELUP_PANEL>().oldlevel, 3);
    heard.clear();
    Player().ShowPlayerLevelUPByAward();
    EXPECT_FALSE(Heard(OPEN_LEVELUP_PANEL));
}

}  // namespace
