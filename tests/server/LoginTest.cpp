/*
 * Checks what the server does to a player's saved records when he is made, logs in or asks for the
 * time, above all how it counts days while the machine's date is wrong. Time stands still unless a
 * test moves now, so the order of changes to now and of requests is what each test is about.
 * Requests go through Ask, while Edit and its helpers prepare or damage the stored records;
 * results are read from the answer or from the store. CreateRole sends the usual request, whereas
 * BeginAt rewrites two records directly and works on the game's own tables.
 */
#include <algorithm>

#include "engine/time/Clock.h"
#include "server/cards/CardData.h"
#include "server/heroes/Heroes.h"
#include "server/items/Bag.h"
#include "server/login/NewRole.h"
#include "server/messages/Login.h"
#include "server/player/OneEvents.h"
#include "tests/server/ServerTest.h"

using namespace EModel;

namespace {

constexpr int64_t hour = 3600;
constexpr int64_t day = 24 * hour;
// Tuesday, 15 July 2025, noon where the game's days begin.
constexpr int64_t tuesday = 1752552000;

// At namespace scope, so the clock's lambda can read it without a capture. Tests in one process
// share it, hence the constructor sets it anew.
int64_t now = tuesday;

class LoginTest : public ServerTest {
protected:
    LoginTest() {
        now = tuesday;
        // The wall clock counts milliseconds, now counts seconds.
        engine::SetWallClock([] { return now * 1000; });
        // Several expectations below rest on these rows: King names hero 10101 and initial names
        // hero 1001, the two a new player owns; the four Shop rows differ in the first number of
        // Limit, which decides when their purchases are forgotten; item 10001 of Migong's Pool
        // turns up among the idle awards. Change a row and the numbers in the tests change with
        // it.
        Load({
            {"configuration", R"([
                {"ID":1011,"Ids":1,"Ids1":"300"},{"ID":1012,"Ids":0,"Ids1":"60"},{"ID":1014,"Ids1":"60"},
                {"ID":1105,"Ids1":"1"},{"ID":1107,"Ids":8001,"Ids1":"6001"},{"ID":1114,"Ids":16,"Ids1":"1"},
                {"ID":1117,"Ids":2},{"ID":1118,"Ids":2},{"ID":1119,"Ids":2},{"ID":1123,"Ids":2},{"ID":1125,"Ids":10},
                {"ID":1138,"Ids":3},{"ID":2005,"Ids1":"1:1"},{"ID":4003,"Ids":8},{"ID":4004,"Ids1":"1:10|10:1"},
                {"ID":4005,"Ids1":"3","Ids2":"3"},{"ID":4008,"Ids1":"3","Ids2":"3"}])"},
            {"Activity", R"([{"ActivityID":1001,"Startday":"7","Time":0}])"},
            {"Boundless", R"([{"Id":1,"Type":1,"Att":"1"},{"Id":2,"Type":2,"Att":"2"},{"Id":3,"Type":3,"Att":"3"}])"},
            {"CardShow", R"([{"BuildId":10101,"Synthesis":"12:1"},{"BuildId":1001,"Synthesis":"12:1"}])"},
            {"Creature", R"([{"ID":1001,"Type":1,"Star":1,"InitCareer":"11"}])"},
            {"King", R"([{"Type":1,"Card1":"10101"},{"Type":6}])"},
            {"initial", R"([{"Id":1,"Type":2,"Ids":"1001"}])"},
            {"Migong", R"([{"MiGongID":11,"BossReward":"1:12:1000#0#0#0","Pool":"1|10001|1|100"}])"},
            {"Shop", R"([{"Id":1,"ShopType":1,"Item":"13","Num":"1","Money":"12:1","Limit":"1:5"},
                         {"Id":2,"ShopType":1,"Item":"13","Num":"1","Money":"12:1","Limit":"2:5"},
                         {"Id":3,"ShopType":1,"Item":"13","Num":"1","Money":"12:1","Limit":"3:5"},
                         {"Id":4,"ShopType":1,"Item":"13","Num":"1","Money":"12:1","Limit":"4:5"}])"},
        });
    }

    // An answer without a message means success. ASSERT_EQ leaves just this helper when it fails;
    // the test that called it goes on.
    void CreateRole() {
        ASSERT_EQ(Ask(C2G_CreateRole{.PlayerBase = PlayerBaseDataServer{.NickName = "阿木"}}).Message, "");
    }
    // A new player of the real game, far enough for the support gifts.
    void BeginAt(int64_t time) {
        // The small tables have no rows here, so an empty dictionary tells that the game's own
        // tables are still to be loaded. A test that calls BeginAt in a loop loads them once.
        if (tables.ZlpackDict.All().empty()) tables.LoadAllConfig();
        now = time;
        // Emptying both records lets a loop begin again with a fresh player. The name needs
        // EModel:: because the fixture's own CreateRole, which sends a request, would hide it.
        Edit([](PlayerRecords& player) {
            player.Change<PlayerBaseInfo>() = {};
            player.Change<PlayerClockInfo>() = {};
            EModel::CreateRole(player, "阿木", {});
            player.Change<PlayerBaseInfo>().PveMaxLevel = 13;
        });
        LogInAt(time);
    }
    // value() throws if the login was refused and brought no player, so a test can't go on with an
    // empty answer.
    PlayerBaseDataServer LogInAt(int64_t time) {
        now = time;
        return Ask(C2G_LoginGateGame()).PlayerBase.value();
    }
    // Of the first seven days, the support gifts and both passes.
    std::vector<int64_t> Ends() {
        // Gives times, not references, so a test can keep them and compare after later logins.
        // Index 0 is the end of the first seven days, index 1 that of the support gifts.
        const PlayerBaseInfo account = Account();
        return {account.SevenTaskOutTime, account.PaySupportGift[1], account.OrderOutTime, account.OrderOutTimeMonth};
    }
    // Returns a copy, since the records it was found in end with this function.
    PlayerOneEventDataServer Event(int32_t id) {
        auto player = Records();
        return FindOneEvent(player, id);
    }
    void SetEvent(int32_t id, const std::string& text, int32_t number) {
        Edit([&](PlayerRecords& player) {
            // Must stay a reference: a copy would take the new text and leave the save as it was.
            auto& event = FindOneEvent(player, id);
            event.EventStr = text;
            event.Extend = number;
        });
    }
};

}  // namespace

// A login before there is a player is refused and must leave no record behind, or the creation
// that follows would find one and refuse as well, as the second creation here does.
TEST_F(LoginTest, ThePlayerIsMadeOnceAndThenFound) {
    EXPECT_EQ(Ask(C2G_LoginGateGame()).Error, ErrorCode::ERR_NotNickUser);
    EXPECT_FALSE(Records().Has<PlayerBaseInfo>());
    CreateRole();
    EXPECT_EQ(Ask(C2G_CreateRole()).Error, ErrorCode::ERR_NickAlreadyRegister);

    const auto answer = Ask(C2G_LoginGateGame());
    ASSERT_EQ(answer.Message, "");
    EXPECT_EQ(answer.PlayerBase->NickName, "阿木");
    EXPECT_EQ(answer.PlayerBase->LoginDays, 1);
    // As many as the King table has rows.
    EXPECT_EQ(answer.PlayerBase->ZodiRuvuData->KingDatas.size(), 2u);
    EXPECT_EQ(answer.OneEventList.size(), 15u);

    auto player = Records();
    EXPECT_TRUE(FindHero(player, 10101));
    EXPECT_TRUE(FindHero(player, 1001)->CurrentJob);
}

// The player begins on a date far in the past, then the clock is put right. The jump must count as
// one new day and not as a year or more of absence.
TEST_F(LoginTest, AClockThatWasYearsBehindEndsNothing) {
    for (const int behind : {365, 3000}) {
        BeginAt(tuesday - behind * day);
        EditAccount([](PlayerBaseInfo& account) {
            // With 365 days behind, this end lies 358 days before tuesday, so it would be long
            // over if it weren't moved along with the clock.
            account.SevenTaskOutTime = now + 7 * day;
            account.PaySupportGift = {1, now + 5 * day, 5 * day};
            account.PayMonthCard1 = {20, 1};
        });
        LogInAt(tuesday);
        // Allows anything from 5 to 7 days after tuesday.
        EXPECT_NEAR(static_cast<double>(Account().SevenTaskOutTime), static_cast<double>(tuesday + 6 * day), day);
        EXPECT_GT(Account().PaySupportGift[2], 3 * day);
        // One new day uses up the 1 in the second place and leaves the 20 days whole; a year of
        // days would have left none.
        EXPECT_EQ(Account().PayMonthCard1[0], 20);
        EXPECT_EQ(Account().LoginDays, 2);
        EXPECT_LE(Account().HookTime, 2 * day) << "he wasn't away for years";
    }
}

// The role is made 500 days ahead, so an end reckoned from that date would keep the first days
// open far too long. After the clock is right, it may lie a week ahead at most.
TEST_F(LoginTest, AClockThatWasAheadAtFirstKeepsNoFirstDaysShut) {
    now = tuesday + 500 * day;
    CreateRole();
    Ask(C2G_LoginGateGame());
    now = tuesday;
    Ask(C2G_LoginGateGame());
    EXPECT_LE(Account().SevenTaskOutTime, tuesday + 7 * day);
}

// Begins with the clock ahead, puts it right and then lives through each day up to one past the
// wrong date. Reaching that date for the second time must neither skip a login day nor move the
// ends that were mended.
TEST_F(LoginTest, FirstDaysThatWereMendedDoNotBeginAgainWhenTheWrongDateComes) {
    for (const int ahead : {3, 30}) {
        BeginAt(tuesday + ahead * day);
        LogInAt(tuesday);
        const auto mended = Ends();
        for (int passed = 1; passed <= ahead + 1; ++passed) {
            // Login days go on by one a day: day 1 gives 2, and with a lead of 3 the last turn,
            // day 4, gives 5.
            EXPECT_EQ(LogInAt(tuesday + passed * day).LoginDays, 1 + passed);
            EXPECT_EQ(Ends()[0], mended[0]);
            EXPECT_EQ(Ends()[1], tuesday + 7 * day);
        }
    }
}

// Each case is a run of logins with a date in the past, between two with the right one. Ends,
// login days and the card's days must come out as if the clock had never been wrong.
TEST_F(LoginTest, AClockThatIsWrongForAWhileEndsNothing) {
    // The dates of his starts, in days from the right one.
    const std::vector<int> cases[] = {
        {-3}, {-8}, {-30}, {-365}, {-9000}, {-30, -29}, {-10, -40}, {-40, -10, -40}, {-9000, -8999, -9000}};
    for (const auto& starts : cases) {
        SCOPED_TRACE(testing::PrintToString(starts));
        // Two of the gifts' seven days are gone by tuesday, which is where the 5 days further down
        // come from.
        BeginAt(tuesday - 2 * day);
        LogInAt(tuesday);
        EditAccount([](PlayerBaseInfo& account) { account.PayMonthCard1 = {20, 1}; });
        const auto ends = Ends();
        for (const int wrong : starts) LogInAt(tuesday + wrong * day);
        // Taken after the wrong starts, as a step forward among them may rightly have counted a
        // day.
        const PlayerBaseInfo before = Account();

        // As many days have really passed.
        const int64_t passed = hour + std::max(starts.back() - starts.front(), 0) * day;
        // From -30 to -29 the wrong clock went on by a day, so 25 hours have passed. From -10 to
        // -40 it went back, which tells nothing, and one hour is left.
        const auto account = LogInAt(tuesday + passed);
        EXPECT_EQ(Ends(), ends);
        // The third number is the time left in seconds. After 25 hours, 95 of the 120 hours
        // remain.
        EXPECT_EQ(account.PaySupportGift[2], 5 * day - passed);
        EXPECT_EQ(account.LoginDays, before.LoginDays) << "he had this day already";
        EXPECT_EQ(account.PayMonthCard1[0], before.PayMonthCard1[0]);
        EXPECT_LE(account.HookTime, before.HookTime + 2 * day) << "he wasn't away";
    }
}

// Day 7 was seen once while the clock was ahead. When it truly comes it has to count as new,
// although that date is already known.
TEST_F(LoginTest, AfterAnAbsenceTodayIsNewThoughTheClockWasOnceAhead) {
    BeginAt(tuesday);
    for (const int date : {7, 0, 1}) LogInAt(tuesday + date * day);
    const int before = Account().LoginDays;
    EXPECT_EQ(LogInAt(tuesday + 7 * day).LoginDays, before + 1);
}

// The first days ended long before tuesday. Neither the jump of 400 days nor the way back may open
// them again.
TEST_F(LoginTest, FirstDaysThatAreOverStaySoWhateverTheClockSays) {
    BeginAt(tuesday - 60 * day);
    for (const int date : {0, 400, 0}) LogInAt(tuesday + date * day);
    EXPECT_LT(Account().SevenTaskOutTime, tuesday);
}

// Here the wrong date comes in the middle: a single login 30 days ahead, far past both ends, must
// leave them as they were.
TEST_F(LoginTest, AClockThatIsAheadForOneStartEndsNoFirstDays) {
    BeginAt(tuesday);
    const auto ends = Ends();
    LogInAt(tuesday + 30 * day);
    LogInAt(tuesday);
    EXPECT_EQ(Ends()[0], ends[0]);
    EXPECT_EQ(Ends()[1], ends[1]);
}

// The gifts have not begun yet, as the zeros say, and the login 30 days behind starts them. Once
// the date is right, the whole week must be left and not a week that ended 23 days ago.
TEST_F(LoginTest, SupportGiftsThatBeganWhileTheClockWasBehindHaveTheirWeek) {
    BeginAt(tuesday);
    EditAccount([](PlayerBaseInfo& account) { account.PaySupportGift = {0, 0, 0}; });
    LogInAt(tuesday - 30 * day);
    EXPECT_EQ(LogInAt(tuesday).PaySupportGift[2], 7 * day);
}

// Each damaged field is mended by itself, so one bad entry costs neither the login nor its
// neighbours.
TEST_F(LoginTest, DamagedProgressKeepsWhatCanBeRead) {
    CreateRole();
    EditAccount([](PlayerBaseInfo& account) {
        // The middle entry has a letter where a number belongs and is dropped; the entries around
        // it stay in their order.
        account.OrderTaskDetails = "1:2:0|2:x:0|3:1:1";
        // The first 7 stays, its repetition goes, and so does the 8, which has no second number.
        account.SevenTaskGifts = "7:1|7:2|8";
        // No table here knows card 77777 or king 77, so both go back to what a new player has.
        account.ZodiRuvuData->KingDatas[0].CardGroup = {77777};
        account.ZodiRuvuData->CurKingType = 77;
        account.PlayerLevel = 900;
    });
    SetEvent(OneEvent::StageStars, "3|words|2", 0);
    // This text and the number set next are not looked at again; the login just has to succeed in
    // spite of them.
    SetEvent(OneEvent::DayEvents, "words", 0);
    Edit([](PlayerRecords& player) { player.Change<PlayerAwardInfo>().EventBegun = 931; });
    EXPECT_EQ(Ask(C2G_LoginGateGame()).Message, "");
    EXPECT_EQ(Account().OrderTaskDetails, "1:2:0|3:1:1");
    EXPECT_EQ(Account().SevenTaskGifts, "7:1");
    EXPECT_EQ(Account().ZodiRuvuData->KingDatas[0].CardGroup, std::vector{10101});
    EXPECT_EQ(Account().ZodiRuvuData->CurKingType, 1);
    EXPECT_LE(Account().PlayerLevel, 100);
    // The unreadable part becomes 0 instead of vanishing, so the numbers after it keep their
    // places.
    EXPECT_EQ(Event(OneEvent::StageStars).EventStr, "3|0|2");
}

// Tries a level far too high and one below zero on each hero, then demands one that the tables
// have.
TEST_F(LoginTest, NobodyKeepsALevelThatThereIsNot) {
    BeginAt(tuesday);
    for (const int32_t damaged : {9999, -5}) {
        Edit([&](PlayerRecords& player) {
            for (PlayerHeroData& hero : player.Change<PlayerHeroInfo>().HeroList) hero.HeroLv = damaged;
        });
        LogInAt(tuesday);
        auto player = Records();
        for (const PlayerHeroData& hero : player.Get<PlayerHeroInfo>().HeroList) {
            // A hero with a row for level 1 in the card table must have a row for his level too.
            // The others go by the list of experience, where levels run from 1 to its length.
            const bool isCard = tables.GetCardLevelData(hero.HeroId, 1);
            EXPECT_TRUE(isCard ? tables.GetCardLevelData(hero.HeroId, hero.HeroLv) != nullptr
                               : hero.HeroLv >= 1 && hero.HeroLv <= std::ssize(tables.GetPlayerEXPList()))
                << hero.HeroId << " " << hero.HeroLv;
        }
    }
}

// Length is counted in UTF-16 units, where an emoji takes two: five characters and an emoji make 7
// and are refused, four and an emoji make 6 and pass. The accepted name comes last, because once a
// player exists a further creation is refused for that reason.
TEST_F(LoginTest, NamesHaveSixUnitsAtMost) {
    const auto create = [&](const char* name) {
        return Ask(C2G_CreateRole{.PlayerBase = PlayerBaseDataServer{.NickName = name}}).Message;
    };
    EXPECT_EQ(create("一二三四五六七"), "昵称不能超过6个字");
    EXPECT_EQ(create("一二三四五😀"), "昵称不能超过6个字");
    EXPECT_EQ(create("一二三四😀"), "");
}

// Other versions of the game read it too.
TEST_F(LoginTest, ANewSaveHasItsForm) {
    // Checks the stored text itself, since reading it back would hide a change of field order or
    // spacing.
    CreateRole();
    for (const char* record :
         {"PlayerBaseInfo", "PlayerOneEventInfo", "PlayerHeroInfo", "PlayerShopInfo", "PlayerMailInfo"})
        EXPECT_TRUE(store.GetText(record).starts_with(R"({ "C" : [], "PlayerId" : NumberLong(0), )")) << record;
    const std::string account = store.GetText("PlayerBaseInfo");
    // Whatever was never filled is written as an empty list or text, not as null.
    EXPECT_EQ(account.find("null"), std::string::npos) << account;
    EXPECT_NE(account.find(R"("SevenTaskGifts" : "", )"), std::string::npos) << account;
    EXPECT_NE(account.find(R"("PayLimitGift" : [], "LimitGift" : [], "CallToday" : 0, )"), std::string::npos)
        << account;
}

// The save has one of the two first heroes, and that one without skills. Login adds the other and
// fills in the skills, but leaves the level he had reached.
TEST_F(LoginTest, ASaveWithoutTheFirstHeroesGetsThem) {
    CreateRole();
    Edit([](PlayerRecords& player) { player.Change<PlayerHeroInfo>().HeroList = {{.HeroLv = 5, .HeroId = 1001}}; });
    Ask(C2G_LoginGateGame());
    auto player = Records();
    EXPECT_EQ(player.Get<PlayerHeroInfo>().HeroList.size(), 2u);
    EXPECT_EQ(FindHero(player, 1001)->HeroLv, 5);
    EXPECT_EQ(FindHero(player, 1001)->Skills.size(), 3u);
}

// The client may send its own events along. Portraits is kept, the day the player began is
// replaced by the server's time, and an id that doesn't exist is dropped, which leaves the usual
// 15.
TEST_F(LoginTest, WhatTheClientSendsForANewPlayerIsKeptAndCompleted) {
    Ask(C2G_CreateRole{.OneEventList = {{.EventStr = "1|2", .OneEventId = OneEvent::Portraits},
                                        {.EventStr = "x", .OneEventId = OneEvent::LastNewDay, .Extend = 12},
                                        {.EventStr = "9", .OneEventId = -1}}});
    EXPECT_EQ(Event(OneEvent::Portraits).EventStr, "1|2");
    EXPECT_EQ(Event(OneEvent::LastNewDay).EventStr, std::to_string(tuesday));
    EXPECT_EQ(Records().Get<PlayerOneEventInfo>().OneList.size(), 15u);
}

// From noon, 12 hours lead exactly to midnight. The new day is told to whoever asks first; neither
// a second question nor a login afterwards counts it again.
TEST_F(LoginTest, ANewDayComesOnce) {
    CreateRole();
    EXPECT_FALSE(Ask(C2G_GetResTime()).IsKuaTian);
    now += 12 * hour;
    const auto answer = Ask(C2G_GetResTime());
    EXPECT_TRUE(answer.IsKuaTian);
    EXPECT_EQ(answer.PlayerShopList.size(), 4u);
    EXPECT_EQ(answer.PlayerBase->LoginDays, 2);
    EXPECT_FALSE(Ask(C2G_GetResTime()).IsKuaTian);
    EXPECT_EQ(Ask(C2G_LoginGateGame()).PlayerBase->LoginDays, 2);
    // A new player starts with 12, and a day without month cards adds 6.
    EXPECT_EQ(Event(OneEvent::LastNewDay).Extend, 18);
}

// The first number of the card is its days left; a 1 in the second place spares it one day. So {5,
// 1} loses two days in three and ends as {3, 0}, and {1, 0} stops at zero after four. In the gifts
// each day turns the next 0 into a 1, unless the row was never begun.
TEST_F(LoginTest, MonthCardsAndGiftsFollowTheDays) {
    struct Case {
        int days;
        std::vector<int32_t> card, cardAfter;
        std::vector<int64_t> gifts, giftsAfter;
    };
    for (const Case& c : std::vector<Case>{
             {1, {5, 0}, {4, 0}, {1, 1, 0, 0}, {1, 1, 1, 0}},
             {1, {5, 1}, {5, 0}, {1, 1, 1, 0}, {1, 1, 1, 1}},
             {1, {5, 1}, {5, 0}, {1, 1, 2, 2}, {1, 1, 2, 2}},
             {3, {5, 1}, {3, 0}, {1, 1, 0, 0}, {1, 1, 1, 1}},
             {4, {1, 0}, {0, 0}, {0, 0, 0, 0}, {0, 0, 0, 0}},
         }) {
        // Without the account and its copy there is no player, and CreateRole can make one again.
        // The other records stay.
        store.Delete("PlayerBaseInfo");
        store.Delete("PlayerBaseInfo.copy");
        CreateRole();
        EditAccount([&](PlayerBaseInfo& account) {
            account.PayMonthCard1 = c.card;
            account.PayFirst1 = c.gifts;
        });
        now += c.days * day;
        const auto account = *Ask(C2G_LoginGateGame()).PlayerBase;
        EXPECT_EQ(account.PayMonthCard1, c.cardAfter);
        EXPECT_EQ(account.PayFirst1, c.giftsAfter);
    }
}

// Each card adds to the 6 of an ordinary day: a first card whose date is still ahead adds 1, the
// second adds 2, both together give 9. In the fourth case the first card's date is long past,
// which leaves 8. A text that can't be read counts as no card.
TEST_F(LoginTest, MonthCardsAddToTheDaysPurchases) {
    const std::string later = std::to_string(tuesday + 10 * day);
    const std::pair<std::string, int32_t> cases[] = {
        {"0+0|0+0", 6}, {"1+" + later + "|0+0", 7}, {"1+" + later + "|1+100", 9}, {"1+5|1+100", 8}, {"?", 6}};
    CreateRole();
    for (const auto& [cards, more] : cases) {
        SetEvent(OneEvent::MonthCards, cards, 0);
        // The total goes on from case to case, so the difference is what counts.
        const int32_t before = Event(OneEvent::LastNewDay).Extend;
        now += day;
        Ask(C2G_GetResTime());
        EXPECT_EQ(Event(OneEvent::LastNewDay).Extend, before + more) << cards;
    }
}

// A week or month must begin anew if its first day lies anywhere after the last visit, up to
// today. Monday to Tuesday changes nothing, because the Monday was already visited.
TEST_F(LoginTest, WeeksAndMonthsBeginAnewEvenWhenTheirFirstDayWasMissed) {
    struct Case {
        int64_t from, to;
        bool monday, thursday, month;
    };
    for (const Case& c : {
             Case{tuesday + 3 * day, tuesday + 5 * day, false, false, false},  // Friday to Sunday
             Case{tuesday + 1 * day, tuesday + 7 * day, true, true, false},    // Wednesday to Tuesday
             Case{tuesday + 6 * day, tuesday + 7 * day, false, false, false},  // Monday to Tuesday
             Case{tuesday + 15 * day, tuesday + 18 * day, false, true, true},  // 30 July to 2 August
         }) {
        store.Delete("PlayerBaseInfo");
        store.Delete("PlayerBaseInfo.copy");
        now = c.from;
        CreateRole();
        // Any number but 0 would do, as a new week is seen by the 0 it leaves.
        SetEvent(OneEvent::Ranking, "7", 7);
        SetEvent(OneEvent::TowerRanking, "7", 7);
        Edit([](PlayerRecords& player) {
            for (auto& entry : player.Change<PlayerShopInfo>().ShopList) entry.BuyCount = 1;
        });
        now = c.to;
        const auto answer = Ask(C2G_GetResTime());
        ASSERT_TRUE(answer.IsKuaTian);
        EXPECT_EQ(Event(OneEvent::Ranking).Extend, c.monday ? 0 : 7);
        EXPECT_EQ(Event(OneEvent::TowerRanking).Extend, c.thursday ? 0 : 7);
        // The first shop entry starts afresh with each new day, the second with a Monday and the
        // third with a month.
        EXPECT_EQ(answer.PlayerShopList[0].BuyCount, 0);
        EXPECT_EQ(answer.PlayerShopList[1].BuyCount, c.monday ? 0 : 1);
        EXPECT_EQ(answer.PlayerShopList[2].BuyCount, c.month ? 0 : 1);
    }
}

// 299 seconds bring nothing but aren't lost: with the next 701 they make 1000, enough for three
// points. Had the first login started the count again, the 701 would bring just two.
TEST_F(LoginTest, EnergyComesBackWithTime) {
    CreateRole();
    EditAccount([](PlayerBaseInfo& account) { account.Energy = 10; });
    now += 299;
    EXPECT_EQ(Ask(C2G_LoginGateGame()).PlayerBase->Energy, 10);
    now += 701;
    EXPECT_EQ(Ask(C2G_LoginGateGame()).PlayerBase->Energy, 13);
    EXPECT_EQ(Account().EnergyTime, now);
    now += 10 * 365 * day;
    // Ten years fill the energy up to 60 and no further.
    EXPECT_EQ(Ask(C2G_LoginGateGame()).PlayerBase->Energy, 60);
}

// Times stored while the clock was 300 days ahead lie in the future. One day after it was set
// back, days, energy and shop must go on instead of waiting for that date.
TEST_F(LoginTest, AClockSetBackStopsNothing) {
    now += 300 * day;
    CreateRole();
    EditAccount([](PlayerBaseInfo& account) { account.Energy = 10; });
    now = tuesday;
    // Going back is no new day; the next midnight after it is.
    EXPECT_FALSE(Ask(C2G_GetResTime()).IsKuaTian);
    now += day;
    const auto answer = Ask(C2G_GetResTime());
    EXPECT_TRUE(answer.IsKuaTian);
    EXPECT_EQ(answer.PlayerBase->Energy, 60);
    EXPECT_LE(answer.PlayerBase->ZodiRuvuData->ShopRefreshTime, now + 8 * hour);
}

// A last day that can't be read must not be taken for one long ago, or all 30 days of the card
// would be gone at once. After the login the day is known again, so the next question finds
// nothing new.
TEST_F(LoginTest, DamagedTextsKeepNobodyOut) {
    CreateRole();
    EditAccount([](PlayerBaseInfo& account) { account.PayMonthCard1 = {30, 1}; });
    SetEvent(OneEvent::LastNewDay, "?", 0);
    SetEvent(OneEvent::MonthCards, "7", 0);
    const auto answer = Ask(C2G_LoginGateGame());
    EXPECT_EQ(answer.Message, "");
    EXPECT_EQ(answer.PlayerBase->PayMonthCard1[0], 30);
    EXPECT_EQ(Event(OneEvent::MonthCards).EventStr, "7");
    EXPECT_FALSE(Ask(C2G_GetResTime()).IsKuaTian);
}

// A 0 at the end of the second part becomes 100 on a new day, provided the number before it isn't
// 0 as well. What already has another number, like the 3, is left alone.
TEST_F(LoginTest, APremiumCardIsConfirmedOnItsFirstNewDay) {
    const std::pair<const char*, const char*> cases[] = {
        {"1+500|7+0", "1+500|7+100"}, {"1+500|0+0", "1+500|0+0"}, {"1+500|7+3", "1+500|7+3"}};
    CreateRole();
    for (const auto& [before, after] : cases) {
        SetEvent(OneEvent::MonthCards, before, 0);
        now += day;
        Ask(C2G_LoginGateGame());
        EXPECT_EQ(Event(OneEvent::MonthCards).EventStr, after);
    }
}

// Gold comes by the full minute, 100 each. The first question falls in the middle of the 26th
// minute and must not throw away its 30 seconds, otherwise there would be 25 minutes at the end.
TEST_F(LoginTest, IdleAwardsGatherWhileThePlayerIsAway) {
    CreateRole();
    now += 25 * 60 + 30;
    Ask(C2G_GetResTime());
    now += 30;
    const auto cards = *Ask(C2G_GetResTime()).PlayerBase->ZodiRuvuData;
    ASSERT_EQ(cards.HookAwards.size(), 2u);
    EXPECT_EQ(cards.HookAwards[0].ItemId, Currency::Gold);
    EXPECT_EQ(cards.HookAwards[0].ItemNum, 26 * 100);
    EXPECT_EQ(cards.HookAwards[1].ItemId, 10001);
    EXPECT_EQ(cards.HookAwards[1].ItemNum, 1);
}

// Stores the event the way a client's wish would be stored. The text "0" would make today look new
// and the 14 would change the count, so neither may get through.
TEST_F(LoginTest, OnlyTheServerSaysWhenADayBegan) {
    CreateRole();
    Edit([](PlayerRecords& player) {
        StoreOneEvent(player, {.EventStr = "0", .OneEventId = OneEvent::LastNewDay, .Extend = 14});
    });
    EXPECT_EQ(Event(OneEvent::LastNewDay).Extend, 12);
    EXPECT_FALSE(Ask(C2G_GetResTime()).IsKuaTian);
}

// Runs creation and one new day on the game's own tables instead of the fixture's, to see that
// their rows fit together well enough for a start.
TEST_F(LoginTest, TheGamesOwnTablesLetAPlayerStartAndComeBack) {
    tables.LoadAllConfig();
    CreateRole();
    now += day;
    const auto answer = Ask(C2G_LoginGateGame());
    EXPECT_EQ(answer.Message, "");
    EXPECT_EQ(answer.PlayerBase->LoginDays, 2);
    auto player = Records();
    EXPECT_TRUE(std::ranges::any_of(player.Get<PlayerHeroInfo>().HeroList,
                                    [](const PlayerHeroData& hero) { return hero.CurrentJob.has_value(); }));
}
