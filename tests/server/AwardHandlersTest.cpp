/*
 * Sends the requests for rewards to the server and checks the reply together with what the records
 * hold afterwards. Each test starts with a new player on the real tables, brings him into the
 * needed state by Have, Set or Edit, and then asks as a client would. Claims change the same
 * player one after another, so their order within a test is part of what it checks. Several tests
 * also let the client report false progress, which the server must not take over.
 */
#include "config/rules/ItemTexts.h"
#include "engine/time/Clock.h"
#include "server/heroes/Heroes.h"
#include "server/items/Bag.h"
#include "server/login/NewRole.h"
#include "server/messages/ConfigGetAward.h"
#include "server/messages/Login.h"
#include "server/messages/Mail.h"
#include "server/messages/Player.h"
#include "server/player/OneEvents.h"
#include "server/tasks/Deeds.h"
#include "server/troops/Troops.h"
#include "tests/server/ServerTest.h"

using namespace EModel;

namespace {

// The real tables and a new player.
class AwardHandlersTest : public ServerTest {
protected:
    AwardHandlersTest() {
        tables.LoadAllConfig();
        Edit([](PlayerRecords& player) { CreateRole(player, "小卒", {}); });
    }

    // What `other` means depends on the type: for a stage it is the result, with -1 for a sweep,
    // -2 for a loss and 1 for a win; for draws it chooses the currency.
    G2C_GetAwardByConfig Claim(int32_t type, int32_t id, int32_t other = 0) {
        return Ask(C2G_GetAwardByConfig{.Type = type, .AwardId = id, .OherID = other});
    }
    // Replaces the text only; the event's Extend stays as it was.
    void Set(int32_t event, const std::string& text) {
        Edit([&](PlayerRecords& player) { FindOneEvent(player, event).EventStr = text; });
    }
    void Have(int32_t item, int32_t count) {
        Edit([&](PlayerRecords& player) {
            // All that he has is paid away first, so he ends with exactly `count`, whatever a new
            // player starts with.
            Pay(player, {{item, CountOf(player, item)}}, "");
            AddItem(player, item, count);
        });
    }
};

}  // namespace

TEST_F(AwardHandlersTest, StagesCostEnergyAndOpenTheNextOne) {
    // The lost and the won run together take 20 of these 25, and the 5 that remain are too few for
    // stage 12.
    Have(Currency::Energy, 25);
    EXPECT_EQ(Claim(ConfigGetAward::PveTonguan, 12).Message, "关卡尚未解锁");
    EXPECT_EQ(Claim(ConfigGetAward::PveTonguan, 11, -1).Message, "请先通关该关卡");

    const int32_t gold = Owned(Currency::Gold);
    // A lost run is accepted, but it brings neither gold nor the next stage.
    const auto lost = Claim(ConfigGetAward::PveTonguan, 11, -2);
    EXPECT_EQ(lost.AwardStr, "");
    EXPECT_EQ(lost.PlayerBase->PveMaxLevel, 11);
    EXPECT_EQ(Owned(Currency::Gold), gold);

    const auto won = Claim(ConfigGetAward::PveTonguan, 11, 1);
    EXPECT_EQ(won.PlayerBase->PveMaxLevel, 12);
    EXPECT_TRUE(won.AwardStr.starts_with("1:12:")) << won.AwardStr;
    EXPECT_GT(Owned(Currency::Gold), gold);
    EXPECT_EQ(Owned(Currency::Energy), 5);
    EXPECT_EQ(Claim(ConfigGetAward::PveTonguan, 12).Message, "体力不足");
}

TEST_F(AwardHandlersTest, AHardStagePaysAsTheStageThatHeIsAt) {
    Have(Currency::Energy, 100);
    // At stage 70 the two lines pay differently for the same stage 11: the main line as 11, the
    // hard line as 70.
    EditAccount([](PlayerBaseInfo& account) { account.PveMaxLevel = 70; });
    const auto rewardOf = [&](int32_t stage) {
        const std::string& rewards = tables.GetMigongDataById(stage)->BossReward;
        // The first entry is enough to tell the stages apart, and the replies are only compared by
        // their beginning.
        return rewards.substr(0, rewards.find('|'));
    };
    const auto sweep = [&](int32_t line) { return Claim(line, 11, StageResult::Swept); };
    EXPECT_TRUE(Claim(ConfigGetAward::PveTonguan, 11, 1).AwardStr.starts_with(rewardOf(11)));
    EXPECT_TRUE(sweep(ConfigGetAward::PveTonguan).AwardStr.starts_with(rewardOf(11)));
    EXPECT_EQ(sweep(ConfigGetAward::PveKNTonguan).Message, "请先通关该关卡") << "won on the main line only";
    EXPECT_TRUE(Claim(ConfigGetAward::PveKNTonguan, 11, 1).AwardStr.starts_with(rewardOf(70)));
    // With the hard line's Extend at 12, stage 11 lies behind him, so the sweep that was refused
    // before now goes through.
    Edit([](PlayerRecords& player) { FindOneEvent(player, OneEvent::HardStageStars).Extend = 12; });
    EXPECT_TRUE(sweep(ConfigGetAward::PveKNTonguan).AwardStr.starts_with(rewardOf(70)));
}

TEST_F(AwardHandlersTest, WhatAStageLetsHimBuildTakesAFreePlace) {
    constexpr int32_t arrows = 8001, barracks = 3001, hospital = 7001;  // from the start, stage 13 and stage 14
    Have(Currency::Energy, 1000);
    // Winning 12 opens 13, which brings the barracks; they go into the first place that holds 0.
    for (const int32_t stage : {11, 12}) Claim(ConfigGetAward::PveTonguan, stage, 1);
    EXPECT_EQ(Account().Towers, (std::vector<int32_t>{arrows, barracks, 0, 0}));
    // The hospital stands already and the second place is free. Winning 13 opens stage 14, which
    // would bring it, but it must not be built a second time.
    EditAccount([](PlayerBaseInfo& account) { account.Towers = {hospital, 0, 1, 2}; });
    Claim(ConfigGetAward::PveTonguan, 13, 1);
    EXPECT_EQ(Account().Towers, (std::vector<int32_t>{hospital, 0, 1, 2})) << "each once";
}

TEST_F(AwardHandlersTest, SweepsRunOutUnlessAMonthCardIsThere) {
    // Plenty of energy, so that only the number of sweeps can stop him: six go through, and the
    // seventh is refused.
    Have(Currency::Energy, 1000);
    Claim(ConfigGetAward::PveTonguan, 11, 1);
    for (int i = 0; i < 6; ++i) EXPECT_EQ(Claim(ConfigGetAward::PveTonguan, 11, -1).Error, 0);
    EXPECT_EQ(Claim(ConfigGetAward::PveTonguan, 11, -1).Message, "次数不足");
    EXPECT_EQ(Account().ZodiRuvuData->TotalAdCount, 3);

    // The very request that was just refused is accepted once the card is there.
    EditAccount([](PlayerBaseInfo& account) { account.PayMonthCard1 = {30, 0}; });
    EXPECT_EQ(Claim(ConfigGetAward::PveTonguan, 11, -1).Error, 0);
}

TEST_F(AwardHandlersTest, StarChestsOpenOnce) {
    // The stars alone are not enough; the stage must be won in the account as well, so the first
    // claim fails.
    Set(OneEvent::StageStars, "2|3");
    EXPECT_NE(Claim(ConfigGetAward::ZodiRuvuAward, 11).Error, 0) << "the stage is not won yet";
    Claim(ConfigGetAward::PveTonguan, 11, 1);
    EXPECT_EQ(Claim(ConfigGetAward::ZodiRuvuAward, 11).AwardStr, "1:11:40|1:24:1|1:10001:2");
    // A repeated claim with the same stars comes back empty.
    EXPECT_EQ(Claim(ConfigGetAward::ZodiRuvuAward, 11).AwardStr, "");
    // One more star, 6 in sum instead of 5, makes the next chest due, and only that one is paid.
    Set(OneEvent::StageStars, "3|3");
    EXPECT_EQ(Claim(ConfigGetAward::ZodiRuvuAward, 11).AwardStr, "1:12:281|1:11:30|1:24:1");
}

TEST_F(AwardHandlersTest, TasksPayOnceAndOnlyWhenDone) {
    const config::Mission& task = tables.MissionDict.At(9001);  // one battle today
    EXPECT_EQ(Claim(ConfigGetAward::Renwu, task.MissionID, 1).Message, "任务尚未完成");
    // The client reports the task as done, but the server counts for itself and goes on refusing.
    Ask(C2G_UpdateOneEvent{.OneEventList = {{"9001+1+1|9002+1+0", OneEvent::DailyMissions, 0}}});
    EXPECT_EQ(Claim(ConfigGetAward::Renwu, task.MissionID, 1).Message, "任务尚未完成") << "he only says so";
    // A lost run is a battle too, which is all that this task asks for.
    Claim(ConfigGetAward::PveTonguan, 11, -2);
    EXPECT_EQ(Claim(ConfigGetAward::Renwu, task.MissionID, 1).Error, 0);
    EXPECT_EQ(Claim(ConfigGetAward::Renwu, task.MissionID, 1).Message, "奖励已经领取过了");
    // With type 3 the claim is for the day's activity and with type 2 for a chapter; he has not
    // reached either.
    EXPECT_EQ(Claim(ConfigGetAward::Renwu, 0, 3).Message, "活跃值不足");
    EXPECT_EQ(Claim(ConfigGetAward::Renwu, 1101, 2).Message, "当前章节任务未完成");
    EXPECT_EQ(Claim(ConfigGetAward::MissionLeader, 1).Message, "任务尚未完成");
    // The loss above did not fulfil the first goal of the story, but a win on the same stage does.
    Claim(ConfigGetAward::PveTonguan, 11, 1);
    EXPECT_EQ(Claim(ConfigGetAward::MissionLeader, 1).Error, 0);
    EXPECT_NE(Claim(ConfigGetAward::MissionLeader, 1).Error, 0);
}

TEST_F(AwardHandlersTest, SigningInGivesOneDayADay) {
    // Days count from 0, so a new player can take day 0 only, and day 1 not before the next day.
    EXPECT_EQ(Claim(ConfigGetAward::Sign, 1).Message, "未到领取时间");
    EXPECT_EQ(Claim(ConfigGetAward::Sign, 0).Error, 0);
    EXPECT_EQ(Claim(ConfigGetAward::Sign, 1).Message, "未到领取时间");

    // The client can't turn the counter back.
    Ask(C2G_UpdateOneEvent{.OneEventList = {{"0", OneEvent::SignIn, 0}}});
    EXPECT_NE(Claim(ConfigGetAward::Sign, 0).Error, 0);

    // The seventh day brings a hero.
    Edit([](PlayerRecords& player) {
        // The text counts the days taken, and Extend keeps the time of the last one. Six days
        // taken and the time moved back by 86400 seconds make the seventh day due, which has the
        // number 6.
        auto& days = FindOneEvent(player, OneEvent::SignIn);
        days.EventStr = "6";
        days.Extend -= 24 * 3600;
    });
    EXPECT_EQ(Claim(ConfigGetAward::Sign, 6).Error, 0);
    EXPECT_EQ(Claim(ConfigGetAward::Sign, 7).Message, "未到领取时间");
    const auto& hero = tables.GetLoginAwardDayList()[6].Hero;
    auto player = Records();
    // "0" in the table means that the day has no hero.
    if (hero != "0") EXPECT_TRUE(FindHero(player, std::stoi(hero)));
}

TEST_F(AwardHandlersTest, DaysAndMailsGoOnAfter2038) {
    // In seconds, and beyond 2147483647, the largest value of a signed 32-bit number.
    constexpr int64_t year2040 = 2224000000;
    // Static, so that the clock's lambda can read it without a capture and later changes of `now`
    // reach the server.
    static int64_t now;
    now = year2040;
    // The clock counts in milliseconds, while the records count in seconds.
    engine::SetWallClock([] { return now * 1000; });
    EXPECT_EQ(Claim(ConfigGetAward::Sign, 0).Error, 0);
    EXPECT_EQ(Claim(ConfigGetAward::Sign, 1).Message, "未到领取时间");
    Edit([](PlayerRecords& player) {
        // The field has 32 bits, so 2224000000 wraps round to -2070967296. The mail's age must
        // still come out right: one day at the first look, three at the second.
        const auto sent = static_cast<int32_t>(now);
        player.Change<PlayerMailInfo>().MailList = {{.Tittle = "新信", .Createtime = sent, .State = MailState::Read}};
    });
    now += 24 * 3600;
    EXPECT_EQ(Ask(C2G_GetMailList()).MailList.size(), 1u);
    EXPECT_EQ(Claim(ConfigGetAward::Sign, 1).Error, 0);
    // Three days after it was sent, the read mail is gone from the list.
    now += 2 * 24 * 3600;
    EXPECT_EQ(Ask(C2G_GetMailList()).MailList.size(), 0u);
}

TEST_F(AwardHandlersTest, FixedPrices) {
    struct Price {
        int32_t type, id, other, currency, count;
    };
    // Every row is tried twice: with one coin too few it is refused and takes nothing, with the
    // exact price it succeeds and leaves 0. A price that is off by one in either direction fails
    // here.
    for (const Price& price : std::initializer_list<Price>{
             {ConfigGetAward::ChouTroop, 1, 1, Currency::Gold, 2000},
             {ConfigGetAward::ChouTroop, 2, 1, Currency::Gold, 3000},
             {ConfigGetAward::ChouTroop, 3, 2, Currency::Diamonds, 1000},
             {ConfigGetAward::EquipFix, 1009, 7, Currency::Gold, 500},
             {ConfigGetAward::EquipFix, 1010, 3, Currency::Gold, 600},
             {ConfigGetAward::GlobaSet, 1002, 2, Currency::Diamonds, 100},
             {ConfigGetAward::BuyKing, 4, 0, Currency::Diamonds, 300},
             {ConfigGetAward::BuyEnery, 60, 30, Currency::Diamonds, 30},
             {ConfigGetAward::Gem8, 0, 0, Currency::Diamonds, 8},
         }) {
        // Names the row in a failure, as all rows share the same checks.
        SCOPED_TRACE(testing::Message() << price.type << ' ' << price.id);
        Have(price.currency, price.count - 1);
        const auto refused = Claim(price.type, price.id, price.other);
        EXPECT_EQ(refused.Message, "货币不足");
        EXPECT_EQ(refused.Error, ErrorCode::ERR_GoldNotEnough);
        EXPECT_EQ(Owned(price.currency), price.count - 1);
        Have(price.currency, price.count);
        EXPECT_EQ(Claim(price.type, price.id, price.other).Error, 0);
        EXPECT_EQ(Owned(price.currency), 0);
    }
    // Relies on the table above, where portrait 4 was bought.
    EXPECT_EQ(Claim(ConfigGetAward::BuyKing, 4).Message, "已经拥有该头像");
    // The client lists portrait 10 among his own, yet he never bought it, so wearing it is
    // refused.
    Ask(C2G_UpdateOneEvent{.OneEventList = {{"1|2|3|4|10", OneEvent::Portraits, 0}}});
    EXPECT_EQ(Ask(C2G_ChangeIcon{.Portrait = 10, .SuiChong = 1}).Message, "尚未拥有该头像");
    EXPECT_EQ(Ask(C2G_ChangeIcon{.Portrait = 4, .SuiChong = 2}).Message, "尚未拥有该随从");
    EXPECT_EQ(Ask(C2G_ChangeIcon{.Portrait = 4, .SuiChong = 1}).Error, 0);
    // A negative price would add diamonds instead of taking them, and so would a negative number
    // of repairs add gold; both must be refused.
    EXPECT_NE(Claim(ConfigGetAward::BuyEnery, 1000000, -1000000).Error, 0);
    EXPECT_NE(Claim(ConfigGetAward::EquipFix, 1010, -5).Error, 0);
}

TEST_F(AwardHandlersTest, RecruitedTroopsStay) {
    // Exactly the price of one draw of the third kind, paid in diamonds.
    Have(Currency::Diamonds, 1000);
    const std::string came = Claim(ConfigGetAward::ChouTroop, 3, 2).AwardStr;
    const auto cards = ConfigHelper::SplitItems(came, 3);
    ASSERT_EQ(cards.size(), 5u);
    const auto& troops = GameCofigComponent::Inst->allBaseCreatureDataDict;
    for (const auto& [troop, count] : cards) EXPECT_EQ(troops.At(troop).Quality, 4);
    EXPECT_EQ(troops.At(cards[0].first).LockLv, 4);

    auto player = Records();
    int kept = 0;
    // The first card of a troop makes its entry, and further ones are counted in BuduiNum. Three
    // cards of one troop and two single ones give (1+2) + 1 + 1 = 5.
    for (const auto& troop : ReadTroops(FindOneEvent(player, OneEvent::Troops).EventStr)) kept += 1 + troop.BuduiNum;
    EXPECT_EQ(kept, 5);

    std::string full;
    // Every troop is at level 11 with no spare cards, so a draw has nothing to give him. It has to
    // be refused although he can pay.
    for (const auto& troop : troops) full += fmt::format("|{}:11:0", troop.ID);
    Set(OneEvent::Troops, full.substr(1));
    Have(Currency::Diamonds, 1000);
    EXPECT_NE(Claim(ConfigGetAward::ChouTroop, 3, 2).Error, 0) << "a price for nothing";
}

TEST_F(AwardHandlersTest, TheFirstTroopsComeForNothingOnce) {
    const int32_t gold = Owned(Currency::Gold), diamonds = Owned(Currency::Diamonds);
    // The value 502 stands where a currency would be and asks for the free draw. Its first card is
    // fixed, and asking again brings nothing.
    const auto cards = ConfigHelper::SplitItems(Claim(ConfigGetAward::ChouTroop, 1, 502).AwardStr, 3);
    ASSERT_EQ(cards.size(), 5u);
    EXPECT_EQ(cards[0].first, 5004);
    for (const auto& [troop, count] : cards)
        EXPECT_EQ(GameCofigComponent::Inst->allBaseCreatureDataDict.At(troop).Quality, 2);
    EXPECT_EQ(Claim(ConfigGetAward::ChouTroop, 1, 502).AwardStr, "");
    EXPECT_EQ(Owned(Currency::Gold), gold);
    EXPECT_EQ(Owned(Currency::Diamonds), diamonds);
}

TEST_F(AwardHandlersTest, SkillBooksAreLearntRaisedAndWorthPoints) {
    // Currency 2 is diamonds and 3 is skill points; `pool` chooses the kind of books.
    const auto draw = [&](int32_t currency, const char* pool) {
        return Ask(C2G_GetAwardByConfig{
            .Type = ConfigGetAward::GlobaSet, .AwardId = 1002, .OherID = currency, .OtherAward = pool});
    };
    const auto school = [&] {
        auto player = Records();
        return FindOneEvent(player, OneEvent::SkillBooks);
    };
    // He has all books of the shapeshifters at their highest level or at one that is no more, but for one.
    const auto& skills = GameCofigComponent::Inst->SkillListDict;
    int last = 0;
    std::string books;
    for (const auto& [id, levels] : skills) {
        if (levels.front().PoolKind != 4) continue;
        last = levels.front().ID;
        // The number of levels is the highest one. A remainder of 10 to 19 adds one to it, which
        // gives a level that the table doesn't have; 0 to 9 adds nothing.
        books += "|" + std::to_string(last) + ":" + std::to_string(levels.size() + static_cast<size_t>(last % 20 / 10));
    }
    // Overwrites the level of the last book with 1, which leaves a single book that can rise. It
    // works as long as that level has one digit.
    books.back() = '1';
    Edit([&](PlayerRecords& player) { FindOneEvent(player, OneEvent::SkillBooks).EventStr = books.substr(1); });

    EXPECT_EQ(draw(3, "4").Message, "技能点不足");
    Have(Currency::Diamonds, 100);
    const std::string came = draw(2, "4").AwardStr;
    EXPECT_EQ(Owned(Currency::Diamonds), 0);
    // The one book that can still grow must come first, raised from level 1 to 2.
    EXPECT_TRUE(came.starts_with("3:" + std::to_string(last) + ":2")) << came;
    for (const auto& [id, level] : ConfigHelper::SplitItems(came, 3))
        EXPECT_LE(static_cast<size_t>(level), skills.Find(id)->size()) << id;
    // What was spare brings 20 to 40 points a book.
    EXPECT_GE(school().Extend, 20);
    // At least one of the five books was a real gain, so at most four were spare: 4 times 40.
    EXPECT_LE(school().Extend, 160);

    // Now he can pay with points, and the five books cost some of them even after spare ones are
    // paid back.
    Edit([](PlayerRecords& player) { FindOneEvent(player, OneEvent::SkillBooks).Extend = 500; });
    EXPECT_EQ(ConfigHelper::SplitItems(draw(3, "4").AwardStr, 3).size(), 5u);
    EXPECT_LT(school().Extend, 500);
    // There is no pool 9, so the draw is refused.
    EXPECT_NE(draw(2, "9").Error, 0);

    // With the last book at 9 as well, no book of this pool can rise any more.
    books.back() = '9';
    Set(OneEvent::SkillBooks, books.substr(1));
    Have(Currency::Diamonds, 100);
    EXPECT_NE(draw(2, "4").Error, 0) << "a price for nothing";
}

TEST_F(AwardHandlersTest, MailsAreClaimedOnce) {
    Edit([](PlayerRecords& player) {
        // The claim names a mail by its time, and two of these share the time 50. The second has
        // been read and has no reward waiting, and the third has another time, so two claims bring
        // 100 in all.
        player.Change<PlayerMailInfo>().MailList = {{"a", "", "1:12:100", 50, MailState::UnreadWithReward},
                                                    {"b", "", "1:12:20", 50, MailState::Read},
                                                    {"c", "", "1:12:3", 51, MailState::ReadWithReward}};
    });
    const int32_t gold = Owned(Currency::Gold);
    for (int i = 0; i < 2; ++i) Claim(ConfigGetAward::Mail, 50);
    EXPECT_EQ(Owned(Currency::Gold), gold + 100);
}

TEST_F(AwardHandlersTest, WhatWasSpentBringsTroopsThatStayAndGrow) {
    EXPECT_EQ(Claim(ConfigGetAward::RMBAward, 1).Message, "累计充值不足");
    // A sum of 50 reaches the first two awards, and each can be taken once.
    EditAccount([](PlayerBaseInfo& account) { account.TotalRenMinBi = 50; });
    for (int id : {1, 2}) EXPECT_EQ(Claim(ConfigGetAward::RMBAward, id).Error, 0);
    EXPECT_NE(Claim(ConfigGetAward::RMBAward, 1).Error, 0);
    auto player = Records();
    // The entry is troop, level and spare cards: ten cards of 7007 make the troop itself at level
    // 1 and nine to spare.
    EXPECT_EQ(FindOneEvent(player, OneEvent::Troops).EventStr, "7007:1:9");
    EXPECT_EQ(FindOneEvent(player, OneEvent::SkillBooks).EventStr, "82160:1");

    Have(Currency::Gold, 1000000);
    EXPECT_EQ(Claim(ConfigGetAward::BuduiCost, 7007).Error, 0);
    auto risen = Records();
    // Raising a troop is also counted as a deed.
    EXPECT_EQ(TimesDone(risen, static_cast<int>(Deed::TroopRaised)), 1);
    auto after = Records();
    EXPECT_TRUE(FindOneEvent(after, OneEvent::Troops).EventStr.starts_with("7007:2:"));
    EXPECT_LT(Owned(Currency::Gold), 1000000);
    // A troop that he doesn't own can't be raised, however much gold he has.
    EXPECT_EQ(Claim(ConfigGetAward::BuduiCost, 7010).Message, "还没有这支部队");
}

TEST_F(AwardHandlersTest, CopiesSpendTheDaysTriesAndOpenTheNextDifficulty) {
    // There is no copy 5, while 1101 exists but asks for more progress; the two are refused with
    // different words.
    EXPECT_EQ(Ask(C2G_GetCopyAward{.CopyId = 5}).Message, "CopyId错误");
    EXPECT_EQ(Ask(C2G_GetCopyAward{.CopyId = 1101}).Message, "副本尚未解锁");
    Edit([](PlayerRecords& player) {
        auto& account = player.Change<PlayerBaseInfo>();
        account.PveMaxLevel = 60;
        account.PlayerLevel = 30;
    });
    EXPECT_EQ(Ask(C2G_GetCopyAward{.CopyId = 1302}).Message, "请先通关上一难度");
    const auto won = Ask(C2G_GetCopyAward{.CopyId = 1301});
    // 1301 and 1302 share the third entry: its tries go from 2 to 1 here and to 0 with 1302.
    // CopyDiff moves to 1, which opens 1302.
    EXPECT_EQ(won.CopyTimes, (std::vector<int32_t>{2, 2, 1}));
    EXPECT_EQ(won.CopyDiff, (std::vector<int32_t>{0, 0, 1}));
    EXPECT_EQ(Ask(C2G_GetCopyAward{.CopyId = 1302}).Error, 0);
    EXPECT_EQ(Ask(C2G_GetCopyAward{.CopyId = 1302}).Message, "次数不足");
}

TEST_F(AwardHandlersTest, AnEventCostsATryWhenItBeginsAndItsWinPaysOnce) {
    const auto begin = [&](int stage) { return Claim(ConfigGetAward::HuodongTongguan, stage).Message; };
    const auto win = [&](int stage) { return Claim(ConfigGetAward::OTherTonguan, stage).AwardStr; };
    const auto tries = [&] {
        auto player = Records();
        return FindOneEvent(player, OneEvent::DayEvents).EventStr;
    };
    // Nothing was begun, so a reported win pays nothing.
    EXPECT_EQ(win(903), "");
    EXPECT_EQ(begin(901), "");
    // 901, 902 and 903 draw on the second number, and 931 further down on the first.
    EXPECT_EQ(tries(), "2|1|2|2|2|2");
    EXPECT_EQ(win(903), "");  // not the one that he began

    const int32_t gold = Owned(Currency::Gold);
    EXPECT_EQ(begin(903), "");
    // A loss reported for another event pays nothing, and it must not end 903, whose win is still
    // paid afterwards.
    EXPECT_EQ(Claim(ConfigGetAward::OTherTonguan, 901, -2).AwardStr, "");
    EXPECT_EQ(Owned(Currency::Gold), gold);
    EXPECT_NE(win(903), "");
    EXPECT_GT(Owned(Currency::Gold), gold);
    EXPECT_EQ(win(903), "");

    // 901 and 903 have used up both tries that 902 shares with them.
    EXPECT_EQ(begin(902), "今天挑战次数已用尽");
    EXPECT_EQ(begin(931), "");
    // Stage 11 belongs to the main line and is no event.
    EXPECT_EQ(begin(11), "数据错误");
    EXPECT_EQ(tries(), "1|0|2|2|2|2");

    // He is there a moment after midnight, before anything else has begun his day.
    Edit([](PlayerRecords& player) { FindOneEvent(player, OneEvent::LastNewDay).EventStr = "1704081600"; });
    EXPECT_EQ(begin(902), "");
    EXPECT_EQ(tries(), "2|1|2|2|2|2");
}

TEST_F(AwardHandlersTest, OnlyAnEventThatBrokeOffGivesItsTryBack) {
    const auto triesAfterRestart = [&] {
        Ask(C2G_LoginGateGame());
        auto player = Records();
        return FindOneEvent(player, OneEvent::DayEvents).EventStr;
    };
    Ask(C2G_LoginGateGame());
    Claim(ConfigGetAward::HuodongTongguan, 901);
    // The event was begun but never reported, so the login returns its try; a second login must
    // not return it again.
    EXPECT_EQ(triesAfterRestart(), "2|2|2|2|2|2");
    EXPECT_EQ(triesAfterRestart(), "2|2|2|2|2|2");
    Claim(ConfigGetAward::HuodongTongguan, 901);
    // The loss ends the event properly, and its try stays spent.
    Claim(ConfigGetAward::OTherTonguan, 901, -2);
    EXPECT_EQ(triesAfterRestart(), "2|1|2|2|2|2");
}

TEST_F(AwardHandlersTest, CodesWorkOnceAGroupAndInTheirTime) {
    // RED and BLUE share the Use 3, so only one of them can be redeemed. LATE lies outside its
    // time and NOW within it, and ONCE has no time at all.
    Load({{"Exchangecode", R"([
        {"Id":1,"Maid":"ONCE","Reward":"1:12:5"},
        {"Id":2,"Use":3,"Matype":2,"Maid":"RED","Reward":"1:12:5"},
        {"Id":3,"Use":3,"Maid":"BLUE","Reward":"1:12:5"},
        {"Id":4,"Maid":"LATE","Startime":"2020-01-01 00:00:00","Endtime":"2020-01-02 00:00:00","Reward":"1:12:5"},
        {"Id":5,"Maid":"NOW","Startime":"2020-01-01 00:00:00","Endtime":"2120-01-02 00:00:00","Reward":"1:12:5"}])"}});
    const auto redeem = [&](const char* code) { return Ask(C2G_GetExchange{.ExchangeCode = code}).Message; };
    const int32_t gold = Owned(Currency::Gold);
    // Capital letters count: "once" is not known.
    EXPECT_EQ(redeem("once"), "请输入正确的兑换码");
    EXPECT_EQ(redeem("ONCE"), "");
    EXPECT_EQ(redeem("ONCE"), "请勿重复兑换");
    EXPECT_EQ(redeem("RED"), "");
    EXPECT_EQ(redeem("BLUE"), "无法使用同类型兑换码");
    EXPECT_EQ(redeem("LATE"), "兑换码不可用");
    EXPECT_EQ(redeem("NOW"), "");
    // Three codes worked, ONCE, RED and NOW, at 5 gold each.
    EXPECT_EQ(Owned(Currency::Gold), gold + 15);
    EXPECT_EQ(Records().Get<ExchangeCode>().ExchangeKey, "RED");
}

TEST_F(AwardHandlersTest, IdleAwardsAreCollected) {
    const int32_t gold = Owned(Currency::Gold);
    // Two hours in seconds, as if he had last collected then.
    EditAccount([](PlayerBaseInfo& account) { account.LastHookTime -= 7200; });
    EXPECT_EQ(Ask(C2G_GetHookAward()).HookTime, 0);
    EXPECT_GT(Owned(Currency::Gold), gold);
    const int32_t collected = Owned(Currency::Gold);
    // Collecting sets the time anew, so asking again at once brings no more gold.
    Ask(C2G_GetHookAward());
    EXPECT_EQ(Owned(Currency::Gold), collected);
}
