/*
 * Tests tasks whose progress comes from deeds that the server notes itself: the seven-day tasks,
 * the pass with its daily tasks, and the tower. Deeds are made by real requests or by NoteDeed
 * inside Edit. C2G_GetResTime brings the player up to date with the clock, for instance by
 * beginning a pass or ending it, so tests send it after moving the time. Claims then show what
 * counted, and a second claim must be refused.
 */
#include <fmt/format.h>

#include "engine/time/Clock.h"
#include "server/heroes/Heroes.h"
#include "server/items/Bag.h"
#include "server/login/NewRole.h"
#include "server/messages/Hero.h"
#include "server/messages/Login.h"
#include "server/messages/Mail.h"
#include "server/messages/Task.h"
#include "server/messages/Tower.h"
#include "server/tasks/Deeds.h"
#include "tests/server/ServerTest.h"

using namespace EModel;

namespace {

class TasksTest : public ServerTest {
protected:
    TasksTest() {
        tables.LoadAllConfig();
        Edit([](PlayerRecords& player) { CreateRole(player, "小卒", {}); });
    }
};

}  // namespace

TEST_F(TasksTest, SevenDayTasksPayWhenTheirTargetIsReached) {
    constexpr int32_t summonOnce = 105, laterDay = 205, firstPointReward = 1;
    const auto claim = [&](int32_t id) { return Ask(C2G_UpdateSevenTaskDetailsState{.Id = id, .State = 1}); };
    EXPECT_EQ(claim(summonOnce).Message, "任务尚未完成");
    EXPECT_EQ(claim(laterDay).Message, "未达到指定天数");
    EXPECT_EQ(claim(999999).Message, "配置错误");

    Ask(C2G_UpdateSevenTaskDetailsNum{.Type = 8, .Add = 10});
    // The number that the client reports doesn't make the task complete; the real draw below does.
    EXPECT_EQ(claim(summonOnce).Message, "任务尚未完成") << "he only says so";
    Edit([](PlayerRecords& player) { AddItem(player, 21, 1); });
    EXPECT_EQ(Ask(C2G_CallHero{.TypeId = 1, .CallNum = 1}).Error, 0);
    EXPECT_EQ(claim(summonOnce).SevenTaskPoints, 10);
    EXPECT_EQ(claim(summonOnce).Message, "奖励已经领取过了");
    EXPECT_EQ(claim(firstPointReward).Message, "活跃值不足");
}

TEST_F(TasksTest, WhatTheSevenDaysEarnedIsPaidAfterTheirEnd) {
    constexpr int32_t threeHeroes = 102, summonOnce = 105, fiveHeroes = 302, summonThrice = 205;
    const auto claim = [&](int32_t id) { return Ask(C2G_UpdateSevenTaskDetailsState{.Id = id, .State = 1}).Message; };
    // Each call adds the given heroes, notes one summon and then lets the server settle what is
    // due.
    const auto meet = [&](std::vector<int32_t> heroes) {
        Edit([&](PlayerRecords& player) {
            for (const int32_t hero : heroes) AddHero(player, hero);
            NoteDeed(player, Deed::Summon, countOfASummon);
        });
        Ask(C2G_GetResTime());
    };
    meet({1002, 1003});
    // Puts the end of the seven days far into the past. What is met from here on must not count,
    // while tasks completed before can still be claimed.
    EditAccount([](PlayerBaseInfo& account) { account.SevenTaskOutTime = 1; });
    meet({1004, 1005});
    meet({});
    EXPECT_EQ(claim(threeHeroes), "");
    EXPECT_EQ(claim(summonOnce), "");
    EXPECT_EQ(claim(fiveHeroes), "任务尚未完成") << "he came too late";
    // Three summons were noted in all, but only the first before the end.
    EXPECT_EQ(claim(summonThrice), "任务尚未完成");
    EXPECT_EQ(claim(threeHeroes), "奖励已经领取过了");
}

TEST_F(TasksTest, SevenDayPacksAreLimited) {
    // Number, price and reward come from the table's row, so the test follows changes to it.
    const config::Qipack& pack = tables.QipackDict.At(11);
    EXPECT_EQ(Ask(C2G_UpdateSevenTaskGifts{.Id = 21, .Add = 1}).Message, "未达到指定天数");
    Edit([](PlayerRecords& player) { AddItem(player, Currency::Diamonds, 10000); });
    const int32_t diamonds = Owned(Currency::Diamonds);
    for (int i = 0; i < pack.Num; ++i)
        EXPECT_EQ(Ask(C2G_UpdateSevenTaskGifts{.Id = pack.Id, .Add = 1}).AwardStr, pack.Reward);
    const auto soldOut = Ask(C2G_UpdateSevenTaskGifts{.Id = pack.Id, .Add = 1});
    EXPECT_EQ(soldOut.Message, "购买次数已达上限");
    // A refusal must not carry the reward text, or the client would show goods that weren't given.
    EXPECT_EQ(soldOut.AwardStr, "");
    EXPECT_EQ(Owned(Currency::Diamonds), diamonds - pack.Num * DecodeItem(pack.Money)[0].second);
}

TEST_F(TasksTest, ThePassPaysEachStepOnce) {
    // Static, because the clock's lambda captures nothing and so can read only a variable that
    // isn't an automatic one.
    static int64_t now;
    now = 1704081600000;
    engine::SetWallClock([] { return now; });
    const auto claim = [&](int pass) { return Ask(C2G_GetAwardOrder{.OrderType = pass}); };
    EXPECT_NE(claim(1).Error, 0) << "no pass has begun";
    // Begins the first pass; until then there is nothing to claim from.
    Ask(C2G_GetResTime());
    const std::string first = tables.ZhanlinDict.At(10101).Ptreward, second = tables.ZhanlinDict.At(10102).Ptreward;
    // The first step can be claimed without any points, the second can't.
    EXPECT_EQ(claim(1).AwardStr, first);
    EXPECT_EQ(claim(1).Message, "战令经验不足");

    // Three battles, and no more than one reward for them.
    const auto fought = [&] { return Ask(C2G_UpdateOrderTaskDetailsState{.Id = 1, .State = 1}); };
    Ask(C2G_UpdateOrderTaskDetailsNum{.Type = 11, .Add = 100});
    EXPECT_EQ(fought().Message, "任务尚未完成") << "he only says so";
    Edit([](PlayerRecords& player) { NoteDeed(player, Deed::Battle, 3); });
    // Element 2 of OrderDetails holds the points of the pass, and this task brings 20.
    EXPECT_EQ(fought().OrderDetails[2], 20);
    EXPECT_EQ(fought().Message, "奖励已经领取过了");

    // The last two numbers count purchases of packs and go back to 0 with the new day; the first
    // two stay.
    EditAccount([](PlayerBaseInfo& account) { account.OrderGiftDetails = {2, 102, 1, 1}; });
    // One day in milliseconds.
    now += 86400000;
    Ask(C2G_GetResTime());
    EXPECT_EQ(fought().Message, "任务尚未完成") << "the tasks are those of a day";
    EXPECT_EQ(Account().OrderGiftDetails, (std::vector<int32_t>{2, 102, 0, 0})) << "the packs too";
    EditAccount([](PlayerBaseInfo& account) {
        // Element 1 opens the paid row of rewards, and 50 points reach the second step.
        account.OrderDetails[1] = 1;
        account.OrderDetails[2] = 50;
    });
    // The free reward of step one was paid above, so only its paid one is still owed, followed by
    // both of step two.
    EXPECT_EQ(claim(1).AwardStr, fmt::format("{}|{}|{}", tables.ZhanlinDict.At(10101).Gjreward, second,
                                             tables.ZhanlinDict.At(10102).Gjreward));

    // Enough for the third step, which is deliberately left unclaimed when the pass ends.
    EditAccount([](PlayerBaseInfo& account) { account.OrderDetails[2] = 100; });
    now += 7 * 86400000;
    // The claim is refused as soon as the time is over, even before the server has settled the old
    // pass.
    EXPECT_EQ(claim(1).Message, "战令已经结束");
    Ask(C2G_GetResTime());
    const auto mails = Ask(C2G_GetMailList()).MailList;
    ASSERT_EQ(mails.size(), 1u) << "what he earned is not lost";
    const auto& third = tables.ZhanlinDict.At(10103);
    // Only step three is in the mail, as the first two were already claimed.
    EXPECT_EQ(mails[0].Award, third.Ptreward + "|" + third.Gjreward);
    // The next pass, 102, starts with nothing bought and no points.
    EXPECT_EQ(Account().OrderDetails, (std::vector<int32_t>{102, 0, 0, 0, 0}));
    // The month's pass goes on. It has the 20 points of the task but not those written straight
    // into the other one.
    EXPECT_EQ(Account().OrderDetailsMonth[2], 20);
}

TEST_F(TasksTest, WhoRaisesAHeroAsFarAsPossibleHasDoneThePassTask) {
    constexpr int32_t raiseAHero = 12, hero = 1001;
    Ask(C2G_GetResTime());
    const auto claim = [&] { return Ask(C2G_UpdateOrderTaskDetailsState{.Id = raiseAHero, .State = 1}).Message; };
    EXPECT_EQ(claim(), "任务尚未完成");
    Edit([](PlayerRecords& player) {
        // The hero can rise as far as the player's level, here 30.
        player.Change<PlayerBaseInfo>().PlayerLevel = 30;
        AddItem(player, 20004, 100);
        AddHero(player, hero);
    });
    // A single request raises many levels at once, and the task must count them all.
    EXPECT_EQ(Ask(C2G_HeroUpLevel{.HeroId = hero, .Type = HeroUpLevelType::UpAll}).UpHeroLv, 30);
    EXPECT_EQ(claim(), "");
}

TEST_F(TasksTest, TheTowerPaysEachRewardOnce) {
    EXPECT_EQ(Ask(C2G_UpdateEndlessTower{.Level = 12}).Count, 1);
    const auto again = Ask(C2G_UpdateEndlessTower{.Level = 3});
    EXPECT_EQ(again.Level, 12);
    // Count stays at 1 because wave 3 lies below the best wave, 12.
    EXPECT_EQ(again.Count, 1) << "no attempt is spent without progress";
    const auto first = Ask(C2G_GetEndlessTowerAward());
    EXPECT_EQ(first.GetAwardLevel, 10);
    EXPECT_EQ(first.AwardStr, "1:11:10|1:12:3000");

    Ask(C2G_UpdateEndlessTower{.Level = 14});
    EXPECT_EQ(Ask(C2G_GetEndlessTowerAward()).AwardStr, "");
    // The attempts at waves 12 and 14 have used up both that are allowed.
    EXPECT_EQ(Ask(C2G_UpdateEndlessTower{.Level = 15}).Message, "次数不足");
}

TEST_F(TasksTest, WavesBeyondTheTowersLastRewardDontCount) {
    // A million waves are cut to the last wave for which the table has a reward.
    EXPECT_EQ(Ask(C2G_UpdateEndlessTower{.Level = 1000000}).Level, tables.BoundlesspackDict.All().back().Wave);
}
